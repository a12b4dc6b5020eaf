import { console } from '@/core/logger';
import { find } from './lookup';
import { SETS } from './sets';
import type { TrainingState } from './training';
import type { TrainingBlock, TrainingExercise } from './trainingTransform';

/** Logged as a whole, not exercise by exercise. */
export const isCircuit = ({ isPlainText, exercises }: Pick<TrainingBlock, 'isPlainText' | 'exercises'>) =>
  isPlainText === true || exercises.length === 0;

/** Every set on this device is logged, as made or as missed; one without sets is ticked off. */
export function isExerciseComplete(exercise: TrainingExercise) {
  if (exercise.setCount === 0) return exercise.completed;
  return SETS.slice(0, exercise.instanceSetCount).every((set) => Number(exercise[`param_${set}_made`]) > 0);
}

export const hasItsScore = ({ hasLeaderboard, leaderboardValue }: TrainingBlock) =>
  !hasLeaderboard || (Boolean(leaderboardValue) && Number(leaderboardValue) !== 0);

export function isBlockComplete(
  block: TrainingBlock,
  { exerciseLookup }: Pick<TrainingState, 'exerciseLookup'>,
) {
  if (!hasItsScore(block)) return false;
  if (block.isPlainText) return true;
  return block.exercises.every((id) => {
    const exercise = find(exerciseLookup, id);
    if (!exercise) console.warn('block', block, 'lacks exercise', id);
    return exercise?.completed ?? true;
  });
}
