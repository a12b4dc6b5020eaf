import { Type } from '@fastify/type-provider-typebox';
import type { ActivityReply } from '@/teams/api';
import type { Routes } from '../frame.ts';
import { activityOf, type Cursor } from '../rules/activity.ts';
import { addDays, dayIn } from '../rules/dates.ts';
import { Day, Id, IdList, idsOf } from '../rules/inputs.ts';

const NEW_FOR_DAYS = 30;

/** What the athletes of a coach did, a card for each logged session. */
export const activityRoutes: Routes = (app, { db }) => {
  const Page = Type.Object({ page: Id });
  const Query = Type.Object({
    date: Type.Optional(Day),
    /** The key of the last card read: pages alone would miss cards, or bring them twice, when others come meanwhile. */
    after: Type.Optional(Type.String({ pattern: '^\\d{4}-\\d\\d-\\d\\d,[\\d.]+,\\d+$', maxLength: 60 })),
    teamIds: Type.Optional(IdList),
    athleteIds: Type.Optional(IdList),
  });

  function cursorIn(query: { date?: string; after?: string }): Cursor {
    const [day, started, id] = query.after?.split(',') ?? [];
    return { date: query.date, ...(day && { after: { day, started: Number(started), id: Number(id) } }) };
  }

  app.get(
    '/v5/coaches/activity/teams/:page',
    { schema: { params: Page, querystring: Query } },
    ({ user, params, query }): ActivityReply => {
      const teams = db.all<{ id: number }>`
        SELECT id FROM team JOIN team_coach ON team_id = team.id WHERE coach_id = ${user.id} AND type IN (0, 5)`;
      const wanted = query.teamIds === undefined ? null : idsOf(query.teamIds);
      const athletes = db.all<{ id: number }>`
        SELECT user_id AS id FROM running_license
        WHERE team_id IN (SELECT value FROM json_each(${teams.map(({ id }) => id).filter((id) => wanted?.includes(id) ?? true)}))
        UNION SELECT ${user.id} WHERE ${wanted === null}`;
      return activityOf(
        db,
        athletes.map(({ id }) => id),
        params.page,
        cursorIn(query),
      );
    },
  );

  app.get(
    '/v5/coaches/activity/athletes/:page',
    { schema: { params: Page, querystring: Query } },
    ({ user, params, query }): ActivityReply => {
      const athletes = db.all<{ id: number }>`
        SELECT DISTINCT athlete_id AS id FROM coached_athlete WHERE coach_id = ${user.id} UNION SELECT ${user.id}`;
      const wanted = idsOf(query.athleteIds ?? '');
      const ids = athletes.map(({ id }) => id).filter((id) => wanted.includes(id));
      return activityOf(db, ids, params.page, cursorIn(query));
    },
  );

  app.get(
    '/v5/coaches/activity/newAthletes/:page',
    { schema: { params: Page, querystring: Query } },
    ({ user, params, query }): ActivityReply => {
      const since = addDays(dayIn(user.time_zone), -NEW_FOR_DAYS);
      const athletes = db.all<{ id: number }>`
        SELECT user_id AS id FROM chosen_license JOIN team ON team.id = team_id
        JOIN team_coach USING (team_id)
        WHERE coach_id = ${user.id} AND user_id <> coach_id AND type IN (0, 5) GROUP BY user_id HAVING min(joined_on) >= ${since}`;
      return activityOf(
        db,
        athletes.map(({ id }) => id),
        params.page,
        cursorIn(query),
      );
    },
  );
};
