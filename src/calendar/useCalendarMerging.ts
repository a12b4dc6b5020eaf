import { useAppSelector } from '@/core/hooks';
import { type PersonalCalendar, selectDayItems } from './dayItems';
import { isDeepEqual } from './equality';

/** What one person has on a day, sessions and plans in one list. */
export const useCalendarMerging = (date: string, calendar: PersonalCalendar) =>
  useAppSelector((state) => selectDayItems(state, date, calendar), isDeepEqual);
