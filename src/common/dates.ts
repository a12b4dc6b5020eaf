import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';

dayjs.extend(advancedFormat);

const FORMS = {
  /** "March 5, 2024": wherever nothing speaks for another form. */
  full: 'MMMM D, YYYY',
  /** "Mar 5, 2024": in rows and below graphs. */
  short: 'MMM D, YYYY',
  /** "Mar 5" */
  shortest: 'MMM D',
  /** The month above the day. */
  stacked: 'MMM\nD',
  /** "March 5th, 2024": in place of a title. */
  title: 'MMMM Do, YYYY',
  /** "Tuesday, March 5, 2024": the name of a day to choose. */
  name: 'dddd, MMMM D, YYYY',
  /** "Tuesday, March 5": below the month, which tells the year. */
  nameInMonth: 'dddd, MMMM D',
  /** "Tuesday, March 5th": on what is planned. */
  planned: 'dddd, MMMM Do',
  /** "March 5th" */
  plannedToday: 'MMMM Do',
  /** "Tuesday March 5, 2024": on what was done. */
  done: 'dddd MMMM D, YYYY',
  /** "Tuesday Mar 5, 2024" */
  doneShort: 'dddd MMM D, YYYY',
  /** "Tuesday, March 05, 2024": above the cards of the coach's feed, equally long on all days of a month. */
  feed: 'dddd, MMMM DD, YYYY',
  /** "Tue · Mar 05" */
  feedShort: 'ddd · MMM DD',
  /** "March 2024" */
  month: 'MMMM YYYY',
};

/** How a day is written, all over the app. */
export const formatDay = (day: dayjs.ConfigType, form: keyof typeof FORMS = 'full') =>
  dayjs(day).format(FORMS[form]);
