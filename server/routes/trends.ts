import { Type } from '@fastify/type-provider-typebox';
import type { ShortTermTrends } from '@/analytics/api';
import type { Routes } from '../frame.ts';
import { personFor } from '../rules/access.ts';
import { addDays, dayIn } from '../rules/dates.ts';
import { Day, Id } from '../rules/inputs.ts';
import { READINESS_KEYS, type ReadinessKey, scoredSessions, summaryOf, trendOf } from '../rules/readiness.ts';

const byKey = <Value>(describe: (key: ReadinessKey) => Value) =>
  Object.fromEntries(READINESS_KEYS.map((key) => [key, describe(key)])) as Record<ReadinessKey, Value>;

/** How ready an athlete was, from session to session. */
export const trendRoutes: Routes = (app, { db }) => {
  const Period = Type.Object({
    startDate: Type.Optional(Day),
    endDate: Type.Optional(Day),
    userId: Type.Optional(Id),
  });

  app.get(
    '/v5/monitoring/trends/shortTerm',
    { schema: { querystring: Period } },
    ({ user, query }): ShortTermTrends => {
      const athlete = personFor(db, user, query.userId);
      const endDate = query.endDate ?? dayIn(user.time_zone);
      const startDate = query.startDate ?? addDays(endDate, -30);
      // Averages rest on all earlier scores; the period limits only what is listed.
      const sessions = scoredSessions(db, athlete.id, endDate);
      const trends = byKey((key) => trendOf(sessions, key));
      const reply = {
        startDate,
        endDate,
        summary: byKey((key) => summaryOf(trends[key])),
        records: sessions.flatMap((session, index) =>
          session.day < startDate
            ? []
            : {
                date: session.day,
                savedWorkoutId: session.id,
                sessionReflection: session.notes,
                intensity: { value: session.rpe },
                ...byKey((key) => trends[key][index]),
              },
        ),
      };
      return reply;
    },
  );
};
