import { authenticatedFetch } from '@/core/client';

export type ReactionRecord = {
  reactionId: number;
  emoji: string;
  lightImageURL?: string;
  darkImageURL?: string;
};

export const loadAllReactions = () => authenticatedFetch<ReactionRecord[]>('v5/messaging/reactions');
