import { useNavigation } from '@react-navigation/native';
import { useAppDispatch } from '@/core/hooks';
import { goToDate } from './calendarDates';

/** Shows a day, "YYYY-MM-DD", on the calendar, from any screen. */
export function useGoToDate() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  return (date: string) => {
    dispatch(goToDate(date));
    // Back to it: what was opened over the calendar closes.
    const calendar = { screen: 'Calendar', pop: true } as const;
    navigation.navigate('Home', { screen: 'CalendarNav', params: calendar }, { pop: true });
  };
}
