import { createSelector } from '@reduxjs/toolkit';
import type { AppDispatch, RootState } from '@/app/store';
import { find } from '@/training/lookup';
import { nextMoment } from '@/training/moments';

export const ACTIONS = {
  SESSION_OPENED: 'session-opened',
  LOGGING_PAGE_TURNED: 'logging-page-turned',
  SESSION_CLOSED: 'session-closed',
} as const;

/** A page of the logging screen. A block's page has the block's id: its place changes when a page comes in before it. */
export type LoggingPage = 'survey' | 'instructions' | number | 'end';

type OpenSession = {
  sessionId: number;
  /** The athlete or team whose calendar it was opened from; null for the own one. */
  calendarId: number | null;
  /** Null until somebody turns to a page: the first one is shown. */
  page: LoggingPage | null;
  /** The place of the page among the others. If the page is removed, the one that takes this place is shown. */
  place?: number;
  /** Since when the page is open, as `nextMoment` counts. */
  turnedAt: number;
};

type Action =
  | ({ type: typeof ACTIONS.SESSION_OPENED } & OpenSession)
  | { type: typeof ACTIONS.LOGGING_PAGE_TURNED; page: LoggingPage; place?: number; turnedAt: number }
  | { type: typeof ACTIONS.SESSION_CLOSED };

/** The session that is being logged. */
export function openSession(state: OpenSession | null = null, action: Action): OpenSession | null {
  switch (action.type) {
    case ACTIONS.SESSION_OPENED: {
      const { type, ...opened } = action;
      return opened;
    }
    case ACTIONS.LOGGING_PAGE_TURNED:
      if (!state || (state.page === action.page && state.place === action.place)) return state;
      return {
        ...state,
        page: action.page,
        place: action.place,
        turnedAt: state.page === action.page ? state.turnedAt : action.turnedAt,
      };
    case ACTIONS.SESSION_CLOSED:
      return null;
    default:
      return state;
  }
}

export const startLogging =
  (sessionId: number, page: LoggingPage | null = null) =>
  (dispatch: AppDispatch, getState: () => RootState) => {
    const calendarId = getState().coachContext.id;
    dispatch({ type: ACTIONS.SESSION_OPENED, sessionId, calendarId, page, turnedAt: nextMoment() });
  };

export const turnToPage = (page: LoggingPage, place?: number) => ({
  type: ACTIONS.LOGGING_PAGE_TURNED,
  page,
  place,
  turnedAt: nextMoment(),
});

export const stopLogging = () => ({ type: ACTIONS.SESSION_CLOSED });

/** The record of the open session; undefined when none is open, and when its record is not loaded or is gone. */
export const selectOpenSession = ({ openSession, training }: RootState) =>
  openSession ? find(training.sessionLookup, openSession.sessionId) : undefined;

/** The pages of the open session in order; none while its record is missing. */
export const selectLoggingPages = createSelector(
  [selectOpenSession, ({ training }: RootState) => training.surveyLookup],
  (session, surveys): LoggingPage[] => {
    if (!session) return [];
    const pages: LoggingPage[] = [...session.blocks, 'end'];
    if (session.instruction?.trim()) pages.unshift('instructions');
    if (session.id in surveys) pages.unshift('survey');
    return pages;
  },
);

/** The page to show. If the chosen one was removed, it is the one that has taken its place. */
export function selectLoggingPage(state: RootState): LoggingPage | undefined {
  const pages = selectLoggingPages(state);
  const { page, place = 0 } = state.openSession ?? {};
  return pages.find((one) => one === page) ?? pages[Math.min(place, pages.length - 1)];
}
