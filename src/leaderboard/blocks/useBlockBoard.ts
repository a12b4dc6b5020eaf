/*
 * Turns a block's id into the request for its workout's board and picks that block's part out of
 * the answer. Blocks of the same workout share one request.
 */
import { skipToken } from '@reduxjs/toolkit/query';
import { useAppSelector } from '@/core/hooks';
import { type BlockBoards, useBlockBoardsQuery } from '@/leaderboard/api';
import { useBlock } from '@/training/useBlock';
import { useSession } from '@/training/useSession';

/**
 * One constant array, so that an empty result keeps its identity between renders.
 */
const NO_RESULTS: never[] = [];

/** The scores of a block, as the chosen filters show them. */
export function useBlockBoard(blockId: number) {
  const block = useBlock(blockId);
  const session = useSession(block?.sessionId ?? 0);
  const { isGlobal, gender } = useAppSelector(({ leaderboard }) => leaderboard);
  // A global board has a null `teamId`; without a `programWorkoutId` nothing is requested.
  const shown: BlockBoards | undefined = session?.programWorkoutId
    ? {
        programWorkoutId: session.programWorkoutId,
        teamId: isGlobal ? null : session.teamId,
        gender,
        athleteId: session.athleteId,
      }
    : undefined;
  // Unlike `data`, `currentData` is empty after a change of filters until their own answer comes,
  // so old rows never appear under new filters.
  const { currentData, error, isFetching, refetch } = useBlockBoardsQuery(shown ?? skipToken);
  const workoutSetId = block?.workoutSetId ?? 0;
  return {
    block,
    shown,
    results: currentData?.leaderboardData[workoutSetId] ?? NO_RESULTS,
    own: currentData?.userResults[workoutSetId],
    past: currentData?.pastPerformances?.[workoutSetId] ?? NO_RESULTS,
    isLoading: !currentData && isFetching,
    error: currentData ? undefined : error,
    isFetching,
    refetch,
  };
}
