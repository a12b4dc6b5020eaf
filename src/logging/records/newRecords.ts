import type { AppDispatch, RootState } from '@/app/store';
import { isHeavier, selectLiftRecords } from '@/history/records/liftRecords';
import { getLiftGoal, getLiftRecords } from '@/leaderboard/api';
import { find } from '@/training/lookup';
import { ACTIONS } from './newLiftRecord';

/** Celebrates the records that a change of an exercise has brought since the state `before`, if its session is open. */
export const celebrateRecords =
  (id: number, before: RootState) => (dispatch: AppDispatch, getState: () => RootState) => {
    const state = getState();
    const exercise = find(state.training.exerciseLookup, id);
    const userId = exercise?.athleteId ?? state.user.id;
    if (!exercise || !userId || exercise.sessionId !== state.openSession?.sessionId) return;
    const lift = { userId, exerciseId: exercise.exerciseId };
    const answer = getLiftRecords(lift);
    // A record of the server counts even if its set was taken back here since: it may be the only one known for these reps.
    const earlier = [...(answer ?? []), ...selectLiftRecords(before, exercise, answer)];
    for (const record of selectLiftRecords(state, exercise, answer)) {
      const { reps, weight, savedWorkoutSetExerciseId } = record;
      if (savedWorkoutSetExerciseId !== id) continue;
      const rivals = earlier.filter((known) => known.reps === reps);
      if (!rivals.every((known) => isHeavier(record, known))) continue;
      const goal = getLiftGoal(lift, reps);
      // Only the server sets a new goal. Without a signal an earlier record may have reached this one: the same people are
      // not passed again.
      const isReached = goal && !isHeavier(goal, record) && rivals.every((known) => isHeavier(goal, known));
      const numberOfPeople = isReached ? goal.numberOfPeople : undefined;
      dispatch({
        type: ACTIONS.NEW_LIFT_PERSONAL_RECORD,
        record: { exerciseId: id, reps, weight, numberOfPeople },
      });
    }
  };
