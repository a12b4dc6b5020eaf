import type { AppDispatch, RootState } from '@/app/store';
import { getToday } from '@/common/weeks';

export const ACTIONS = {
  SET_DATE: 'set-calendar-date',
  SET_VISIBLE_DATE: 'set-visible-calendar-date',
  GO_TO_DATE: 'go-to-calendar-date',
} as const;

type Action = { type: (typeof ACTIONS)[keyof typeof ACTIONS]; date: string };

/**
 * What the calendar shows, as days, "YYYY-MM-DD": they stay right when a new week begins or weeks start on another
 * day.
 */
type CalendarDates = {
  /** The day whose page is open. */
  selectedDate: string;
  /** A day of the week in the strip of dates: the selected one, unless the strip was paged away from it. */
  visibleDate: string;
  /** What was today when the page was opened. */
  chosenOn: string;
};

const bothOn = (date: string): CalendarDates => ({
  selectedDate: date,
  visibleDate: date,
  chosenOn: getToday(),
});

export function calendarDates(state: CalendarDates = bothOn(getToday()), action: Action): CalendarDates {
  switch (action.type) {
    case ACTIONS.SET_DATE:
      return state.visibleDate === state.selectedDate
        ? bothOn(action.date)
        : { ...state, selectedDate: action.date, chosenOn: getToday() };
    case ACTIONS.SET_VISIBLE_DATE:
      return { ...state, visibleDate: action.date };
    case ACTIONS.GO_TO_DATE:
      return bothOn(action.date);
    default:
      return state;
  }
}

/** Opens another day of the same week. A strip that was paged away stays where it is. */
export const setDate = (date: string) => ({ type: ACTIONS.SET_DATE, date });

/** Pages the strip to the week of a day. */
export const setVisibleDate = (date: string) => ({ type: ACTIONS.SET_VISIBLE_DATE, date });

/** Opens a day, and shows its week in the strip. */
export const goToDate = (date: string) => ({ type: ACTIONS.GO_TO_DATE, date });

/** For who comes to the calendar anew: a page that was opened on another day gives way to today's. */
export const leaveEarlierDay = () => (dispatch: AppDispatch, getState: () => RootState) => {
  if (getState().calendarDates.chosenOn !== getToday()) dispatch(goToDate(getToday()));
};
