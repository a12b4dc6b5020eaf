/*
 * Answers the calls about a person's notifications, and one call that tells a coach which
 * calendars run low on sessions. Lists, counts, session days and low calendars come from the
 * rules, while the two calls that mark notifications write to the table right here. The list and
 * the counts read that same table, so a mark shows in the next answer.
 */
import { Type } from '@fastify/type-provider-typebox';
import type {
  LowProgrammingEntry,
  NotificationCountsReply,
  NotificationItem,
  NotificationSessionDateReply,
} from '@/notifications/api';
import type { Routes } from '../frame.ts';
import { now } from '../rules/dates.ts';
import { found } from '../rules/errors.ts';
import { Day, Id, IdList, idsOf } from '../rules/inputs.ts';
import { lowProgrammingOf } from '../rules/lowProgramming.ts';
import { countNotViewed, dayOfNotification, listNotifications } from '../rules/notificationList.ts';
import type { NotificationRow } from '../tables.ts';

export const notificationRoutes: Routes = (app, { db }) => {
  app.get('/v5/notifications', (request): NotificationItem[] => listNotifications(db, request));

  app.get('/v5/notifications/counts', ({ user }): NotificationCountsReply => countNotViewed(db, user));

  // The app sends the ids as one text, "5,8,13".
  const Listed = Type.Object({ notificationIds: IdList });
  app.put('/v5/notifications/viewed', { schema: { body: Listed } }, ({ user, body }) => {
    // Ids that belong to somebody else match no row and are passed over without an error. A row
    // that was viewed before keeps its first time.
    db.run`UPDATE notification SET timestampViewed = ${now()}
           WHERE user_id = ${user.id} AND timestampViewed IS NULL
             AND id IN (SELECT value FROM json_each(${idsOf(body.notificationIds)}))`;
  });
  app.put('/v5/notifications/read', { schema: { body: Listed } }, ({ user, body }) => {
    // Reading counts as viewing too: a row viewed at 100 and read at 160 keeps 100, one never
    // viewed gets 160 for both.
    db.run`UPDATE notification SET timestampRead = ${now()}, timestampViewed = coalesce(timestampViewed, ${now()})
           WHERE user_id = ${user.id} AND timestampRead IS NULL
             AND id IN (SELECT value FROM json_each(${idsOf(body.notificationIds)}))`;
  });

  app.get(
    '/v5/notifications/:id/sessionDate',
    { schema: { params: Type.Object({ id: Id }) } },
    ({ user, params }): NotificationSessionDateReply => {
      // Another person's notification is answered like one that does not exist, with 404.
      const notification = found(
        db.get<NotificationRow>`SELECT * FROM notification WHERE id = ${params.id} AND user_id = ${user.id}`,
      );
      return { sessionDate: dayOfNotification(db, user, notification) };
    },
  );

  app.get(
    '/v5/lowProgramming/teams',
    { schema: { querystring: Type.Object({ dateToday: Day }) } },
    (request): LowProgrammingEntry[] => lowProgrammingOf(db, request, request.query.dateToday),
  );
};
