import type { Call, Failure } from '@/core/server/ask';

export const ACTIONS = {
  POSTED: 'outbox-posted',
  SENT: 'outbox-sent',
  REFUSED: 'outbox-refused',
  SEND_AGAIN: 'outbox-send-again',
  REMOVED: 'outbox-removed',
  TAKEN_IN: 'outbox-taken-in',
} as const;

/** Something that a person made and the server does not have yet. */
export type Posted = {
  /** Made with the tap. The server knows by it that a call is a repeat, however late it comes. */
  key: string;
  /** What goes out in the order in which it was written, such as the messages of one conversation. */
  line: string;
  /** What the person is told was not sent when the server refuses it: "Message". */
  name: string;
  call: Call;
  order: number;
  /** The stored session that it belongs to, if any: its card shows what was said last. */
  sessionId?: number;
  /** No text but a choice: no screen shows it while it waits, and a refusal ends it. */
  isChoice?: true;
  /** Why the server will never take it. It stays until its author sends it again or removes it. */
  refusal?: Failure;
};

/** By key. */
export type Outbox = Record<string, Posted>;

type Action =
  | { type: typeof ACTIONS.POSTED; posted: Omit<Posted, 'order'> }
  | { type: typeof ACTIONS.SENT | typeof ACTIONS.SEND_AGAIN | typeof ACTIONS.REMOVED; key: string }
  | { type: typeof ACTIONS.REFUSED; key: string; refusal: Failure }
  | { type: typeof ACTIONS.TAKEN_IN; entries: Outbox };

const nextOrder = (entries: Outbox) => 1 + Math.max(0, ...Object.values(entries).map(({ order }) => order));

const without = (entries: Outbox, key: string) => {
  const { [key]: _, ...others } = entries;
  return others;
};

export function outbox(entries: Outbox = {}, action: Action): Outbox {
  switch (action.type) {
    case ACTIONS.POSTED:
      return { ...entries, [action.posted.key]: { ...action.posted, order: nextOrder(entries) } };
    case ACTIONS.SENT:
    case ACTIONS.REMOVED:
      return without(entries, action.key);
    case ACTIONS.REFUSED: {
      const refused = entries[action.key];
      return refused ? { ...entries, [action.key]: { ...refused, refusal: action.refusal } } : entries;
    }
    case ACTIONS.SEND_AGAIN: {
      const posted = entries[action.key];
      if (!posted?.refusal) return entries;
      const { refusal, ...again } = posted;
      // It goes to the end of its line: what was written since may be on its way already.
      return { ...entries, [action.key]: { ...again, order: nextOrder(entries) } };
    }
    case ACTIONS.TAKEN_IN:
      return { ...action.entries, ...entries };
    default:
      return entries;
  }
}

/** In the order in which they were written. */
export const waitingIn = (entries: Outbox, line: string) =>
  Object.values(entries)
    .filter((posted) => posted.line === line)
    .sort((one, other) => one.order - other.order);
