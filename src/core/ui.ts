import { combineReducers } from '@reduxjs/toolkit';
import { userFeedback } from './feedback';

export const ACTIONS = {
  SET_DATE: 'set-training-view-date',
  SET_VISIBLE: 'set-training-view-visible-date',
  SET_ALL_DATE: 'set-training-view-all-dates',
  RESET_ALL: 'RESET_ALL',
} as const;

/** Which week and day the calendar shows. */
export type TrainingView = {
  /** Week of the selected day, counted from the current one. */
  displayedOffset: number;
  /** Week of the week bar. */
  weekOffset: number;
  selectedDate: Date;
  visibleDate: Date;
};

type Action =
  | { type: typeof ACTIONS.SET_DATE; offset: number; date: Date }
  | { type: typeof ACTIONS.SET_VISIBLE; offset: number; date: Date }
  | { type: typeof ACTIONS.SET_ALL_DATE; offset: number; date: Date }
  | { type: typeof ACTIONS.RESET_ALL };

const today = (): TrainingView => ({
  displayedOffset: 0,
  weekOffset: 0,
  selectedDate: new Date(),
  visibleDate: new Date(),
});

function trainingView(state: TrainingView = today(), action: Action): TrainingView {
  switch (action.type) {
    case ACTIONS.SET_DATE:
      return { ...state, displayedOffset: action.offset, selectedDate: action.date };
    case ACTIONS.SET_VISIBLE:
      return { ...state, weekOffset: action.offset, visibleDate: action.date };
    case ACTIONS.SET_ALL_DATE:
      return {
        ...state,
        displayedOffset: action.offset,
        weekOffset: action.offset,
        selectedDate: action.date,
        visibleDate: action.date,
      };
    case ACTIONS.RESET_ALL:
      return today();
    default:
      return state;
  }
}

/** View state that several screens share and no server owns. */
export const ui = combineReducers({ trainingView, userFeedback });

export const setDate = (offset: number, date: Date) => ({ type: ACTIONS.SET_DATE, offset, date });
export const setVisibleDate = (offset: number, date: Date) => ({ type: ACTIONS.SET_VISIBLE, offset, date });

/** Moves the week bar and the selected day together. To jump to a date, use `goToDate`. */
export const resetDate = (offset: number, date: Date) => ({ type: ACTIONS.SET_ALL_DATE, offset, date });
