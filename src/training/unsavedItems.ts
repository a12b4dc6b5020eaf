import type { TrainingState } from './training';

export type UnsavedItems = {
  exercises: number[];
  blocks: number[];
  sessions: number[];
  rescheduledSessions: number[];
  questions: { surveyId: number; questionId: number; answerId: number; sessionId: number }[];
  unsavedItemCount: number;
};

export declare function getUnsavedItems(training: TrainingState): UnsavedItems;
