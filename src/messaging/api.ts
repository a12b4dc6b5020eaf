import { ask } from '@/core/ask';

export type ReactionRecord = {
  reactionId: number;
  emoji: string;
  lightImageURL?: string;
  darkImageURL?: string;
};

export type MessageReaction = { id: number; reactionId: number; authorId: number; authorName: string };

/** A message of a stream. Attachments ride in its text; `timestamp` is epoch seconds. */
export type StreamComment = {
  id: number;
  content: string;
  isAuthor: boolean;
  timestamp: number;
  authorLogo: string | null;
  authorName: string;
  /** An uploaded photo or video. */
  imageUrl?: string | null;
  thumbnailUrl?: string | null;
  /** One level deep; the newest last. */
  replies: StreamComment[];
  reactions: MessageReaction[];
};

/** A conversation: with a person, or the channel of a team or program. */
export type MessageStream = {
  /** Missing until somebody has opened the conversation with this person. */
  id?: number;
  teamId?: number;
  /** The other one of two. */
  userId?: number;
  title: string;
  logo: string;
  /** The newest message or reaction; epoch seconds. */
  lastActivity?: { timestamp: number; content: string };
  lastViewed?: number;
  /** Whether the caller may delete everybody's messages. */
  isOwner?: boolean;
  metadata?: { nameLast: string };
};

export type StreamsReply = Record<'coaches' | 'athletes' | 'teams' | 'programs', MessageStream[]>;

export const loadAllReactions = () => ask<ReactionRecord[]>('v5/messaging/reactions');
