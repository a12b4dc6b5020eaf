export const ACTIONS = {
  HAS_SEEN_RESCHEDULE_ALERT: 'has-seen-reschedule-alert',
  HAS_DISMISSED_NEW_PROGRAM: 'has-dismissed-new-program',
} as const;

type Action =
  | { type: typeof ACTIONS.HAS_SEEN_RESCHEDULE_ALERT; sessionId: number }
  | { type: typeof ACTIONS.HAS_DISMISSED_NEW_PROGRAM; teamId: number };

const none: number[] = [];

/** Sessions whose reschedule question was shown since the start. */
export function hasSeenRescheduleAlert(state = none, action: Action): number[] {
  switch (action.type) {
    case ACTIONS.HAS_SEEN_RESCHEDULE_ALERT:
      return [...state, action.sessionId];
    default:
      return state;
  }
}

/** Programs whose new-program notice was dismissed on this device. */
export function hasDismissedNewProgram(state = none, action: Action): number[] {
  return action.type === ACTIONS.HAS_DISMISSED_NEW_PROGRAM ? [...state, action.teamId] : state;
}

export const setHasSeenRescheduleAlert = (sessionId: number) => ({
  type: ACTIONS.HAS_SEEN_RESCHEDULE_ALERT,
  sessionId,
});

export const setHasDismissedNewProgram = (teamId: number) => ({
  type: ACTIONS.HAS_DISMISSED_NEW_PROGRAM,
  teamId,
});
