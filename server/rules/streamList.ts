import type { FastifyRequest } from 'fastify';
import type { MessageStream, StreamsReply } from '@/messaging/api';
import type { Database } from '../database.ts';
import type { TeamRow, UserRow } from '../tables.ts';
import { previewOf, reactionPreview } from './messages.ts';
import { nameOf } from './names.ts';
import { thumbnailAddress } from './pictures.ts';

type Activity = {
  team_id: number;
  id: number;
  lastViewed: number | null;
  comment_id: number | null;
  reaction_id: number | null;
};

/** The streams of these calendars with what happened last, by calendar. */
function activityOf(db: Database, userId: number, teamIds: number[]) {
  const streams = db.all<Activity>`
    SELECT team_id, stream.id, lastViewed,
      (SELECT max(id) FROM comment WHERE stream_id = stream.id) AS comment_id,
      (SELECT max(id) FROM reaction WHERE stream_id = stream.id) AS reaction_id
    FROM stream LEFT JOIN stream_view ON stream_id = stream.id AND user_id = ${userId}
    WHERE team_id IN (SELECT value FROM json_each(${teamIds}))`;
  const idsOf = (name: 'comment_id' | 'reaction_id') => streams.flatMap((stream) => stream[name] ?? []);
  const comments = new Map(
    db.all<{ id: number; timestamp: number; content: string; imageUrl: string | null }>`
        SELECT id, timestamp, content, imageUrl FROM comment
        WHERE id IN (SELECT value FROM json_each(${idsOf('comment_id')}))`.map((row) => [
      row.id,
      { timestamp: row.timestamp, content: previewOf(row) },
    ]),
  );
  const reactions = new Map(
    db.all<{ id: number; timestamp: number; reactionId: number; name_first: string; name_last: string }>`
        SELECT reaction.id, timestamp, reactionId, name_first, name_last
        FROM reaction JOIN user ON user.id = user_id
        WHERE reaction.id IN (SELECT value FROM json_each(${idsOf('reaction_id')}))`.map((row) => [
      row.id,
      { timestamp: row.timestamp, content: reactionPreview(row.reactionId, nameOf(row)) },
    ]),
  );
  return new Map(
    streams.map(({ team_id, id, lastViewed, comment_id, reaction_id }) => {
      const comment = comments.get(comment_id ?? 0);
      const reaction = reactions.get(reaction_id ?? 0);
      const lastActivity = reaction && reaction.timestamp > (comment?.timestamp ?? 0) ? reaction : comment;
      return [team_id, { id, ...(lastActivity && { lastActivity }), ...(lastViewed && { lastViewed }) }];
    }),
  );
}

/** All that the caller can talk in but for the comments of sessions, also where nobody has said anything yet. */
export function listStreams(db: Database, request: FastifyRequest): StreamsReply {
  const { user } = request;
  const people = db.all<
    Pick<UserRow, 'id' | 'name_first' | 'name_last' | 'image'> & { isCoach: 0 | 1; team_id: number | null }
  >`
    WITH known (id, isCoach) AS (
      SELECT coach_id, 1 FROM coached_athlete WHERE athlete_id = ${user.id}
      UNION SELECT athlete_id, 0 FROM coached_athlete WHERE coach_id = ${user.id}
    )
    SELECT user.id, name_first, name_last, image, max(isCoach) AS isCoach,
      (SELECT min(team_id) FROM conversation
        WHERE (coach_id = user.id AND athlete_id = ${user.id}) OR (coach_id = ${user.id} AND athlete_id = user.id)
      ) AS team_id
    FROM known JOIN user USING (id)
    WHERE user.id <> ${user.id} AND disabled_at IS NULL
    GROUP BY user.id`;
  const channels = db.all<Pick<TeamRow, 'id' | 'type' | 'title' | 'logo'> & { isOwner: 0 | 1 }>`
    SELECT id, type, title, logo,
      owner_id = ${user.id} OR id IN (SELECT team_id FROM team_coach WHERE coach_id = ${user.id}) AS isOwner
    FROM team
    WHERE type IN (0, 2) AND (
      id IN (SELECT team_id FROM running_license WHERE user_id = ${user.id})
      OR id IN (SELECT team_id FROM team_coach WHERE coach_id = ${user.id})
    )`;
  const activity = activityOf(db, user.id, [
    ...people.flatMap(({ team_id }) => team_id ?? []),
    ...channels.map(({ id }) => id),
  ]);

  const persons = (isCoach: 0 | 1) =>
    people
      .filter((person) => person.isCoach === isCoach)
      .map(
        (person): MessageStream => ({
          ...activity.get(person.team_id ?? 0),
          teamId: person.team_id ?? undefined,
          userId: person.id,
          title: nameOf(person),
          logo: thumbnailAddress(request, person.image),
          metadata: { nameLast: person.name_last },
        }),
      );
  const channelsOf = (wanted: TeamRow['type']) =>
    channels
      .filter(({ type }) => type === wanted)
      .map(
        ({ id, title, logo, isOwner }): MessageStream => ({
          ...activity.get(id),
          teamId: id,
          title,
          logo: thumbnailAddress(request, logo),
          isOwner: Boolean(isOwner),
        }),
      );
  return { coaches: persons(1), athletes: persons(0), teams: channelsOf(0), programs: channelsOf(2) };
}
