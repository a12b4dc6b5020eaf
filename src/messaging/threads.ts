export const ACTIONS = { RESET_ALL: 'RESET_ALL' } as const;

type Action = { type: typeof ACTIONS.RESET_ALL };

/** Message streams as read so far; pages and pending messages hold message ids by stream. */
export type ThreadsState = {
  threadLookup: Record<number, unknown>;
  threadPages: Record<number, (number[] | null)[]>;
  pendingMessages: Record<number, number[]>;
};

const initial: ThreadsState = { threadLookup: {}, threadPages: {}, pendingMessages: {} };

export function threads(state = initial, action: Action): ThreadsState {
  // A message on its way outlives the log-out that overtakes it.
  return action.type === ACTIONS.RESET_ALL ? { ...initial, pendingMessages: state.pendingMessages } : state;
}
