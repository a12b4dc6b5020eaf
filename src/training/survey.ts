import { isDeepEqual } from '@/common/equality';
import type { SurveyPayload } from './api';

type SurveyAnswer = { id: number; value: number | string; type: number; order: number; label: string };

export type SurveyQuestion = {
  id: number;
  title: string;
  /** "sleep", "face", "weather", "energy", "stress" or "soreness". */
  questionType: string;
  /** By ascending `order`. */
  answers: SurveyAnswer[];
};

/** What is asked before every session of a calendar, by the survey's id: sessions have only what was answered. */
export type Questions = { readonly [surveyId: number]: SurveyQuestion[] };

type AnsweredQuestion = {
  id: number;
  /** The chosen answer's id, or nothing. */
  selected: number[];
  /** False from an answer on this device until the server has confirmed it. */
  saved: boolean;
  /** When the question was answered on this device, by the server's clock. */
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
  questions: AnsweredQuestion[];
};

type SurveyLookup = { readonly [sessionId: number]: PreWorkoutSurveyRecord };

export type Surveys = { questionLookup: Questions; surveyLookup: SurveyLookup };

function getCompletednessAndReadiness(asked: SurveyQuestion[] = [], answered: AnsweredQuestion[]): Readiness {
  const chosen = new Set(answered.map(({ selected }) => selected[0]));
  const values = asked.flatMap(({ answers }) =>
    answers.filter(({ id }) => chosen.has(id)).map(({ value }) => Number.parseInt(String(value), 10)),
  );
  const sum = values.reduce((total, value) => total + value, 0);
  return {
    surveyItemsCompleted: values.length,
    totalSurveyItems: answered.length,
    averageReadinessScore: values.length ? Math.round((sum / values.length) * 10) / 10 : 0,
  };
}

export function deserializeSurvey(payload: SurveyPayload): Surveys {
  const questionLookup: { [surveyId: number]: SurveyQuestion[] } = {};
  const surveyLookup: { [sessionId: number]: PreWorkoutSurveyRecord } = {};
  for (const [key, { survey, user_survey_answers }] of Object.entries(payload)) {
    if (survey.id === undefined) continue;
    questionLookup[survey.id] ??= survey.survey_questions.map((question) => ({
      id: question.id,
      title: question.title,
      questionType: question.ui_class,
      answers: question.survey_question_answers
        .map(({ id, value, type, order, label }) => ({ id, value, type, order: Number(order), label }))
        .sort((a, b) => a.order - b.order),
    }));
    const asked = questionLookup[survey.id];
    const chosen = (user_survey_answers ?? []).map((answer) => answer.survey_question_answer_id);
    const questions = asked.map((question) => ({
      id: question.id,
      selected: question.answers.map(({ id }) => id).filter((id) => chosen.includes(id)),
      saved: true,
    }));
    const id = Number(key);
    surveyLookup[id] = {
      id,
      surveyId: survey.id,
      questions,
      ...getCompletednessAndReadiness(asked, questions),
    };
  }
  return { questionLookup, surveyLookup };
}

type QuestionOfBefore = AnsweredQuestion & SurveyQuestion;

/** Earlier versions stored the questions with each session: takes them out of there. */
export function withoutQuestions(stored: Surveys): Surveys {
  const surveysOfBefore = Object.values(stored.surveyLookup).filter(({ questions }) =>
    questions.some((question) => 'answers' in question),
  );
  if (surveysOfBefore.length === 0) return stored;
  const questionLookup: { [surveyId: number]: SurveyQuestion[] } = { ...stored.questionLookup };
  const surveyLookup: { [sessionId: number]: PreWorkoutSurveyRecord } = { ...stored.surveyLookup };
  for (const { id, surveyId, questions, ...survey } of surveysOfBefore) {
    const { surveyItemsCompleted, totalSurveyItems, averageReadinessScore } = survey;
    questionLookup[surveyId] ??= (questions as QuestionOfBefore[]).map(
      ({ id, title, questionType, answers }) => ({ id, title, questionType, answers }),
    );
    surveyLookup[id] = {
      id,
      surveyId,
      questions: questions.map(({ id, selected, saved, enteredAt }) => ({ id, selected, saved, enteredAt })),
      surveyItemsCompleted,
      totalSurveyItems,
      averageReadinessScore,
    };
  }
  return { questionLookup, surveyLookup };
}

/** A survey with an answer that the server has not heard yet stays as it is, and so does one that is the same. */
export function replaceSurveys({ questionLookup, surveyLookup }: Surveys, loaded: Surveys): Surveys {
  const news = Object.values(loaded.surveyLookup).filter((survey) => {
    const stored = surveyLookup[survey.id];
    return !stored || (stored.questions.every(({ saved }) => saved) && !isDeepEqual(stored, survey));
  });
  const questions = { ...questionLookup, ...loaded.questionLookup };
  return {
    questionLookup: isDeepEqual(questionLookup, questions) ? questionLookup : questions,
    surveyLookup:
      news.length === 0
        ? surveyLookup
        : { ...surveyLookup, ...Object.fromEntries(news.map((survey) => [survey.id, survey])) },
  };
}

export function editQuestion(
  { questionLookup, surveyLookup }: Surveys,
  { sessionId, questionId }: { sessionId: number; questionId: number },
  change: Partial<AnsweredQuestion>,
): SurveyLookup {
  const survey = surveyLookup[sessionId];
  if (!survey?.questions.some(({ id }) => id === questionId)) return surveyLookup;
  const questions = survey.questions.map((question) =>
    question.id === questionId ? { ...question, ...change } : question,
  );
  const readiness = getCompletednessAndReadiness(questionLookup[survey.surveyId], questions);
  return { ...surveyLookup, [sessionId]: { ...survey, questions, ...readiness } };
}
