import { keepAnswer } from '@/core/server/keepAnswer';
import { serverData, serverDataStore } from '@/core/server/serverData';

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
  /** The key under which its author's device has sent it. Only the author is told. */
  key?: string;
};

/** A conversation: with a person, or the channel of a team or program. */
export type MessageStream = {
  /** Missing until somebody has opened the conversation with this person. */
  id?: number;
  teamId?: number;
  /** The other person, in a conversation of two. */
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

export type OfSession = { programWorkoutId: number; teamId: number };

const api = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    /** All conversations of the person, but for the comments on sessions. */
    streams: query<StreamsReply, void>({
      query: () => ({ path: 'v5/messaging/streams' }),
      providesTags: ['Streams'],
      onQueryStarted: keepAnswer('streams'),
    }),
    /** The conversation with a person. */
    directStream: query<MessageStream, number>({
      query: (userId) => ({ path: `v5/messaging/streams/athletes/${userId}` }),
      onQueryStarted: keepAnswer('directStream'),
    }),
    /** The comments on a session. */
    sessionStream: query<MessageStream, OfSession>({
      query: ({ programWorkoutId, teamId }) => ({
        path: `v5/messaging/streams/programWorkouts/${programWorkoutId}/${teamId}`,
      }),
      onQueryStarted: keepAnswer('sessionStream'),
    }),
    reactions: query<ReactionRecord[], void>({
      query: () => ({ path: 'v5/messaging/reactions' }),
      onQueryStarted: keepAnswer('reactions'),
    }),
  }),
});

export const { useStreamsQuery, useDirectStreamQuery, useSessionStreamQuery, useReactionsQuery } = api;
/** Loads the conversations again, also while no screen shows them. */
export const askForStreams = () =>
  serverDataStore.dispatch(
    api.endpoints.streams.initiate(undefined, { forceRefetch: true, subscribe: false }),
  );
/** Reads the list as far as it is loaded, and makes no call. */
export const useKnownStreams = api.endpoints.streams.useQueryState;
