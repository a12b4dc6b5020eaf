import type { AppDispatch } from '@/app/store';
import { reportFailure } from '@/core/feedback';
import { createProgramWorkout } from './api';
import { getTeamTemplatesForDay } from './loading';
import { ACTIONS } from './template';
import { flattenProgramWorkouts, TemplateTransform } from './templateTransform';

/** An empty session on a team's day; the callback is given its id. */
export const addNewProgramWorkout =
  (date: string, teamId: number, onAdded?: (programWorkoutId: number) => void) =>
  async (dispatch: AppDispatch) => {
    const { data, error } = await createProgramWorkout(date, teamId);
    if (error) {
      dispatch(reportFailure('Session Not Created', error));
      return;
    }
    const records = flattenProgramWorkouts(TemplateTransform.deserializeProgramWorkouts([data], teamId));
    dispatch({ type: ACTIONS.ADD_PROGRAM_WORKOUTS, ...records, teamId });
    // A load on its way may be from before.
    dispatch(getTeamTemplatesForDay(teamId, date));
    onAdded?.(data.id);
  };
