import { ask } from '@/core/ask';
import type { LeaderboardState } from './leaderboard';

export type LeaderboardReply = Pick<LeaderboardState, 'leaderboardData' | 'userResults' | 'metaData'>;

/** The boards of all blocks of a program workout; with a team, among its athletes alone. */
export const getLeaderboardForSession = (
  programWorkoutId: number,
  teamId: number | null,
  gender: number,
  page: number,
) => {
  const board = teamId ? `${teamId}/${programWorkoutId}` : programWorkoutId;
  return ask<LeaderboardReply>(
    `3.0/athlete/leaderboard/${board}?page=${page}&pageSize=9999&gender=${gender}`,
  );
};

/** A choice that narrows a board; `options` are their labels by key. */
export type BoardFilter = { key: string; title: string; options: Record<string, string> };

/** The chosen option of each filter. */
export type BoardSelection = Record<string, string>;

export type BoardFiltersReply = { filters: BoardFilter[]; defaultFilters: BoardSelection };

export type LiftBoardFiltersReply = BoardFiltersReply & {
  sort: { key: string; options: Record<string, string> };
  defaultSort: BoardSelection;
};

export type BoardRow = {
  userId: number;
  /** From 1; equal results share it. */
  rank: number;
  fullName: string;
  imageProfile: string;
  value: number | string;
  units: string;
  /** Of a lift: what it is worth whatever the body weighs. */
  scaledValue?: number;
  date: string;
  isFlagged: boolean;
  /** Percent. */
  confidenceScore: number;
};

export type BoardReply = {
  title: string;
  numberOfRecordsInFullLeaderboard: number;
  /** `isEndOfLeaderboard` is false where people were left out below. */
  sections: { isEndOfLeaderboard: boolean; rows: BoardRow[] }[];
  /** The caller's own place. */
  userRow?: BoardRow & { reps?: number };
};

/** How a lift stands among those of others; null with too few of them. */
export type LiftStandingReply = {
  percentile: number | null;
  scaledPercentile: number | null;
  goal?: { weightIncrease: number; weightIncreaseUnits: string; numberOfPeople: number };
};

export type CircuitStandingReply = {
  formattedValue?: string;
  percentile?: number;
  goal?: { formattedValue: string; numberOfPeople: number };
  filters: BoardSelection;
};

/** The heaviest set at one count of repetitions, and whom it is compared with. */
export type LiftRecordReply = {
  reps: number;
  weight: number;
  isMetric: boolean;
  savedWorkoutSetExerciseId: number;
  /** From 1. */
  setNumber: number;
  filters: BoardSelection;
};
