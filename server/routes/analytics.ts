import { Type } from '@fastify/type-provider-typebox';
import type { Routes } from '../frame.ts';
import { ownOnly } from '../rules/access.ts';
import { Id } from '../rules/inputs.ts';
import { sessionFigures } from '../rules/sessionFigures.ts';

export const analyticsRoutes: Routes = (app, { db }) => {
  const Reader = Type.Object({ user_id: Type.Optional(Id), use_metric: Type.Optional(Type.Integer()) });

  app.get('/v5/athleteProfile/summary', { schema: { querystring: Reader } }, ({ user, query }) => {
    ownOnly(user, query.user_id ?? user.id);
    const sessions = sessionFigures(db, user, Boolean(query.use_metric ?? user.use_metric));
    const sum = (figure: 'volume' | 'reps') =>
      sessions.reduce((total, session) => total + session[figure], 0);
    return {
      sessions_count: sessions.length,
      volume_sum: Math.round(sum('volume') * 10) / 10,
      reps_sum: sum('reps'),
      first_logged_date: sessions[0]?.day ?? null,
    };
  });
};
