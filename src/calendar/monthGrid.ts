import type { Dayjs } from 'dayjs';

/** Places of a month's grid before its first day. */
const getIndent = (month: Dayjs, startsOnMonday: boolean) =>
  (month.startOf('month').day() - (startsOnMonday ? 1 : 0) + 7) % 7;

export const countWeeks = (month: Dayjs, startsOnMonday: boolean) =>
  Math.ceil((getIndent(month, startsOnMonday) + month.daysInMonth()) / 7);

/** The days of the month in rows of seven, with nothing where another month's days would be. */
export function getMonthGrid(month: Dayjs, startsOnMonday: boolean): (number | undefined)[][] {
  const indent = getIndent(month, startsOnMonday);
  return Array.from({ length: countWeeks(month, startsOnMonday) }, (_, week) =>
    Array.from({ length: 7 }, (_, weekday) => {
      const day = week * 7 + weekday - indent + 1;
      return day >= 1 && day <= month.daysInMonth() ? day : undefined;
    }),
  );
}
