import type { FastifyRequest } from 'fastify';
import type { NotificationCountsReply, NotificationItem } from '@/notifications/api';
import { featuresOf } from '../content/features.ts';
import type { Database } from '../database.ts';
import type { Context } from '../frame.ts';
import type { NotificationRow, UserRow } from '../tables.ts';
import { personFor } from './access.ts';
import { found } from './errors.ts';
import { thumbnailAddress } from './pictures.ts';

// By `notificationEventEnum`.
const DIRECT_MESSAGES = [4, 7, 9];
const TEAM_MESSAGES = [3, 5, 6, 8];
const MESSAGES = [...DIRECT_MESSAGES, ...TEAM_MESSAGES];
const REMINDER = 20;

/** So many notifications of messages are listed, and as many of all else. Older ones are in no list, and count as viewed. */
const LONGEST_LIST = 200;

const listed = <Row>(db: Database, userId: number) =>
  db.all<Row>`
    SELECT * FROM (
      SELECT * FROM notification
      WHERE user_id = ${userId} AND notificationEventEnum IN (SELECT value FROM json_each(${MESSAGES}))
      ORDER BY id DESC LIMIT ${LONGEST_LIST}
    )
    UNION ALL
    SELECT * FROM (
      SELECT * FROM notification
      WHERE user_id = ${userId} AND notificationEventEnum NOT IN (SELECT value FROM json_each(${MESSAGES}))
      ORDER BY id DESC LIMIT ${LONGEST_LIST}
    )
    ORDER BY id DESC`;

/**
 * Every message makes a notification for each member, so those that are too old for the lists are deleted. All others have
 * to stay: their `cause` keeps the next save of a session from telling of the same notes again.
 */
export const deleteOldNotifications = ({ db }: Pick<Context, 'db'>) =>
  db.run`
    DELETE FROM notification WHERE id IN (
      SELECT id FROM (
        SELECT id, cause, row_number() OVER (
          PARTITION BY user_id, notificationEventEnum IN (SELECT value FROM json_each(${MESSAGES})) ORDER BY id DESC
        ) AS place
        FROM notification
      )
      WHERE place > ${LONGEST_LIST} AND cause LIKE 'comment %'
    )`;

export function listNotifications(db: Database, request: FastifyRequest): NotificationItem[] {
  const rows = listed<NotificationRow>(db, request.user.id);
  const actors = new Map(
    db.all<{ id: number; image: string | null }>`
        SELECT id, image FROM user WHERE id IN (SELECT value FROM json_each(${rows.map((row) => row.actor_id)}))`.map(
      ({ id, image }) => [id, image],
    ),
  );
  return rows.map((row) => ({
    id: row.id,
    timestampRead: row.timestampRead,
    timestampViewed: row.timestampViewed,
    notificationEvent: {
      notificationEventEnum: row.notificationEventEnum,
      timestampCreated: row.timestampCreated,
      title: row.title,
      body: row.body,
      referenceId: row.referenceId,
      actor: { imageProfile: thumbnailAddress(request, actors.get(row.actor_id)) },
      metadata: JSON.parse(row.metadata),
    },
  }));
}

export function countNotViewed(db: Database, user: UserRow): NotificationCountsReply {
  const types = listed<NotificationRow>(db, user.id)
    .filter(({ timestampViewed }) => timestampViewed === null)
    .map(({ notificationEventEnum }) => notificationEventEnum);
  const countOf = (wanted: number[]) => types.filter((type) => wanted.includes(type)).length;
  const countDirectNotViewed = countOf(DIRECT_MESSAGES);
  const countTeamNotViewed = countOf(TEAM_MESSAGES);
  // Without the chat its messages stand among the notifications.
  if (!featuresOf(db, user).mobile_messaging_v1) {
    return { countNotificationNotViewed: types.length, countMessagingNotViewed: 0 };
  }
  const messages = countDirectNotViewed + countTeamNotViewed;
  return {
    countNotificationNotViewed: types.length - messages,
    countMessagingNotViewed: messages,
    messaging: { countDirectNotViewed, countTeamNotViewed },
  };
}

type Metadata = {
  savedWorkoutId?: number;
  programWorkoutId?: number;
  workoutId?: number;
  athleteId?: number;
};

/** The day on which the session stands now that a notification is about; 404 when it is gone or out of reach. */
export function dayOfNotification(db: Database, user: UserRow, notification: NotificationRow) {
  const { savedWorkoutId, programWorkoutId, workoutId, athleteId } = JSON.parse(
    notification.metadata,
  ) as Metadata;
  const savedId =
    savedWorkoutId ?? (notification.notificationEventEnum === REMINDER ? notification.referenceId : null);
  if (savedId) {
    const session = found(
      db.get<{
        user_id: number;
        day: string;
      }>`SELECT user_id, day FROM calendar_session WHERE id = ${savedId}`,
    );
    personFor(db, user, session.user_id);
    return session.day;
  }
  const { id: athlete } = personFor(db, user, athleteId);
  const planned = found(
    db.get<{ id: number }>`
      SELECT id FROM program_workout WHERE id = ${programWorkoutId ?? null} OR workout_id = ${workoutId ?? null}
      ORDER BY id`,
  );
  const session =
    db.get<{ day: string }>`
      SELECT day FROM calendar_session WHERE user_id = ${athlete} AND program_workout_id = ${planned.id}` ??
    db.get<{ day: string }>`
      SELECT date AS day FROM planned_session WHERE athlete_id = ${athlete} AND program_workout_id = ${planned.id}`;
  return found(session).day;
}
