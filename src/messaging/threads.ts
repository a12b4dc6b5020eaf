/** Message streams as read so far; pages and pending messages hold message ids by stream. */
export type ThreadsState = {
  threadLookup: Record<number, unknown>;
  threadPages: Record<number, (number[] | null)[]>;
  pendingMessages: Record<number, number[]>;
};

const initial: ThreadsState = { threadLookup: {}, threadPages: {}, pendingMessages: {} };

export const threads = (state = initial): ThreadsState => state;
