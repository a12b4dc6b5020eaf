import type { AppDispatch } from '@/app/store';
import { isGood } from '@/core/client';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { createProgramWorkout } from './api';
import { getTeamTemplatesForDay } from './loading';
import { ACTIONS } from './template';
import { flattenProgramWorkouts, TemplateTransform } from './templateTransform';

/** An empty session on a team's day; the callback is given its id. */
export const addNewProgramWorkout =
  (date: string, teamId: number, onAdded?: (programWorkoutId: number) => void) =>
  async (dispatch: AppDispatch) => {
    const reply = await createProgramWorkout(date, teamId).catch(() => undefined);
    if (!isGood(reply)) {
      dispatch(setFeedback('Session Not Created', 'Please try again.', FEEDBACK_TYPES.ERROR));
      return;
    }
    const records = flattenProgramWorkouts(TemplateTransform.deserializeProgramWorkouts([reply], teamId));
    dispatch({ type: ACTIONS.ADD_PROGRAM_WORKOUTS, ...records, teamId });
    // A load on its way may be from before.
    dispatch(getTeamTemplatesForDay(teamId, date));
    onAdded?.(reply.id);
  };
