/*
 * Offers the ways to fill a day: a new session or something from the library. The hook holds the
 * menu's open state and the create action, and its result is spread into the button, which passes
 * the action on to the items. Each choice is tracked by name, and so is closing the menu without
 * one.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { usePlanSession } from '@/calendar/planned/usePlanSession';
import type { CalendarNavigation } from '@/calendar/routes';
import { Library } from '@/common/kit/art/Library';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { useAppDispatch } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useIsCoach } from '@/core/user/useIsCoach';
import { FloatingActionButton, FloatingActionButtonItem } from './FloatingActionButton';
import { createGeneratedSession } from './generatedSession';

/**
 * Taken from the hook's result, so a field added there reaches the button's props by way of
 * `menu`.
 */
type CalendarFloatingActionButtonProps = ReturnType<typeof useAthleteCalendarDayMenu>;

/** What can be put on a day. */
export function CalendarFloatingActionButton({
  createSessionCallback,
  isPlanning,
  ...menu
}: CalendarFloatingActionButtonProps) {
  return (
    <FloatingActionButton
      {...menu}
      label="Add to this day"
      isBusy={isPlanning}
      onClose={() => trackFabMenuItemSelected('closed')}
    >
      <Items createSessionCallback={createSessionCallback} />
    </FloatingActionButton>
  );
}

/** A component of its own: every day has the button, and few of the menus are ever opened. */
function Items({ createSessionCallback }: { createSessionCallback: () => void }) {
  const navigation = useNavigation<CalendarNavigation>();

  // The library is told through its params that it was opened from this menu.
  function openLibrary() {
    navigation.navigate('Library', { screen: 'Library', params: { isInCalendarFabContext: true } });
    trackFabMenuItemSelected(FROM_LIBRARY);
  }

  return (
    <>
      <FloatingActionButtonItem text="Create Session" icon="plus-box" onPress={createSessionCallback} />
      <FloatingActionButtonItem text={FROM_LIBRARY} icon={<Library size={30} />} onPress={openLibrary} />
    </>
  );
}

/**
 * Both the item's text and the name it is tracked under: rewording the one changes the other.
 */
const FROM_LIBRARY = 'Add From Library';

const trackFabMenuItemSelected = (selection: string) =>
  EventTrackingService.track(SEGMENT_EVENTS['AthleteCalendar-FAB-Selected'].key, { selection });

/** What can be put on a day: coaches plan a session and open its editor, athletes get one at once. */
export function useAthleteCalendarDayMenu(teamId: number, date: string, onCreated: () => void) {
  const dispatch = useAppDispatch();
  const isCoach = useIsCoach();
  const { online, showOfflineAlert } = useOfflineAlertMode();
  const { planSession, isPlanning } = usePlanSession(teamId, date);
  // Kept per call of the hook, so each day that calls it has a menu of its own.
  const [isOpen, setIsOpen] = useState(false);

  // Offline, the alert is all that happens: nothing is created or tracked, and `onCreated` is not
  // called. For an athlete the last two steps wait for the dispatch; for a coach they follow at
  // once, as `planSession` is not awaited.
  async function createSessionCallback() {
    if (!online) return showOfflineAlert();
    if (isCoach) planSession();
    else await dispatch(createGeneratedSession(teamId, date, date));
    trackFabMenuItemSelected('Create Session');
    onCreated();
  }

  return { createSessionCallback, isPlanning, isOpen, setIsOpen };
}
