import { createContext } from 'react';
import type { MessageReaction, StreamComment } from '../api';
import type { Reactions } from '../reactions/useReactions';
import type { Place } from './conversation';

export type ReactionTarget = {
  place: Place;
  reactions: MessageReaction[];
  /** Where it was touched, in points from the top of the window. */
  top: number;
};

export type Conversation = {
  streamId: number;
  /** May delete what others have written. */
  isOwner: boolean;
  reactions: Reactions;
  /** Offers the reactions for a message. */
  react: (target: ReactionTarget) => void;
  /** Begins an answer to a message. In a conversation of two there are none. */
  answer?: (message: StreamComment) => void;
  /** The message whose thread lies in front of all others. */
  openId?: number;
};

/** What the messages of one conversation have in common. */
export const ConversationContext = createContext<Conversation>({
  streamId: 0,
  isOwner: false,
  reactions: { supported: [], idOf: (id) => id, find: () => undefined },
  react: () => {},
});
