import { isDeepEqual } from '@/common/equality';
import type { SurveyPayload } from './api';

export type SurveyAnswer = { id: number; value: number | string; type: number; order: number; label: string };

export type SurveyQuestion = {
  id: number;
  title: string;
  /** "sleep", "face", "weather", "energy", "stress" or "soreness". */
  questionType: string;
  /** By ascending `order`. */
  answers: SurveyAnswer[];
  /** The chosen answer's id, or nothing. */
  selected: number[];
  previouslySelected: { id: number; date: string }[];
  /** False from an answer on this device until the server has confirmed it. */
  saved: boolean;
  /** When that was, by the server's clock. */
  enteredAt?: number;
};

export type Readiness = {
  surveyItemsCompleted: number;
  totalSurveyItems: number;
  /** The mean value of the answers, to one decimal; 0 without any. */
  averageReadinessScore: number;
};

/** The readiness survey of one session, under the session's id. */
export type PreWorkoutSurveyRecord = Readiness & {
  id: number;
  surveyId: number;
  type: number;
  questions: SurveyQuestion[];
};

export type SurveyLookup = { readonly [sessionId: number]: PreWorkoutSurveyRecord };

function getCompletednessAndReadiness(questions: SurveyQuestion[]): Readiness {
  const values = questions.flatMap(({ answers, selected }) =>
    answers.filter(({ id }) => id === selected[0]).map(({ value }) => Number.parseInt(String(value), 10)),
  );
  const sum = values.reduce((total, value) => total + value, 0);
  return {
    surveyItemsCompleted: values.length,
    totalSurveyItems: questions.length,
    averageReadinessScore: values.length ? Math.round((sum / values.length) * 10) / 10 : 0,
  };
}

export function deserializeSurvey(payload: SurveyPayload): SurveyLookup {
  const records: { [sessionId: number]: PreWorkoutSurveyRecord } = {};
  for (const [key, { survey, user_survey_answers, previous_user_survey_answers }] of Object.entries(
    payload,
  )) {
    if (survey.id === undefined) continue;
    const chosen = (user_survey_answers ?? []).map((answer) => answer.survey_question_answer_id);
    const previous = (previous_user_survey_answers ?? []).map((answer) => ({
      id: answer.survey_question_answer_id,
      date: answer.created_date,
    }));
    const questions = survey.survey_questions.map((question): SurveyQuestion => {
      const answers = question.survey_question_answers;
      return {
        id: question.id,
        title: question.title,
        questionType: question.ui_class,
        answers: answers
          .map(({ id, value, type, order, label }) => ({ id, value, type, order: Number(order), label }))
          .sort((a, b) => a.order - b.order),
        selected: answers.map(({ id }) => id).filter((id) => chosen.includes(id)),
        previouslySelected: answers.flatMap(({ id }) => previous.filter((answer) => answer.id === id)),
        saved: true,
      };
    });
    const id = Number(key);
    records[id] = {
      id,
      surveyId: survey.id,
      type: survey.type,
      questions,
      ...getCompletednessAndReadiness(questions),
    };
  }
  return records;
}

/** A survey with an answer that the server has not heard yet stays as it is, and so does one that is the same. */
export function replaceSurveys(surveys: SurveyLookup, loaded: SurveyLookup): SurveyLookup {
  const news = Object.values(loaded).filter((survey) => {
    const stored = surveys[survey.id];
    return !stored || (stored.questions.every(({ saved }) => saved) && !isDeepEqual(stored, survey));
  });
  if (news.length === 0) return surveys;
  return { ...surveys, ...Object.fromEntries(news.map((survey) => [survey.id, survey])) };
}

export function editQuestion(
  surveys: SurveyLookup,
  { sessionId, questionId }: { sessionId: number; questionId: number },
  change: Partial<SurveyQuestion>,
): SurveyLookup {
  const survey = surveys[sessionId];
  if (!survey?.questions.some(({ id }) => id === questionId)) return surveys;
  const questions = survey.questions.map((question) =>
    question.id === questionId ? { ...question, ...change } : question,
  );
  return { ...surveys, [sessionId]: { ...survey, questions, ...getCompletednessAndReadiness(questions) } };
}
