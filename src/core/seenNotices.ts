/*
 * Remembers which notices a person is done with, in two lists that only grow. Each reducer appends
 * to a copy, so a repeated action leaves a second equal entry, and an action of another type gives
 * back the same array.
 */
import type { AppDispatch, RootState } from '@/app/store';

export const ACTIONS = {
  HAS_SEEN_RESCHEDULE_ALERT: 'has-seen-reschedule-alert',
  HAS_DISMISSED_NEW_PROGRAM: 'has-dismissed-new-program',
} as const;

type Dismissal = { userId?: number; teamId: number };

type Action =
  | { type: typeof ACTIONS.HAS_SEEN_RESCHEDULE_ALERT; sessionId: number }
  | ({ type: typeof ACTIONS.HAS_DISMISSED_NEW_PROGRAM } & Dismissal);

const none: never[] = [];

/** Sessions whose reschedule question was shown since the start. */
export function hasSeenRescheduleAlert(state: number[] = none, action: Action): number[] {
  switch (action.type) {
    case ACTIONS.HAS_SEEN_RESCHEDULE_ALERT:
      return [...state, action.sessionId];
    default:
      return state;
  }
}

/** Whose new-program notice was dismissed on this device, and for which programs. */
export function hasDismissedNewProgram(state: Dismissal[] = none, action: Action): Dismissal[] {
  if (action.type !== ACTIONS.HAS_DISMISSED_NEW_PROGRAM) return state;
  // Picked one by one, so that the action's `type` does not end up in the state.
  const { userId, teamId } = action;
  return [...state, { userId, teamId }];
}

export const setHasSeenRescheduleAlert = (sessionId: number) => ({
  type: ACTIONS.HAS_SEEN_RESCHEDULE_ALERT,
  sessionId,
});

/**
 * The user is read from the store at the dispatch, so callers name only the program. Without a
 * user id the entry is kept with `userId` undefined.
 */
export const setHasDismissedNewProgram =
  (teamId: number) => (dispatch: AppDispatch, getState: () => RootState) =>
    dispatch({ type: ACTIONS.HAS_DISMISSED_NEW_PROGRAM, userId: getState().user.id, teamId });
