import { Type } from '@fastify/type-provider-typebox';
import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime.js';
import type { FastifyRequest } from 'fastify';
import type { MessageReaction, StreamComment } from '@/messaging/api';
import type { Routes } from '../frame.ts';
import { describeComments } from '../rules/comments.ts';
import { now } from '../rules/dates.ts';
import { found } from '../rules/errors.ts';
import { Id } from '../rules/inputs.ts';
import { addReaction, deleteMessage, removeReaction } from '../rules/messages.ts';
import { describeMessage, Message, sendMessage } from '../rules/sendMessage.ts';
import { streamFor, streamOfTeam } from '../rules/streams.ts';

dayjs.extend(relativeTime);

/** A message as older versions of the app know it. */
type FeedItem = {
  feed_item_id: number;
  feed_id: number;
  parent_feed_item_id: number | null;
  content: string;
  isAuthor: boolean;
  timestamp: number;
  time_since_post: string;
  profile_image: string;
  created_by: string;
  name: string;
  type: 0 | 1;
  photo_url: string;
  thumbnailUrl: string;
  replies: FeedItem[];
  reactions: MessageReaction[];
};

function toFeedItem(message: StreamComment, feed_id: number, parentId: number | null = null): FeedItem {
  const { id, timestamp, authorName, authorLogo, imageUrl, thumbnailUrl } = message;
  return {
    feed_item_id: id,
    feed_id,
    parent_feed_item_id: parentId,
    content: message.content,
    isAuthor: message.isAuthor,
    timestamp,
    time_since_post: dayjs.unix(timestamp).from(dayjs.unix(now()), true),
    profile_image: authorLogo ?? '',
    created_by: authorName,
    name: authorName,
    type: imageUrl ? 1 : 0,
    photo_url: imageUrl ?? '',
    thumbnailUrl: thumbnailUrl ?? '',
    replies: message.replies.map((reply) => toFeedItem(reply, feed_id, id)),
    reactions: message.reactions,
  };
}

const LIKE = 1;

/** Streams and messages under the names that older versions of the app call them by: feeds and their items. */
export const olderFeedRoutes: Routes = (app, context) => {
  const { db } = context;

  /** The stream of a team or program that the caller may read and write in. */
  function feedOfTeam(request: FastifyRequest, teamId: number) {
    const team = found(
      db.get<{ id: number }>`SELECT id FROM team WHERE id = ${teamId} AND type IN (0, 2, 5)`,
    );
    return streamFor(db, request.user, streamOfTeam(db, team.id));
  }

  function itemFor(request: FastifyRequest, id: number) {
    const { stream_id, parent_id } = found(
      db.get<{ stream_id: number; parent_id: number | null }>`
        SELECT stream_id, parent_id FROM comment WHERE id = ${id}`,
    );
    const stream = streamFor(db, request.user, stream_id);
    return toFeedItem(describeMessage(db, request, id), stream.id, parent_id);
  }

  // Messages

  const NewItem = Type.Object({
    ...Message.properties,
    parent_feed_item_id: Type.Optional(Type.Union([Id, Type.Null()])),
  });
  function create(request: FastifyRequest, feedId: number, body: Type.Static<typeof NewItem>) {
    const parentId = body.parent_feed_item_id ?? null;
    return toFeedItem(sendMessage(db, request, feedId, body, parentId), feedId, parentId);
  }

  const Feed = Type.Object({ feedId: Id });
  app.post(
    '/1.0/athlete/feed/:feedId',
    { schema: { params: Feed, body: NewItem } },
    (request): FeedItem => create(request, request.params.feedId, request.body),
  );

  const Team = Type.Object({ teamId: Id });
  app.post(
    '/1.0/athlete/feed/createWithTeamId/:teamId',
    { schema: { params: Team, body: NewItem } },
    (request): FeedItem => create(request, feedOfTeam(request, request.params.teamId).id, request.body),
  );

  const Page = Type.Object({
    page: Type.Optional(Type.Integer({ minimum: 1, maximum: 100_000 })),
    perPage: Type.Optional(Type.Integer({ minimum: 1, maximum: 100 })),
  });
  app.get(
    '/1.0/athlete/feed/team/:teamId',
    { schema: { params: Team, querystring: Page } },
    (request): FeedItem[] => {
      const { page = 1, perPage = 10 } = request.query;
      const stream = feedOfTeam(request, request.params.teamId);
      const ids = db.all<{ id: number }>`
        SELECT id FROM comment WHERE stream_id = ${stream.id} AND parent_id IS NULL
        ORDER BY id DESC LIMIT ${perPage} OFFSET ${(page - 1) * perPage}`.map(({ id }) => id);
      const messages = describeComments(db, request, ids);
      return ids.flatMap((id) => {
        const message = messages.get(id);
        return message ? [toFeedItem(message, stream.id)] : [];
      });
    },
  );

  const Block = Type.Object({ teamId: Id, swsId: Id });
  app.get(
    '/1.0/athlete/feed/team/:teamId/swsId/:swsId',
    { schema: { params: Block } },
    (request): FeedItem => {
      const { teamId, swsId } = request.params;
      const newest = found(
        db.get<{ id: number }>`
          SELECT comment.id FROM saved_workout_set AS block
          JOIN session ON session.id = block.saved_workout_id
          JOIN session_heading USING (program_workout_id)
          JOIN stream USING (program_workout_id)
          JOIN comment ON stream_id = stream.id AND parent_id IS NULL
          WHERE block.id = ${swsId} AND ${teamId} IN (session.team_id, heading_id)
          ORDER BY comment.id DESC`,
      );
      return itemFor(request, newest.id);
    },
  );

  app.get(
    '/1.0/athlete/feed/feedCard/:id',
    { schema: { params: Type.Object({ id: Id }) } },
    (request): FeedItem => itemFor(request, request.params.id),
  );

  const Item = Type.Object({ feedId: Id, itemId: Id });
  app.delete('/1.0/athlete/feed/:feedId/feedItem/:itemId', { schema: { params: Item } }, ({ user, params }) =>
    deleteMessage(context, user, streamFor(db, user, params.feedId), params.itemId),
  );

  // Likes

  app.post(
    '/1.0/athlete/feed/:feedId/feedItem/:itemId/like',
    { schema: { params: Item } },
    ({ user, params }) => addReaction(db, user, streamFor(db, user, params.feedId), params.itemId, LIKE),
  );

  app.post(
    '/1.0/athlete/feed/:feedId/feedItem/:itemId/unlike',
    { schema: { params: Item } },
    ({ user, params }) => {
      const stream = streamFor(db, user, params.feedId);
      const placed = db.get<{ id: number }>`
        SELECT id FROM reaction
        WHERE comment_id = ${params.itemId} AND stream_id = ${stream.id} AND user_id = ${user.id}
          AND reactionId = ${LIKE}`;
      if (placed) removeReaction(db, user, placed.id);
    },
  );
};
