import type { AppDispatch, RootState } from '@/app/store';
import { reportFailure } from '@/core/feedback';
import { createProgramWorkout } from '@/planning/api';
import { getTeamTemplatesForDay } from '@/planning/loading';
import { ACTIONS } from '@/planning/template';
import { flattenProgramWorkouts, TemplateTransform } from '@/planning/templateTransform';
import { isStillOpen, selectOpenCalendar } from '@/training/openCalendar';

/** An empty session on a team's day. The callback is given its id, unless another calendar has been opened since. */
export const addNewProgramWorkout =
  (date: string, teamId: number, onAdded?: (programWorkoutId: number) => void) =>
  async (dispatch: AppDispatch, getState: () => RootState) => {
    const calendar = selectOpenCalendar(getState());
    const { data, error } = await createProgramWorkout(date, teamId);
    if (error) {
      dispatch(reportFailure('Session Not Created', error));
      return;
    }
    const records = flattenProgramWorkouts(TemplateTransform.deserializeProgramWorkouts([data], teamId));
    dispatch({ type: ACTIONS.ADD_PROGRAM_WORKOUTS, ...records, teamId });
    // A load of this day that is still on its way may come without the new session.
    dispatch(getTeamTemplatesForDay(teamId, date));
    if (isStillOpen(getState(), calendar)) onAdded?.(data.id);
  };
