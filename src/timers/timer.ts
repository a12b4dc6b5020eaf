export const ACTIONS = { RESET_ALL_TIMERS: 'reset-all-timer' } as const;

type Action = { type: typeof ACTIONS.RESET_ALL_TIMERS };

/** The running workout timer; it outlives a log-out, but not a restart. */
export type TimerState = { isTimerRunning: boolean };

const stopped: TimerState = { isTimerRunning: false };

export function timer(state = stopped, action: Action): TimerState {
  return action.type === ACTIONS.RESET_ALL_TIMERS ? stopped : state;
}
