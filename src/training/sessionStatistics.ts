/*
 * Works out how far a session has got, from its block ids and the look-ups of its blocks and
 * exercises. One logged set makes its exercise begun, that makes its block started, and the share
 * of started blocks gives the percentage. Nothing is kept between calls, so the figures follow the
 * records passed in.
 */
import { find, type Lookup } from './lookup';
import { SETS } from './sets';
import type { TrainingBlock, TrainingExercise } from './trainingTransform';

/**
 * A set marked as missed (2) counts like one that was made (1), while flags beyond
 * `instanceSetCount` are ignored.
 */
export const hasExerciseBeenPartiallyCompleted = (exercise: TrainingExercise) =>
  exercise.completed ||
  SETS.slice(0, exercise.instanceSetCount).some((set) => Number(exercise[`param_${set}_made`]) > 0);

export const isBlockStarted = (
  block: TrainingBlock | undefined,
  findExercise: (id: number) => TrainingExercise | undefined,
) =>
  block !== undefined &&
  (block.completed ||
    block.exercises.some((id) => {
      const exercise = findExercise(id);
      return exercise !== undefined && hasExerciseBeenPartiallyCompleted(exercise);
    }));

/** Started blocks count. */
export const getSessionCompletedBlockCount = (
  blockIds: readonly number[],
  blocks: Lookup<TrainingBlock>,
  exercises: Lookup<TrainingExercise>,
) =>
  blockIds.filter((id) => isBlockStarted(find(blocks, id), (exerciseId) => find(exercises, exerciseId)))
    .length;

export const getSessionTotalBlockCount = (blockIds: readonly number[] = []) => blockIds.length;

export const getSessionExerciseCount = (blockIds: readonly number[], blocks: Lookup<TrainingBlock>) =>
  blockIds.reduce((count, id) => count + (find(blocks, id)?.exercises.length ?? 0), 0);

/**
 * With 1 of 4 blocks started this gives 25. The empty list is caught first, as 0 / 0 would be NaN.
 * An id without a record still counts in the total.
 */
export const getSessionPercentComplete = (
  blockIds: readonly number[],
  blocks: Lookup<TrainingBlock>,
  exercises: Lookup<TrainingExercise>,
) =>
  blockIds.length === 0
    ? 0
    : (getSessionCompletedBlockCount(blockIds, blocks, exercises) / blockIds.length) * 100;

/** Whole minutes between two moments in epoch seconds. */
export const getSessionDurationInMinutes = (startedAt?: number | null, endedAt?: number | null) =>
  startedAt && endedAt ? Math.trunc((endedAt - startedAt) / 60) : 0;
