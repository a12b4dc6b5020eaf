/*
 * Connects `CalendarMonthView` to the navigation and the store: it passes in the start of the week
 * and the date from the route, and turns a chosen day into a move of the calendar.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import type { CalendarRoutes } from '@/calendar/routes';
import { goToDate } from '@/calendar/weeks/calendarDates';
import { getToday } from '@/common/weeks';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { selectStartsOnMonday } from '@/core/user';
import { CalendarMonthView } from './CalendarMonthView';

type Props = NativeStackScreenProps<CalendarRoutes, 'CalendarDatePicker'>;

/** Moves the calendar to the day that is tapped. */
export function TrainingCalendarDaySelector({ navigation, route }: Props) {
  const dispatch = useAppDispatch();
  const startsOnMonday = useAppSelector(selectStartsOnMonday);

  // Serves the tapped days and the Today button alike. The screen closes first, then the calendar
  // moves.
  function openDay(day: string) {
    navigation.goBack();
    dispatch(goToDate(day));
  }

  return (
    <CalendarMonthView
      isMondayStartOfWeek={startsOnMonday}
      selectedDate={route.params?.selectedDate}
      onBackPress={navigation.goBack}
      onTodayPress={() => openDay(getToday())}
      onDayPress={openDay}
    />
  );
}
