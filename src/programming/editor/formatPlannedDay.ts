/*
 * Writes a planned date out in words, without its year.
 */
import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';

// Needed for the "Do" token, which gives ordinals such as "4th".
dayjs.extend(advancedFormat);

/** "Monday, March 4th" */
export const formatPlannedDay = (date: string) => dayjs(date).format('dddd, MMMM Do');
