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

export const loadAllReactions = () => ask<ReactionRecord[]>('v5/messaging/reactions');
