import { Type } from '@fastify/type-provider-typebox';
import type { Routes } from '../frame.ts';
import { now } from '../rules/dates.ts';
import { Line, Text } from '../rules/inputs.ts';

const EVENTS_A_MINUTE = 600;

/** Older events are deleted: the newest ones tell what the app is doing. */
const KEPT_EVENTS = 10_000;

/** What people and their apps tell the makers. */
export const reportRoutes: Routes = (app, { db }) => {
  app.post('/2.0/feedback', { schema: { body: Type.Object({ body: Text }) } }, ({ user, body }) => {
    db.insert('feedback', { user_id: user.id, created_at: now(), body: body.body });
    return { status: 200 };
  });

  let minute = 0;
  const eventsOf = new Map<string, number>();
  const Event = Type.Object({ key: Line, value: Type.Optional(Type.Record(Type.String(), Type.Unknown())) });
  app.post(
    '/v5/telemetry/track',
    { config: { access: 'open' }, bodyLimit: 20_000, schema: { body: Event } },
    ({ visitor, ip, body }) => {
      if (minute !== Math.floor(now() / 60)) {
        minute = Math.floor(now() / 60);
        eventsOf.clear();
        db.run`
          DELETE FROM usage_event
          WHERE id <= (SELECT id FROM usage_event ORDER BY id DESC LIMIT 1 OFFSET ${KEPT_EVENTS})`;
      }
      const count = (eventsOf.get(ip) ?? 0) + 1;
      eventsOf.set(ip, count);
      // The sender cannot do anything about it, so it is not told.
      if (count > EVENTS_A_MINUTE) return;
      const value = JSON.stringify(body.value ?? {});
      db.insert('usage_event', { user_id: visitor?.id, created_at: now(), key: body.key, value });
    },
  );
};
