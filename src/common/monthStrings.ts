/*
 * Chooses the names of the months once, when the module is loaded, so they stay the same for the
 * run.
 */
import { Languages, load } from './languages';

/**
 * `load` asks for a table for each `Language`: a language added there does not compile here until
 * its names are written. The short names have no fixed length: "June" and "July" stay whole, and
 * "Sept" has four letters.
 */
const TABLES = {
  [Languages.EN]: {
    MonthFullJanuary: 'January',
    MonthFullFebruary: 'February',
    MonthFullMarch: 'March',
    MonthFullApril: 'April',
    MonthFullMay: 'May',
    MonthFullJune: 'June',
    MonthFullJuly: 'July',
    MonthFullAugust: 'August',
    MonthFullSeptember: 'September',
    MonthFullOctober: 'October',
    MonthFullNovember: 'November',
    MonthFullDecember: 'December',
    MonthAbbreviationJanuary: 'Jan',
    MonthAbbreviationFebruary: 'Feb',
    MonthAbbreviationMarch: 'Mar',
    MonthAbbreviationApril: 'Apr',
    MonthAbbreviationMay: 'May',
    MonthAbbreviationJune: 'June',
    MonthAbbreviationJuly: 'July',
    MonthAbbreviationAugust: 'Aug',
    MonthAbbreviationSeptember: 'Sept',
    MonthAbbreviationOctober: 'Oct',
    MonthAbbreviationNovember: 'Nov',
    MonthAbbreviationDecember: 'Dec',
  },
};

/** The names of the months in the language of the app. */
export const LocalizedStrings = load(TABLES);
