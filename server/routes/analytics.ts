import { Type } from '@fastify/type-provider-typebox';
import type { AthleteGraph, AthleteGraphs, AthleteSummary, SessionLiftPersonalRecord } from '@/analytics/api';
import type { Routes } from '../frame.ts';
import { ownOnly, personFor } from '../rules/access.ts';
import { dayIn, isDay } from '../rules/dates.ts';
import { found } from '../rules/errors.ts';
import { Id, Line } from '../rules/inputs.ts';
import { recordsSetIn } from '../rules/liftRecords.ts';
import { type SessionFigures, sessionFigures } from '../rules/sessionFigures.ts';
import type { UserRow } from '../tables.ts';

function graphOf(
  title: string,
  sessions: SessionFigures[],
  figure: 'volume' | 'reps' | 'minutes',
): AthleteGraph {
  let sum = 0;
  const rows = sessions.map((session) => {
    sum += session[figure];
    return {
      date_completed: session.day,
      discrete_value: session[figure],
      cumulative_value: sum,
    };
  });
  const values = rows.map((row) => row.discrete_value);
  return {
    title,
    calculations: { sum, max: Math.max(0, ...values), last: values.at(-1) ?? 0 },
    rows,
  };
}

const graphsOf = (sessions: SessionFigures[]): AthleteGraphs => ({
  volume: graphOf('Volume', sessions, 'volume'),
  reps: graphOf('Reps', sessions, 'reps'),
  duration: graphOf('Duration', sessions, 'minutes'),
});

/** What a person has to show for the training. */
export const analyticsRoutes: Routes = (app, { db }) => {
  const reader = { user_id: Type.Optional(Id), use_metric: Type.Optional(Type.Integer()) };
  const Reader = Type.Object(reader);

  function figuresFor(user: UserRow, { user_id = user.id, use_metric }: Type.Static<typeof Reader>) {
    ownOnly(user, user_id);
    return sessionFigures(db, user, Boolean(use_metric ?? user.use_metric));
  }

  app.get(
    '/v5/athleteProfile/summary',
    { schema: { querystring: Reader } },
    ({ user, query }): AthleteSummary => {
      const sessions = figuresFor(user, query);
      const sum = (figure: 'volume' | 'reps') =>
        sessions.reduce((total, session) => total + session[figure], 0);
      return {
        sessions_count: sessions.length,
        volume_sum: sum('volume'),
        reps_sum: sum('reps'),
        first_logged_date: sessions[0]?.day ?? null,
      };
    },
  );

  const Latest = Type.Object({ ...reader, session_count: Type.Integer({ minimum: 1, maximum: 1000 }) });

  app.get('/v5/athleteProfile/sessionCount', { schema: { querystring: Latest } }, ({ user, query }) =>
    graphsOf(figuresFor(user, query).slice(-query.session_count)),
  );

  // The app may not know yet when its user began, and sends "null".
  const Days = Type.Object({ ...reader, start_date: Type.Optional(Line), end_date: Type.Optional(Line) });

  app.get('/v5/athleteProfile/dateRange', { schema: { querystring: Days } }, ({ user, query }) => {
    const sessions = figuresFor(user, query);
    const dayOr = (day: string | undefined, other: string) => (day && isDay(day) ? day : other);
    const end = dayOr(query.end_date, dayIn(user.time_zone));
    const start = dayOr(query.start_date, sessions[0]?.day ?? end);
    const inRange = sessions.filter(({ day }) => day >= start && day <= end);
    const nothing = { volume: 0, reps: 0, minutes: 0 };
    return graphsOf(inRange.length > 0 ? inRange : [start, end].map((day) => ({ day, ...nothing })));
  });

  const Session = Type.Object({ sessionId: Id });

  app.get(
    '/v5/savedWorkouts/:sessionId/liftPersonalRecords',
    { schema: { params: Session } },
    ({ user, params }): SessionLiftPersonalRecord[] => {
      const session = found(
        db.get<{ id: number; user_id: number }>`
          SELECT id, user_id FROM saved_workout WHERE id = ${params.sessionId}`,
      );
      personFor(db, user, session.user_id);
      return recordsSetIn(db, session).map(({ exercise_id, reps, pounds }) => ({
        reps,
        weight: Math.round(10 * pounds) / 10,
        exercise: found(
          db.get<{ id: number; title: string }>`SELECT id, title FROM exercise WHERE id = ${exercise_id}`,
        ),
      }));
    },
  );
};
