/*
 * Keeps the signed-in user's working maxes in a reducer and sends changes to the server. A change
 * goes to the server first; when that succeeds, it is tracked, the server data about working maxes
 * is outdated, and the user's own list is fetched anew. The reducer replaces the whole list and
 * merges nothing, so a max that is absent from the reply is gone from the state.
 */
import type { AppDispatch, RootState } from '@/app/store';
import { EventTrackingService } from '@/core/EventTrackingService';
import { outdate } from '@/core/serverData';
import { SEGMENT_EVENTS } from '@/core/usageEvents';
import { getWorkingMaxes, updateWorkingMaxes, type WorkingMaxRecord } from './api';

export const ACTIONS = { WORKING_MAXES_LOADED: 'working-maxes-loaded' } as const;

type Action = { type: typeof ACTIONS.WORKING_MAXES_LOADED; workingMaxes: WorkingMaxRecord[] };

const initial: WorkingMaxRecord[] = [];

/** The signed-in user's own: a swapped exercise gets its loads from them, also without a connection. */
export function workingMaxes(state = initial, action: Action): WorkingMaxRecord[] {
  switch (action.type) {
    case ACTIONS.WORKING_MAXES_LOADED:
      return action.workingMaxes;
    default:
      return state;
  }
}

export const workingMaxesLoaded = (list: WorkingMaxRecord[]) => ({
  type: ACTIONS.WORKING_MAXES_LOADED,
  workingMaxes: list,
});

export const reloadWorkingMaxes = () => async (dispatch: AppDispatch) => {
  const { data } = await getWorkingMaxes();
  // Without data the list from before stays, and loads can still be worked out of it.
  if (data) dispatch(workingMaxesLoaded(data));
};

/** Of the signed-in user or of an athlete whom the user coaches. Answers the failure, if any. */
export const updateUserWorkingMaxes =
  (userId: number, changed: { exercise_id: number; value: number }[], units: string) =>
  async (dispatch: AppDispatch, getState: () => RootState) => {
    const { error } = await updateWorkingMaxes(userId, changed);
    // After a failure nothing is tracked, outdated or reloaded.
    if (error) return error;
    for (const { exercise_id: exerciseId, value } of changed) {
      const event = { userId, exerciseId, workingMaxValue: value, screen: 'Onboarding', units };
      EventTrackingService.track(SEGMENT_EVENTS.WorkingMaxValueUpdated.key, event);
    }
    outdate('WorkingMaxes');
    // The list holds only the user's own maxes, so a change for an athlete leaves it alone. A
    // reload that brings no data does not turn the update into a failure.
    if (userId === getState().user.id) await dispatch(reloadWorkingMaxes());
    return undefined;
  };
