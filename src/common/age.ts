import dayjs from 'dayjs';
import { getToday } from './weeks';

const ADULT_YEARS = 16;

/** Whether a text like "2001-03-15" names a day of the calendar. */
export const isDay = (text: string) =>
  /^\d{4}-\d\d-\d\d$/.test(text) && dayjs(text).format('YYYY-MM-DD') === text;

/** Full years. People born on 29 February are a year older on the last day of that month. */
export const ageOn = (day: string, dateOfBirth: string) => dayjs(day).diff(dateOfBirth, 'year');

export const isDateOfBirth = (text: string, today = getToday()) => isDay(text) && text <= today;

/** Whether somebody needs the consent of a parent or guardian. */
export const isMinor = (dateOfBirth: string, today = getToday()) =>
  isDay(dateOfBirth) && ageOn(today, dateOfBirth) < ADULT_YEARS;
