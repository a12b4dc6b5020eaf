import dayjs from 'dayjs';
import { useState } from 'react';
import { formatDate } from '@/common/time';

/** Two days that stay a program's length apart, whichever of them is chosen. */
export function useDateRange(lengthWeeks = 0, start = formatDate(new Date())) {
  const [startDate, onStartDateChange] = useState(start);
  const shift = (date: string, weeks: number) => dayjs(date).add(weeks, 'week').format('YYYY-MM-DD');
  return {
    startDate,
    endDate: shift(startDate, lengthWeeks),
    onStartDateChange,
    onEndDateChange: (date: string) => onStartDateChange(shift(date, -lengthWeeks)),
  };
}
