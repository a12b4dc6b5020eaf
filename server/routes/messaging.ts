import { Type } from '@fastify/type-provider-typebox';
import type { MessageStream, ReactionRecord, StreamComment, StreamsReply } from '@/messaging/api';
import { REACTIONS } from '../content/reactions.ts';
import type { Routes } from '../frame.ts';
import { describeComments } from '../rules/comments.ts';
import { found, notFound } from '../rules/errors.ts';
import { Id } from '../rules/inputs.ts';
import { addReaction, deleteMessage, markViewed, removeReaction } from '../rules/messages.ts';
import { nameOf } from '../rules/names.ts';
import { fileAddress, thumbnailAddress } from '../rules/pictures.ts';
import { describeMessage, Message, sendMessage } from '../rules/sendMessage.ts';
import { listStreams } from '../rules/streamList.ts';
import {
  mayCommentIn,
  ownsStream,
  streamFor,
  streamOfSession,
  streamOfTeam,
  streamWith,
} from '../rules/streams.ts';
import type { TeamRow, UserRow } from '../tables.ts';

const PAGE = 50;

export const messagingRoutes: Routes = (app, context) => {
  const { db } = context;

  app.get('/v5/messaging/reactions', (request): ReactionRecord[] =>
    REACTIONS.map(({ picture, ...reaction }) => ({
      ...reaction,
      ...(picture && {
        lightImageURL: fileAddress(request, `${picture}-light.png`),
        darkImageURL: fileAddress(request, `${picture}-dark.png`),
      }),
    })),
  );

  // Streams

  app.get('/v5/messaging/streams', (request): StreamsReply => {
    // A channel is there from the first look on: its members may begin to talk.
    const streams = listStreams(db, request);
    for (const channel of [...streams.teams, ...streams.programs]) {
      channel.id ??= streamOfTeam(db, channel.teamId ?? 0);
    }
    return streams;
  });

  const OfSession = Type.Object({ programWorkoutId: Id, teamId: Id });
  app.get(
    '/v5/messaging/streams/programWorkouts/:programWorkoutId/:teamId',
    { schema: { params: OfSession } },
    (request): MessageStream => {
      const { programWorkoutId, teamId } = request.params;
      const session = found(
        db.get<
          TeamRow & { heading_id: number; workoutTitle: string; heading: string; headingLogo: string | null }
        >`
          SELECT calendar.*, heading_id, workout.title AS workoutTitle, heading.title AS heading, heading.logo AS headingLogo
          FROM program_workout
          JOIN workout ON workout.id = workout_id
          LEFT JOIN placement ON placement.id = placement_id
          JOIN team AS calendar ON calendar.id = coalesce(program_workout.team_id, placement.team_id, deleted_from)
          JOIN session_heading ON program_workout_id = program_workout.id
          JOIN team AS heading ON heading.id = heading_id
          WHERE program_workout.id = ${programWorkoutId}`,
      );
      // The app knows a session by the calendar that heads it, or by the one on which it stands.
      if (![session.id, session.heading_id].includes(teamId)) throw notFound();
      if (!mayCommentIn(db, request.user.id, session)) throw notFound();
      const stream = streamFor(db, request.user, streamOfSession(db, programWorkoutId));
      return {
        id: stream.id,
        teamId: session.id,
        title: session.workoutTitle || session.heading,
        logo: thumbnailAddress(request, session.headingLogo),
        isOwner: ownsStream(db, request.user, stream),
      };
    },
  );

  app.get(
    '/v5/messaging/streams/athletes/:userId',
    { schema: { params: Type.Object({ userId: Id }) } },
    (request): MessageStream => {
      const { userId } = request.params;
      const id = streamWith(db, request.user, userId);
      const other = found(db.get<UserRow>`SELECT * FROM user WHERE id = ${userId}`);
      return {
        id,
        teamId: streamFor(db, request.user, id).calendar_id,
        userId,
        title: nameOf(other),
        logo: thumbnailAddress(request, other.image),
        metadata: { nameLast: other.name_last },
      };
    },
  );

  // Messages

  const InStream = Type.Object({ streamId: Id });
  const Before = Type.Object({ lastCommentId: Type.Optional(Id) });
  app.get(
    '/v5/messaging/streams/:streamId/comments',
    { schema: { params: InStream, querystring: Before } },
    (request): StreamComment[] => {
      const { params, query, user } = request;
      const stream = streamFor(db, user, params.streamId);
      const ids = db.all<{ id: number }>`
          SELECT id FROM comment
          WHERE stream_id = ${stream.id} AND parent_id IS NULL AND id < ${query.lastCommentId ?? 2 ** 32}
          ORDER BY id DESC LIMIT ${PAGE}`.map(({ id }) => id);
      if (!query.lastCommentId) markViewed(db, user.id, stream.id);
      const comments = describeComments(db, request, ids);
      return ids.flatMap((id) => comments.get(id) ?? []);
    },
  );

  app.post(
    '/v5/messaging/streams/:streamId/comments',
    { schema: { params: InStream, body: Message } },
    (request): StreamComment => sendMessage(db, request, request.params.streamId, request.body, null),
  );

  const OfParent = Type.Object({ streamId: Id, parentId: Id });
  app.post(
    '/v5/messaging/streams/:streamId/comments/:parentId/replies',
    { schema: { params: OfParent, body: Message } },
    (request): StreamComment =>
      sendMessage(db, request, request.params.streamId, request.body, request.params.parentId),
  );

  const OneMessage = Type.Object({ streamId: Id, commentId: Id });
  app.delete(
    '/v5/messaging/streams/:streamId/comments/:commentId',
    { schema: { params: OneMessage } },
    ({ user, params }) =>
      deleteMessage(context, user, streamFor(db, user, params.streamId), params.commentId),
  );

  // Reactions

  const Reaction = Type.Object({ reactionId: Type.Integer({ minimum: 1, maximum: REACTIONS.length }) });
  app.put(
    '/v5/messaging/streams/:streamId/comments/:commentId/reactions',
    { schema: { params: OneMessage, body: Reaction } },
    (request): StreamComment => {
      const { user, params, body } = request;
      addReaction(db, user, streamFor(db, user, params.streamId), params.commentId, body.reactionId);
      return describeMessage(db, request, params.commentId);
    },
  );

  const Placed = Type.Object({ streamId: Id, commentId: Id, savedReactionId: Id });
  app.delete(
    '/v5/messaging/streams/:streamId/comments/:commentId/reactions/:savedReactionId',
    { schema: { params: Placed } },
    (request): StreamComment => {
      const { user, params } = request;
      const stream = streamFor(db, user, params.streamId);
      if (!db.get`SELECT 1 FROM comment WHERE id = ${params.commentId} AND stream_id = ${stream.id}`)
        throw notFound();
      removeReaction(db, user, params.savedReactionId);
      return describeMessage(db, request, params.commentId);
    },
  );
};
