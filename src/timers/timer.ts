import type { TimerSetup } from './setup';

const ACTIONS = {
  SET_UP: 'timer-set-up',
  STARTED: 'timer-started',
  PAUSED: 'timer-paused',
  STOPPED: 'timer-stopped',
  ROUNDS_COUNTED: 'timer-rounds-counted',
} as const;

/**
 * The one workout timer: what else is to be known about it follows from the moment (see `positionAt`). It outlives a
 * log-out, but not a restart.
 */
export type TimerState = {
  setup: TimerSetup | null;
  /** When the count-in is over: all else is reckoned from here. In milliseconds of `clock`, as the other. */
  startsAt: number | null;
  pausedAt: number | null;
  /** By the athlete, in an AMRAP; still there after its end. */
  roundsCounted: number;
};

type Action =
  | { type: typeof ACTIONS.SET_UP; setup: TimerSetup }
  | { type: typeof ACTIONS.STARTED; startsAt: number }
  | { type: typeof ACTIONS.PAUSED; pausedAt: number }
  | { type: typeof ACTIONS.STOPPED }
  | { type: typeof ACTIONS.ROUNDS_COUNTED; rounds: number };

const empty: TimerState = { setup: null, startsAt: null, pausedAt: null, roundsCounted: 0 };

export function timer(state = empty, action: Action): TimerState {
  switch (action.type) {
    case ACTIONS.SET_UP: {
      const { setup } = action;
      return setup.kind === state.setup?.kind
        ? { ...state, setup, startsAt: null, pausedAt: null }
        : { ...empty, setup };
    }
    case ACTIONS.STARTED:
      return { ...state, startsAt: action.startsAt, pausedAt: null, roundsCounted: 0 };
    case ACTIONS.PAUSED:
      return { ...state, pausedAt: action.pausedAt };
    case ACTIONS.STOPPED:
      return { ...state, startsAt: null, pausedAt: null };
    case ACTIONS.ROUNDS_COUNTED:
      return { ...state, roundsCounted: action.rounds };
    default:
      return state;
  }
}

/** Ends what runs. */
export const setUpTimer = (setup: TimerSetup) => ({ type: ACTIONS.SET_UP, setup });
export const timerStarted = (startsAt: number) => ({ type: ACTIONS.STARTED, startsAt });
export const timerPaused = (pausedAt: number) => ({ type: ACTIONS.PAUSED, pausedAt });
export const timerStopped = () => ({ type: ACTIONS.STOPPED });
export const countRounds = (rounds: number) => ({ type: ACTIONS.ROUNDS_COUNTED, rounds });
