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
};

/** The readiness survey of one session, with the session's id. */
export type PreWorkoutSurveyRecord = {
  id: number;
  surveyId: number;
  type: number;
  questions: SurveyQuestion[];
  surveyItemsCompleted: number;
  totalSurveyItems: number;
  /** The mean value of the answers, to one decimal; 0 without any. */
  averageReadinessScore: number;
};
