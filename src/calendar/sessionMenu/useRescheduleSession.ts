/*
 * Offers the choices for moving a session and carries out the one that was made. Both share one
 * picker: choosing an option notes whether later sessions go along and opens it, and the picked
 * day then goes to the matching thunk.
 */
import { useState } from 'react';
import { useDayPicker } from '@/common/kit/fields/useDayPicker';
import type { MenuOption } from '@/common/kit/windows/launchActionSheet';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { useAppDispatch } from '@/core/hooks';
import type { TrainingSession } from '@/training/trainingTransform';
import { rescheduleSessionAction, rescheduleSessionAndFuture } from './rescheduling';

/** Doing a session on another day than planned: the choices of its menu, and their picker. */
export function useRescheduleSession(session: TrainingSession) {
  const dispatch = useAppDispatch();
  const isOn = useFeatureFlag();
  // Kept as state, because the picker's callback runs later, in a render after the choice.
  const [includeFutureSessions, setIncludeFutureSessions] = useState(false);

  const reschedulePicker = useDayPicker((day) => {
    // The session's present day is refused, so no move is dispatched for it.
    if (day === session.dateString) return false;
    const reschedule = includeFutureSessions ? rescheduleSessionAndFuture : rescheduleSessionAction;
    dispatch(reschedule(session, day));
    return true;
  });

  const choose = (name: string, includesFuture: boolean): MenuOption => ({
    name,
    action: () => {
      // Set by both options, so an earlier choice of the whole series does not carry over to a
      // single move.
      setIncludeFutureSessions(includesFuture);
      reschedulePicker.open();
    },
  });
  const canBulkReschedule = isOn(FEATURES.MOBILE_RESCHEDULE_FUTURE_SESSIONS);
  const rescheduleOptions = [
    choose('Move Session', false),
    ...(canBulkReschedule ? [choose('Move This and Future Sessions', true)] : []),
  ];
  return { rescheduleOptions, reschedulePicker };
}
