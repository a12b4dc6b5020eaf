/** The set value being edited and where it stands in its session; empty while none is. */
export type LoggingInputTree = Record<string, unknown>;

const nothingEdited: LoggingInputTree = {};

export function loggingInputTree(state = nothingEdited): LoggingInputTree {
  return state;
}
