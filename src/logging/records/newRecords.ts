import type { AppDispatch, RootState } from '@/app/store';
import { isHeavier, selectLiftRecords } from '@/history/records/liftRecords';
import { getLiftGoal, getLiftRecords } from '@/leaderboard/api';
import { find } from '@/training/lookup';
import { ACTIONS } from './newLiftRecord';

/** Has the records celebrated that have come to the open session since a moment ago. */
export const celebrateRecords =
  (id: number, before: RootState) => (dispatch: AppDispatch, getState: () => RootState) => {
    const state = getState();
    const exercise = find(state.training.exerciseLookup, id);
    const userId = exercise?.athleteId ?? state.user.id;
    if (!exercise || !userId || exercise.sessionId !== state.openSession?.sessionId) return;
    const lift = { userId, exerciseId: exercise.exerciseId };
    const answer = getLiftRecords(lift);
    // One that was taken back here counts as well: it may have been the only one that the server named.
    const earlier = [...(answer ?? []), ...selectLiftRecords(before, exercise, answer)];
    for (const record of selectLiftRecords(state, exercise, answer)) {
      const { reps, weight, savedWorkoutSetExerciseId } = record;
      if (savedWorkoutSetExerciseId !== id) continue;
      const rivals = earlier.filter((known) => known.reps === reps);
      if (!rivals.every((known) => isHeavier(record, known))) continue;
      const goal = getLiftGoal(lift, reps);
      // Without a signal it stays where it was, also once it is reached.
      const isReached = goal && !isHeavier(goal, record) && rivals.every((known) => isHeavier(goal, known));
      const numberOfPeople = isReached ? goal.numberOfPeople : undefined;
      dispatch({
        type: ACTIONS.NEW_LIFT_PERSONAL_RECORD,
        record: { exerciseId: id, reps, weight, numberOfPeople },
      });
    }
  };
