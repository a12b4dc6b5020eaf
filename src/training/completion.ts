import { isLeaderboardValueSet } from '@/common/parameterTypes';
import { find, type Lookup } from './lookup';
import { isSetLogged, shownSets } from './sets';
import type { TrainingBlock, TrainingExercise, TrainingSession } from './trainingTransform';

// What is done, and what has been started. Both follow from the sets, scores and ticks themselves each time: two people
// may log one block, and neither of their phones has seen all of it when it says whether that is done.

/** For a list of ids. A record that is not on this device is neither done nor started, as far as it knows. */
const recordIs =
  <T>(lookup: Lookup<T>, isSo: (record: T) => boolean) =>
  (id: number) => {
    const record = find(lookup, id);
    return record !== undefined && isSo(record);
  };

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
  return block.exercises.every(recordIs(exercises, isExerciseComplete));
}

/** Something of it is logged: a set, a tick or a score. */
export const isBlockStarted = (block: TrainingBlock, exercises: Lookup<TrainingExercise>) =>
  (isCircuit(block) && block.completed) ||
  isLeaderboardValueSet(block.leaderboardValue) ||
  block.exercises.some(recordIs(exercises, isExerciseStarted));

type Blocks = Pick<TrainingSession, 'blocks'>;

/** The blocks that count as trained in a session's figures. Some of their sets may be open still. */
export const countStartedBlocks = (
  session: Blocks,
  blocks: Lookup<TrainingBlock>,
  exercises: Lookup<TrainingExercise>,
) => session.blocks.filter(recordIs(blocks, (block) => isBlockStarted(block, exercises))).length;

/** Its athlete has finished it, or there is nothing left to do in it. */
export const isSessionComplete = (
  session: Blocks & Pick<TrainingSession, 'completed'>,
  blocks: Lookup<TrainingBlock>,
  exercises: Lookup<TrainingExercise>,
) =>
  session.completed ||
  (session.blocks.length > 0 &&
    session.blocks.every(recordIs(blocks, (block) => isBlockComplete(block, exercises))));
