/**
 * Holds the state of the value being typed on a keypad, apart from the training records. A reset
 * replaces the whole state, single and bulk changes are merged into it, and a clear empties it. No
 * case alters the old state in place.
 */
export const ACTIONS = {
  LOGGING_INPUT_RESET: 'logging-input-reset',
  LOGGING_CHANGE_SINGLE_VALUE: 'logging-change-single-value',
  LOGGING_INPUT_BULK_CHANGE: 'logging-input-bulk-change',
  LOGGING_INPUT_CLEAR: 'logging-input-clear',
} as const;

/** The one value that is being typed on a keypad; empty while there is none. */
export type LoggingInputTree = {
  newValue?: string | number;
  pristine?: boolean;
  made?: boolean | null;
  rx?: boolean;
  metric?: boolean;
  minutes?: number;
  seconds?: number;
  fraction?: number;
  isTimeInput?: boolean;
};

type Action =
  | { type: typeof ACTIONS.LOGGING_INPUT_RESET; newState: LoggingInputTree }
  | { type: typeof ACTIONS.LOGGING_CHANGE_SINGLE_VALUE; key: keyof LoggingInputTree; value: unknown }
  | { type: typeof ACTIONS.LOGGING_INPUT_BULK_CHANGE; bulkChanges: LoggingInputTree }
  | { type: typeof ACTIONS.LOGGING_INPUT_CLEAR };

/**
 * Shared by the initial state and the clear action, so clearing an already empty state returns the
 * same object and selectors see no change.
 */
const nothingTyped: LoggingInputTree = {};

export function loggingInputTree(state = nothingTyped, action: Action): LoggingInputTree {
  switch (action.type) {
    case ACTIONS.LOGGING_INPUT_RESET:
      // Fields missing from the new state are dropped, so a mark or unit from the previous value
      // cannot linger; the bulk change below would keep them.
      return { ...action.newState };
    case ACTIONS.LOGGING_CHANGE_SINGLE_VALUE:
      return { ...state, [action.key]: action.value };
    case ACTIONS.LOGGING_INPUT_BULK_CHANGE:
      return { ...state, ...action.bulkChanges };
    case ACTIONS.LOGGING_INPUT_CLEAR:
      return nothingTyped;
    default:
      return state;
  }
}
