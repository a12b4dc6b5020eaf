import type { PersonalCalendar } from '@/calendar/openCalendar';
import { isDeepEqual } from '@/common/equality';
import { useAppSelector } from '@/core/hooks';
import { selectDayItems } from './dayItems';

/** What one person has on a day, sessions and plans in one list. */
export const useCalendarMerging = (date: string, calendar: PersonalCalendar) =>
  useAppSelector((state) => selectDayItems(state, date, calendar), isDeepEqual);
