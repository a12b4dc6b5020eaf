import { isLeaderboardValueSet } from '@/common/parameterTypes';
import { find, type Lookup } from './lookup';
import { isSetLogged, shownSets } from './sets';
import type { TrainingBlock, TrainingExercise, TrainingSession } from './trainingTransform';

// What is done, and what has been started. Both follow from the sets, scores and ticks themselves each time: two people
// may log one block, and neither of their phones has seen all of it when it says whether that is done.

/** Logged as a whole, not exercise by exercise. */
export const isCircuit = ({ isPlainText, exercises }: Pick<TrainingBlock, 'isPlainText' | 'exercises'>) =>
  isPlainText === true || exercises.length === 0;

/** Every set on this device is logged, as made or as missed; one without sets is ticked off. */
export function isExerciseComplete(exercise: TrainingExercise) {
  const sets = shownSets(exercise);
  return sets.length > 0 ? sets.every((set) => isSetLogged(exercise, set)) : exercise.completed;
}

export function isExerciseStarted(exercise: TrainingExercise) {
  const sets = shownSets(exercise);
  return sets.length > 0 ? sets.some((set) => isSetLogged(exercise, set)) : exercise.completed;
}

/** All its exercises are, and it has its score if there is one to go for. A circuit without a score is ticked off. */
export function isBlockComplete(block: TrainingBlock, exercises: Lookup<TrainingExercise>) {
  const { hasLeaderboard = false, leaderboardValue, completed } = block;
  if (hasLeaderboard && !isLeaderboardValueSet(leaderboardValue)) return false;
  if (isCircuit(block)) return hasLeaderboard || completed;
  return block.exercises.every((id) => {
    const exercise = find(exercises, id);
    return exercise !== undefined && isExerciseComplete(exercise);
  });
}

/** Something of it is logged: a set, a tick or a score. */
export const isBlockStarted = (block: TrainingBlock, exercises: Lookup<TrainingExercise>) =>
  (isCircuit(block) && block.completed) ||
  isLeaderboardValueSet(block.leaderboardValue) ||
  block.exercises.some((id) => {
    const exercise = find(exercises, id);
    return exercise !== undefined && isExerciseStarted(exercise);
  });

type Blocks = Pick<TrainingSession, 'blocks'>;

/** The blocks that count as trained in a session's figures. Some of their sets may be open still. */
export const countStartedBlocks = (
  session: Blocks,
  blocks: Lookup<TrainingBlock>,
  exercises: Lookup<TrainingExercise>,
) =>
  session.blocks.filter((id) => {
    const block = find(blocks, id);
    return block !== undefined && isBlockStarted(block, exercises);
  }).length;

/** Its athlete has finished it, or there is nothing left to do in it. */
export const isSessionComplete = (
  session: Blocks & Pick<TrainingSession, 'completed'>,
  blocks: Lookup<TrainingBlock>,
  exercises: Lookup<TrainingExercise>,
) =>
  session.completed ||
  (session.blocks.length > 0 &&
    session.blocks.every((id) => {
      const block = find(blocks, id);
      return block !== undefined && isBlockComplete(block, exercises);
    }));
