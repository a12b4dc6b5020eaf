/*
 * Handles the choices in the menu of a calendar day and reports them to usage tracking. Creating a
 * session needs a connection; offline, an alert is shown and nothing is tracked or created.
 */
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { EventTrackingService } from '@/core/EventTrackingService';
import { useAppDispatch } from '@/core/hooks';
import { SEGMENT_EVENTS } from '@/core/usageEvents';
import { useIsCoach } from '@/core/useIsCoach';
import { usePlanSession } from '@/programming/usePlanSession';
import { createGeneratedSession } from './generatedSession';

export const trackFabMenuItemSelected = (selection: string) =>
  EventTrackingService.track(SEGMENT_EVENTS['AthleteCalendar-FAB-Selected'].key, { selection });

/**
 * `void` drops whatever tracking returns, so this can serve as a plain close handler.
 */
const trackFabClosed = () => void trackFabMenuItemSelected('closed');

/** What can be put on a day: coaches plan a session and open its editor, athletes get one at once. */
export function useAthleteCalendarDayMenu(teamId: number, date: string, onCreated: () => void) {
  const dispatch = useAppDispatch();
  const isCoach = useIsCoach();
  const { online, showOfflineAlert } = useOfflineAlertMode();
  const { planSession, isPlanning } = usePlanSession(teamId, date);

  async function createSessionCallback() {
    if (!online) return showOfflineAlert();
    // Planning is not awaited, and `isPlanning` tells of its progress; an athlete's session is
    // awaited before `onCreated` runs.
    if (isCoach) planSession();
    else await dispatch(createGeneratedSession(teamId, date, date));
    trackFabMenuItemSelected('Create Session');
    onCreated();
  }

  return { createSessionCallback, trackFabClosed, isPlanning };
}
