/*
 * Checks that raw surveys, filed by session id, become records with the number of answers and
 * their mean to one decimal, and questions with sorted answers.
 */
import { deserializeSurvey } from './survey';

/**
 * Value 1 has order "5" and value 5 has order "1", so the answers arrive in reverse and only
 * sorting passes the last check.
 */
const answers = [1, 2, 3, 4, 5].map((value) => ({
  id: 100 + value,
  value: String(value),
  type: 0,
  order: String(6 - value),
  label: `Answer ${value}`,
}));

/**
 * Ids are built from question and value: a 3 chosen for the second question becomes 2103.
 */
const survey = (chosen: number[]) => ({
  survey: {
    id: 1,
    type: 1,
    survey_questions: [1, 2, 3, 4].map((question) => ({
      id: question,
      title: `Question ${question}`,
      ui_class: 'sleep',
      survey_question_answers: answers.map((answer) => ({ ...answer, id: question * 1000 + answer.id })),
    })),
  },
  user_survey_answers: chosen.map((value, index) => ({
    survey_question_answer_id: (index + 1) * 1000 + 100 + value,
  })),
  previous_user_survey_answers: [{ survey_question_answer_id: 4101, created_date: '2024-03-08T07:10:00Z' }],
});

test.each([
  [[2, 2, 3, 2], 4, 2.3], // 2.25, halves up
  [[1, 2, 2], 3, 1.7], // the fourth question was answered last time, not today
  [[], 0, 0],
])('the answers %j count %i and give a readiness of %f', (chosen, surveyItemsCompleted, score) => {
  const { questionLookup, surveyLookup: records } = deserializeSurvey({
    7001: survey(chosen),
    7002: { survey: {} },
  });
  // The entry 7002, whose survey is empty, gets no record.
  expect(Object.keys(records)).toEqual(['7001']);
  expect(records[7001]).toMatchObject({
    id: 7001,
    surveyItemsCompleted,
    totalSurveyItems: 4,
    averageReadinessScore: score,
  });
  expect(questionLookup[1][0].answers.map(({ order }) => order)).toEqual([1, 2, 3, 4, 5]);
});
