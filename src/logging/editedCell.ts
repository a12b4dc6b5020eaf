import type { Cell } from './cell';

export const ACTIONS = {
  CELL_OPENED: 'cell-opened',
  CELL_CLOSED: 'cell-closed',
  LOGGING_INPUT_CHANGED: 'logging-input-changed',
} as const;

/** The value of the edited cell as it is being typed. It goes into the record when it is saved. */
export type LoggingInput = {
  /** As it stands above the keys; a time in seconds. */
  newValue: string;
  /** Nothing has been entered. */
  pristine: boolean;
  /** The record got what was entered, and may have something newer by now. */
  isKept?: boolean;
  /** The next key starts a new number. */
  isFresh: boolean;
  /** Null while nothing says that the set was made or missed. */
  made: boolean | null;
  /** Something was entered of the set, here or in its other cell: not only looked at. */
  isTouched?: boolean;
  /** Null until it is switched: as it stands in the record. */
  rx: boolean | null;
  metric: boolean;
  /** What stood there before the unit was switched. */
  inOtherUnit?: string;
  /** What was typed just before in the other cell of the set. */
  beside?: { value: string; isMetric?: boolean };
};

type Action =
  | { type: typeof ACTIONS.CELL_OPENED; cell: Cell; input: LoggingInput }
  | { type: typeof ACTIONS.LOGGING_INPUT_CHANGED; changes: Partial<LoggingInput> }
  | { type: typeof ACTIONS.CELL_CLOSED };

/** The cell that the keypad is open on. */
export function editedCell(state: Cell | null = null, action: Action): Cell | null {
  switch (action.type) {
    case ACTIONS.CELL_OPENED:
      return action.cell;
    case ACTIONS.CELL_CLOSED:
      return null;
    default:
      return state;
  }
}

export function loggingInput(state: LoggingInput | null = null, action: Action): LoggingInput | null {
  switch (action.type) {
    case ACTIONS.CELL_OPENED:
      return action.input;
    case ACTIONS.LOGGING_INPUT_CHANGED:
      return state && { ...state, ...action.changes };
    case ACTIONS.CELL_CLOSED:
      return null;
    default:
      return state;
  }
}

/** The keypad goes away, and what was typed with it. `saveValue` keeps that. */
export const closeCell = () => ({ type: ACTIONS.CELL_CLOSED });
