import type { AppDispatch, RootState } from '@/app/store';
import { updateUserWorkingMaxes } from '@/history/workingMaxes';
import { selectOpenSession } from '@/logging/openSession';
import { getProgramWorkout } from '@/training/loading';

/** Answers the failure, if any. The open sets of the session behind it get the loads that follow from the new one. */
export const saveWorkingMax =
  (userId: number, exerciseId: number, value: number, units: string) =>
  async (dispatch: AppDispatch, getState: () => RootState) => {
    const failure = await dispatch(
      updateUserWorkingMaxes(userId, [{ exercise_id: exerciseId, value }], units),
    );
    if (failure) return failure;
    const session = selectOpenSession(getState());
    if (session && (session.athleteId ?? getState().user.id) === userId) {
      await dispatch(getProgramWorkout(session.teamId, session.programWorkoutId, session.athleteId));
    }
    return undefined;
  };
