import dayjs from 'dayjs';
import { getWeekOffset } from '@/common/weeks';
import { resetDate } from '@/core/ui';

/** Moves the calendar to a day, "YYYY-MM-DD": its page, and its week in the strip of dates. */
export function goToDate(day: string) {
  const date = dayjs(day).toDate();
  return resetDate(getWeekOffset(date), date);
}
