/*
 * Supplies the actions of the menu on a calendar day, and tracks what was picked. Creating takes
 * one of two ways, by whether the user is a coach; both end in the same tracking and in the
 * caller's callback.
 */
import { useNavigation } from '@react-navigation/native';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { EventTrackingService } from '@/core/EventTrackingService';
import { useAppDispatch } from '@/core/hooks';
import { SEGMENT_EVENTS } from '@/core/usageEvents';
import { useIsCoach } from '@/core/useIsCoach';
import { addNewProgramWorkout } from '@/programming/addNewProgramWorkout';
import { createGeneratedSession } from './generatedSession';
import type { CalendarNavigation } from './routes';

export const trackFabMenuItemSelected = (selection: string) =>
  EventTrackingService.track(SEGMENT_EVENTS['AthleteCalendar-FAB-Selected'].key, { selection });

/**
 * Drops what the tracking returns, so that it can serve as a plain handler.
 */
const trackFabClosed = () => void trackFabMenuItemSelected('closed');

/** What can be put on a day: coaches plan a session and open its editor, athletes get one at once. */
export function useAthleteCalendarDayMenu(teamId: number, date: string, onCreated: () => void) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<CalendarNavigation>();
  const isCoach = useIsCoach();
  const { online, showOfflineAlert } = useOfflineAlertMode();

  async function createSessionCallback() {
    // Offline nothing is created or tracked, and onCreated is not called.
    if (!online) return showOfflineAlert();
    if (isCoach) {
      // Handed over as a callback, because the editor needs the id of the new workout.
      const openEditor = (programWorkoutId: number) =>
        navigation.navigate('EditProgramWorkout', { programWorkoutId });
      dispatch(addNewProgramWorkout(date, teamId, openEditor));
    } else {
      // Awaited, unlike the coach's way: onCreated runs once this is through, and not at all if it
      // throws.
      await dispatch(createGeneratedSession(teamId, date, date));
    }
    trackFabMenuItemSelected('Create Session');
    onCreated();
  }

  return { createSessionCallback, trackFabClosed };
}
