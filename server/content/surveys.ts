import type { SurveyPayload } from '@/training/api';

export type Subscore = 'sleep' | 'mood' | 'energy' | 'stress' | 'soreness';

type Survey = Extract<SurveyPayload[string]['survey'], { id: number }>;

/** The worst answer first; it is worth 1, the best 5. */
const QUESTIONS: { subscore: Subscore; title: string; answers: string[] }[] = [
  { subscore: 'sleep', title: 'Sleep Quality', answers: ['Very Poor', 'Poor', 'OK', 'Good', 'Great'] },
  { subscore: 'mood', title: 'Mood', answers: ['Irritable', 'Low', 'OK', 'Happy', 'Great'] },
  { subscore: 'energy', title: 'Energy', answers: ['Very Low', 'Low', 'OK', 'High', 'Very High'] },
  { subscore: 'stress', title: 'Stress', answers: ['Very High', 'High', 'OK', 'Low', 'Very Low'] },
  { subscore: 'soreness', title: 'Soreness', answers: ['Very Sore', 'Sore', 'OK', 'Mild', 'None'] },
];

const answerId = (questionId: number, value: number) => questionId * 10 + value;

/** Survey 1 has the questions 11 to 15, question 11 the answers 111 to 115. Stored answers name them. */
const buildSurvey = (id: number, moodPictures: 'face' | 'weather'): Survey => ({
  id,
  type: 1,
  survey_questions: QUESTIONS.map(({ subscore, title, answers }, position) => {
    const questionId = id * 10 + position + 1;
    return {
      id: questionId,
      title,
      ui_class: subscore === 'mood' ? moodPictures : subscore,
      survey_question_answers: answers.map((label, index) => ({
        id: answerId(questionId, index + 1),
        value: index + 1,
        type: 0,
        order: index + 1,
        label,
      })),
    };
  }),
});

/** The readiness surveys that a calendar's sessions can open with. */
export const SURVEYS = [buildSurvey(1, 'face'), buildSurvey(2, 'weather')];

/** What an answer to either survey is called in this one: both ask the same questions. */
export const answerIn = (surveyId: number, answer: number) => 100 * surveyId + (answer % 100);

export const SUBSCORES = QUESTIONS.map(({ subscore }) => subscore);

export const subscoreOf = (questionId: number) => SUBSCORES[(questionId % 10) - 1];

export const scoreOf = (answer: number) => answer % 10;
