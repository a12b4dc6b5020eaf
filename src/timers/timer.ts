/** The running workout timer; it outlives a log-out, but not a restart. */
export type TimerState = { isTimerRunning: boolean };

const stopped: TimerState = { isTimerRunning: false };

export function timer(state = stopped): TimerState {
  return state;
}
