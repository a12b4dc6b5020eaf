import type { TimerSetup } from './setup';

const ACTIONS = {
  SET_UP: 'timer-set-up',
  STARTED: 'timer-started',
  PAUSED: 'timer-paused',
  STOPPED: 'timer-stopped',
  ROUNDS_COUNTED: 'timer-rounds-counted',
  CARD_FOLDED: 'timer-card-folded',
} as const;

/**
 * The one workout timer: what else is to be known about it follows from the moment (see `positionAt`). It outlives a
 * log-out, but not a restart.
 */
export type TimerState = {
  setup: TimerSetup | null;
  /** When the count-in is over: all else is reckoned from here. As `pausedAt`, in milliseconds of `clock`. */
  startsAt: number | null;
  pausedAt: number | null;
  /** The rounds that the athlete has counted in an AMRAP. They stay after its end. */
  roundsCounted: number;
  /** Whether the card at the bottom is folded: the timer then shows small, between its buttons. */
  isFolded: boolean;
};

type Action =
  | { type: typeof ACTIONS.SET_UP; setup: TimerSetup }
  | { type: typeof ACTIONS.STARTED; startsAt: number }
  | { type: typeof ACTIONS.PAUSED; pausedAt: number }
  | { type: typeof ACTIONS.STOPPED }
  | { type: typeof ACTIONS.ROUNDS_COUNTED; rounds: number }
  | { type: typeof ACTIONS.CARD_FOLDED; isFolded: boolean };

const empty: TimerState = {
  setup: null,
  startsAt: null,
  pausedAt: null,
  roundsCounted: 0,
  isFolded: false,
};

export function timer(state = empty, action: Action): TimerState {
  switch (action.type) {
    case ACTIONS.SET_UP: {
      const { setup } = action;
      const roundsCounted = setup.kind === state.setup?.kind ? state.roundsCounted : 0;
      return { ...state, setup, startsAt: null, pausedAt: null, roundsCounted };
    }
    case ACTIONS.STARTED:
      return { ...state, startsAt: action.startsAt, pausedAt: null, roundsCounted: 0 };
    case ACTIONS.PAUSED:
      return { ...state, pausedAt: action.pausedAt };
    case ACTIONS.STOPPED:
      return { ...state, startsAt: null, pausedAt: null };
    case ACTIONS.ROUNDS_COUNTED:
      return { ...state, roundsCounted: action.rounds };
    case ACTIONS.CARD_FOLDED:
      return { ...state, isFolded: action.isFolded };
    default:
      return state;
  }
}

/** Also ends a timer that runs. */
export const setUpTimer = (setup: TimerSetup) => ({ type: ACTIONS.SET_UP, setup });
export const timerStarted = (startsAt: number) => ({ type: ACTIONS.STARTED, startsAt });
export const timerPaused = (pausedAt: number) => ({ type: ACTIONS.PAUSED, pausedAt });
export const timerStopped = () => ({ type: ACTIONS.STOPPED });
export const timerFolded = (isFolded: boolean) => ({ type: ACTIONS.CARD_FOLDED, isFolded });
export const countRounds = (rounds: number) => ({ type: ACTIONS.ROUNDS_COUNTED, rounds });
