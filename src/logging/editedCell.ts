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
  /** What was entered is already in the record. That may have something newer by now, so it is not written again. */
  isKept?: boolean;
  /** The next key starts a new number. */
  isFresh: boolean;
  /** Null while nothing says that the set was made or missed. */
  made: boolean | null;
  /** Something was entered of the set, here or in its other cell: not only looked at. */
  isTouched?: boolean;
  /** Whether a score was done as prescribed. Null until somebody switches it: what the record says counts. */
  rx: boolean | null;
  metric: boolean;
  /** The value before the unit was switched: switching back shows it again, free of rounding. */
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

/** Closes the keypad and drops what was typed. To keep it, call `saveValue`. */
export const closeCell = () => ({ type: ACTIONS.CELL_CLOSED });
