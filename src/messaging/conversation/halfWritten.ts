export const ACTIONS = {
  WRITTEN: 'half-message-written',
  /** What was set aside when its writer signed out. */
  TAKEN_IN: 'half-messages-taken-in',
} as const;

/** The texts of messages that are not sent yet, by `messageKey`. */
export type HalfWritten = Record<string, string>;

export type HalfWrittenAction =
  | { type: typeof ACTIONS.WRITTEN; key: string; text: string }
  | { type: typeof ACTIONS.TAKEN_IN; texts: HalfWritten };

const none: HalfWritten = {};

export function halfWritten(state = none, action: HalfWrittenAction): HalfWritten {
  switch (action.type) {
    case ACTIONS.WRITTEN: {
      const { [action.key]: _, ...others } = state;
      return action.text ? { ...others, [action.key]: action.text } : others;
    }
    case ACTIONS.TAKEN_IN:
      return { ...action.texts, ...state };
    default:
      return state;
  }
}

/** Names the message that somebody is writing in a conversation. One that sends a session along is kept beside the other. */
export const messageKey = (userId: number | undefined, streamId: number, sessionId?: number) =>
  `message of ${userId} in ${streamId} ${sessionId ?? ''}`;

export const writeMessage = (key: string, text: string) => ({ type: ACTIONS.WRITTEN, key, text });
