import { useNavigation } from '@react-navigation/native';
import { use } from 'react';
import { addProgramToCalendar } from '@/calendar/api';
import { reloadWeeksFrom } from '@/calendar/day/reloadDays';
import type { AddToCalendar } from '@/calendar/routes';
import { useGoToDate } from '@/calendar/weeks/useGoToDate';
import { useDayPicker } from '@/common/kit/fields/useDayPicker';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { useIsCoach } from '@/core/user/useIsCoach';
import { CalendarFabContext } from '@/library/CalendarFabContext';
import type { LibraryNavigation } from '@/library/routes';
import { afterWindows } from '@/platform/windows/windows';
import { reportNotAdded } from './reportNotAdded';
import { showPlacedProgram } from './showPlacedProgram';

/**
 * Where something is put on calendars: athletes choose a day for their own, coaches a day and any of their
 * calendars. The caller draws the `DatePickerModal` of `datePicker`.
 */
export function useAddToCalendarPicker(title: string, add: AddToCalendar, lengthWeeks?: number) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<LibraryNavigation>();
  const isCoach = useIsCoach();
  const { online, showOfflineAlert } = useOfflineAlertMode();
  const isInCalendarFABContext = use(CalendarFabContext);
  const goToDate = useGoToDate();

  const dayPicker = useDayPicker(async (date) => {
    const failure = await add(date);
    if (failure) {
      reportNotAdded(title, failure);
      return false;
    }
    dispatch(reloadWeeksFrom(date));
    // Who went elsewhere meanwhile stays there.
    if (isInCalendarFABContext && navigation.isFocused()) afterWindows(() => goToDate(date));
    else dispatch(setFeedback('', `${title} added to calendar`, FEEDBACK_TYPES.SUCCESS));
    return true;
  });

  function openAddToCalendarPicker() {
    if (!online) return showOfflineAlert();
    if (!isCoach) return dayPicker.open();
    navigation.navigate('DateAndCalendarPicker', {
      title,
      onAddToCalendar: add,
      lengthWeeks,
      isInCalendarFABContext,
    });
  }

  return { openAddToCalendarPicker, datePicker: dayPicker.props };
}

/** For a program, given by its own calendar. */
export function useAddProgramToCalendar(fromCalendarId: number): AddToCalendar {
  const dispatch = useAppDispatch();
  const ownCalendarId = useAppSelector(({ user }) => user.personalTeam?.id);
  return async (startDate, toCalendarId = ownCalendarId) => {
    // It comes with the account, of which a part is still missing.
    if (!toCalendarId) return { reason: 'offline' };
    const { error } = await addProgramToCalendar(fromCalendarId, toCalendarId, startDate);
    if (error) return error;
    if (toCalendarId === ownCalendarId) dispatch(showPlacedProgram(fromCalendarId));
    return undefined;
  };
}
