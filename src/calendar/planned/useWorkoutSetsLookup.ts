/*
 * Looks up the sets a workout lists in the template store, in the order of its ids, and gives them
 * back both as stored and as blocks for the rollup.
 */
import type { RollupBlock } from '@/calendar/session/Blocks';
import { isDeepEqual } from '@/common/equality';
import { useAppSelector } from '@/core/hooks';
import type { WorkoutRecord, WorkoutSetRecord } from '@/planning/template';

/** A planned block as the read-only rollup draws it: nothing logged. */
const translateWorkoutSetToBlock = (workoutSet: WorkoutSetRecord, isMetric: boolean): RollupBlock => ({
  id: workoutSet.id,
  workoutSetId: workoutSet.id,
  sessionId: 0,
  title: workoutSet.title,
  instruction: workoutSet.instruction,
  isPlainText: workoutSet.isPlainText,
  exercises: workoutSet.workoutSetExercises,
  hasLeaderboard: Boolean(workoutSet.isLeaderboard),
  leaderboardType: workoutSet.leaderboardType,
  leaderboardValue: null,
  isMetric,
  completed: false,
  notes: null,
});

/** The blocks of a workout, in order. */
export function useWorkoutSetsLookup(workout?: WorkoutRecord) {
  const isMetric = useAppSelector(({ user }) => user.use_metric === true);
  // An id with no stored set adds nothing: ids 4 and 9 with 9 alone stored give one set. The list
  // is new on every run, so the deep comparison spares the component a render when its content is
  // the same.
  const workoutSets = useAppSelector(
    ({ template }) => workout?.workoutSets.flatMap((id) => template.workoutSetLookup[id] ?? []) ?? [],
    isDeepEqual,
  );
  return { workoutSets, blocks: workoutSets.map((set) => translateWorkoutSetToBlock(set, isMetric)) };
}
