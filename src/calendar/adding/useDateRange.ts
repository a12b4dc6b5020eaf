import dayjs from 'dayjs';
import { useState } from 'react';
import { getToday } from '@/common/weeks';

/** Two days that stay a program's length apart, whichever of them is chosen. */
export function useDateRange(lengthWeeks = 0, start?: string) {
  const [startDate, onStartDateChange] = useState(() => start ?? getToday());
  const shift = (date: string, weeks: number) => dayjs(date).add(weeks, 'week').format('YYYY-MM-DD');
  return {
    startDate,
    endDate: shift(startDate, lengthWeeks),
    onStartDateChange,
    onEndDateChange: (date: string) => onStartDateChange(shift(date, -lengthWeeks)),
  };
}
