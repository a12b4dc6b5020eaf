/*
 * Gives a button's handler and the props of a day picker for adding one thing to calendars.
 * Offline, the handler only shows an alert. Athletes get the day picker, and the day they pick is
 * sent through `addToCalendar` from here; coaches are sent to the `DateAndCalendarPicker` screen,
 * which receives the title and the addition as parameters.
 */
import { useNavigation } from '@react-navigation/native';
import { use } from 'react';
import { reloadWeeksFrom } from '@/calendar/day/reloadDays';
import { openDay } from '@/calendar/openDay';
import { useDayPicker } from '@/common/kit/fields/useDayPicker';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { useIsCoach } from '@/core/user/useIsCoach';
import { CalendarFabContext } from '@/library/CalendarFabContext';
import type { LibraryNavigation } from '@/library/routes';
import { afterWindows } from '@/platform/windows/windows';
import { type Addition, addToCalendar } from './addToCalendar';
import { reportNotAdded } from './reportNotAdded';

/**
 * Where something is put on calendars: athletes choose a day for their own, coaches a day and any of their
 * calendars. The caller draws the `DatePickerModal` of `datePicker`.
 */
export function useAddToCalendarPicker(
  title: string,
  addition: Addition,
  lengthWeeks?: number,
  onAdded?: () => void,
) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<LibraryNavigation>();
  const isCoach = useIsCoach();
  const { online, showOfflineAlert } = useOfflineAlertMode();
  const isInCalendarFABContext = use(CalendarFabContext);

  const dayPicker = useDayPicker(async (date) => {
    // A failure comes back as a value, and the user is told of it before the picker hears false.
    const failure = await dispatch(addToCalendar(addition, date));
    if (failure) {
      reportNotAdded(title, failure);
      return false;
    }
    // Reached only once the server has accepted the addition, so the weeks reloaded from this date
    // can include it.
    onAdded?.();
    dispatch(reloadWeeksFrom(date));
    // People who went elsewhere meanwhile stay there.
    if (isInCalendarFABContext && navigation.isFocused()) afterWindows(() => dispatch(openDay(date)));
    else dispatch(setFeedback('', `${title} added to calendar`, FEEDBACK_TYPES.SUCCESS));
    return true;
  });

  function openAddToCalendarPicker() {
    if (!online) return showOfflineAlert();
    if (!isCoach) return dayPicker.open();
    // `onAdded` is not among the parameters, so it is called only for a day picked here.
    navigation.navigate('DateAndCalendarPicker', {
      title,
      addition,
      lengthWeeks,
      isInCalendarFABContext,
    });
  }

  return { openAddToCalendarPicker, datePicker: dayPicker.props };
}
