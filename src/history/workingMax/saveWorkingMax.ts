import type { AppDispatch, RootState } from '@/app/store';
import { weightUnit } from '@/common/units';
import type { Posted } from '@/core/outbox/outbox';
import { post } from '@/core/outbox/post';
import { serverNow } from '@/core/server/serverClock';
import { outdate } from '@/core/server/serverData';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { ACTIONS } from '@/training/training';
import {
  maxIn,
  noteArrival,
  WORKING_MAXES,
  type WorkingMax,
  type WorkingMaxBody,
  waitingMaxes,
} from '@/training/workingMaxes';
import { keepWorkingMax, type WorkingMaxesReply } from '../api';

type GetState = () => RootState;

/**
 * Saves a new working max. Open sets whose loads are percentages of it get the new ones at once; the server hears of it when
 * there is a signal.
 */
export const saveWorkingMax =
  (userId: number, exerciseId: number, value: number, isMetric: boolean) =>
  (dispatch: AppDispatch, getState: GetState) => {
    const body: WorkingMaxBody = {
      user_id: userId,
      working_maxes: [{ exercise_id: exerciseId, value }],
      useMetric: isMetric,
      enteredAt: serverNow(),
    };
    const call = { path: 'v5/userWorkingMaxes', method: 'POST', body } as const;
    dispatch(post(WORKING_MAXES, 'Working Max', call, { isChoice: true }));
    dispatch({ type: ACTIONS.WORKING_MAXES_ENTERED, maxes: waitingMaxes(getState()) });
  };

/** Takes in the server's answer to a new working max. One that was entered later, here or on another device, stands. */
export const takeInWorkingMax =
  (posted: Posted, { stands = [] }: WorkingMaxesReply) =>
  (dispatch: AppDispatch, getState: GetState) => {
    const sent = maxIn(posted, getState().user.id);
    const max: WorkingMax = { ...sent, value: stands[0]?.value ?? sent.value };
    const [, ...later] = waitingMaxes(getState());
    noteArrival(max);
    dispatch({ type: ACTIONS.WORKING_MAXES_ENTERED, maxes: [max, ...later] });
    const { user_id: userId } = posted.call.body as WorkingMaxBody;
    const { exerciseId, value, isMetric } = max;
    keepWorkingMax(userId, exerciseId, { value, isMetric });
    outdate('WorkingMaxes');
    const units = weightUnit(isMetric);
    const event = { userId, exerciseId, workingMaxValue: value, screen: 'Onboarding', units };
    EventTrackingService.track(SEGMENT_EVENTS.WorkingMaxValueUpdated.key, event);
  };
