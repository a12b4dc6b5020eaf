import type { AppDispatch, RootState } from '@/app/store';
import { reloadSession } from '@/calendar/session/reloadSession';
import { weightUnit } from '@/common/units';
import { outdate } from '@/core/server/serverData';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { selectOpenSession } from '@/logging/openSession';
import { updateWorkingMaxes } from '../api';

/** Answers the failure, if any. The open sets of the session behind it get the loads that follow from the new one. */
export const saveWorkingMax =
  (userId: number, exerciseId: number, value: number, isMetric: boolean) =>
  async (dispatch: AppDispatch, getState: () => RootState) => {
    const { error } = await updateWorkingMaxes(userId, [{ exercise_id: exerciseId, value }], isMetric);
    if (error) return error;
    const units = weightUnit(isMetric);
    const event = { userId, exerciseId, workingMaxValue: value, screen: 'Onboarding', units };
    EventTrackingService.track(SEGMENT_EVENTS.WorkingMaxValueUpdated.key, event);
    outdate('WorkingMaxes');
    const session = selectOpenSession(getState());
    if (session && (session.athleteId ?? getState().user.id) === userId)
      await dispatch(reloadSession(session.id));
    return undefined;
  };
