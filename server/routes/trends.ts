/*
 * Serves an athlete's readiness scores as two lists, one record per session with a summary, or one
 * record per day with balances. Both routes settle athlete and period first, load the scored
 * sessions up to the end day, and compute one series per readiness key. Those series run parallel
 * to the sessions, so an index into one is valid in the others.
 */
import { Type } from '@fastify/type-provider-typebox';
import type { LongTermTrends, ReadinessKey, ShortTermTrends } from '@/analytics/api';
import type { Routes } from '../frame.ts';
import { personFor } from '../rules/access.ts';
import { addDays, dayIn } from '../rules/dates.ts';
import { Day, Id } from '../rules/inputs.ts';
import { balanceOf, READINESS_KEYS, scoredSessions, summaryOf, trendOf } from '../rules/readiness.ts';
import type { UserRow } from '../tables.ts';

const byKey = <Value>(describe: (key: ReadinessKey) => Value) =>
  Object.fromEntries(READINESS_KEYS.map((key) => [key, describe(key)])) as Record<ReadinessKey, Value>;

/** How ready an athlete was, from session to session. */
export const trendRoutes: Routes = (app, { db }) => {
  const Period = Type.Object({
    startDate: Type.Optional(Day),
    endDate: Type.Optional(Day),
    userId: Type.Optional(Id),
  });

  // Without dates the period ends on the day in the time zone of the user who asks, not the
  // athlete's, and starts 30 days before its end.
  function periodFor(user: UserRow, { userId, startDate, endDate }: Type.Static<typeof Period>) {
    const end = endDate ?? dayIn(user.time_zone);
    return { athlete: personFor(db, user, userId), startDate: startDate ?? addDays(end, -30), endDate: end };
  }

  app.get(
    '/v5/monitoring/trends/shortTerm',
    { schema: { querystring: Period } },
    ({ user, query }): ShortTermTrends => {
      const { athlete, startDate, endDate } = periodFor(user, query);
      // Averages rest on all earlier scores; the period limits only what is listed.
      const sessions = scoredSessions(db, athlete.id, endDate);
      // Computed before anything is left out: records look up their values by session index, so
      // filtering the sessions first would pair them with the wrong scores.
      const trends = byKey((key) => trendOf(sessions, key));
      return {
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
    },
  );

  app.get(
    '/v5/monitoring/trends/longTerm',
    { schema: { querystring: Period } },
    ({ user, query }): LongTermTrends => {
      const { athlete, startDate, endDate } = periodFor(user, query);
      const sessions = scoredSessions(db, athlete.id, endDate);
      const balances = byKey((key) => balanceOf(sessions, key));
      const trends = byKey((key) => trendOf(sessions, key));
      // Groups indexes rather than sessions, since the series are looked up by index. The map
      // keeps the order in which days first occur.
      const days = Map.groupBy(sessions.keys(), (index) => sessions[index].day);
      // A day takes the id of its last session but, for each key, the last value that is defined,
      // so a partly answered later session does not hide an earlier score. A trend start in any
      // session of the day marks the whole day.
      return {
        startDate,
        endDate,
        records: [...days]
          .filter(([day]) => day >= startDate)
          .map(([date, onDay]) => ({
            date,
            savedWorkoutId: sessions[onDay[onDay.length - 1]].id,
            ...byKey((key) => ({
              value: onDay.map((index) => balances[key][index]).findLast((value) => value !== undefined),
              isTrendStart: onDay.some((index) => trends[key][index].isTrendStart),
            })),
          })),
      };
    },
  );
};
