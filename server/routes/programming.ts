import { Type } from '@fastify/type-provider-typebox';
import type { ProgramWorkoutReply, TeamCalendarReply } from '@/planning/api';
import type { Routes } from '../frame.ts';
import { calendarToChange, mayReadProgramWorkout } from '../rules/access.ts';
import { copyWorkout } from '../rules/copyWorkout.ts';
import { followPlan } from '../rules/days.ts';
import { deleteProgramWorkout } from '../rules/deleting.ts';
import { enter } from '../rules/entries.ts';
import { found, notFound, Refusal } from '../rules/errors.ts';
import { Day, DayRange, daysOf, Id, isOn, Switch } from '../rules/inputs.ts';
import { bringAthleteBack } from '../rules/memberships.ts';
import { takeBackNotifications } from '../rules/notify.ts';
import { publicationOf, reminderOf, tellOfPublished } from '../rules/tellOfTraining.ts';
import { describeProgramWorkouts, programWorkoutToChange } from '../rules/workouts.ts';
import type { ProgramWorkoutRow } from '../tables.ts';

type PlannedRow = ProgramWorkoutRow & { calendar_id: number };

const Calendar = Type.Object({ teamId: Id });
const ProgramWorkout = Type.Object({ id: Id });

/** Planning sessions on calendars. */
export const programmingRoutes: Routes = (app, { db }) => {
  app.get(
    '/v5/calendars/teams/:teamId',
    { schema: { params: Calendar, querystring: DayRange } },
    (request): TeamCalendarReply => {
      const { id } = calendarToChange(db, request.user, request.params.teamId);
      const { startDate, endDate } = daysOf(request.query, request.user);
      const sessions = db.all<PlannedRow>`
        SELECT *, team_id AS calendar_id FROM program_workout
        WHERE team_id = ${id} AND date BETWEEN ${startDate} AND ${endDate} ORDER BY date, id`;
      return { programWorkouts: describeProgramWorkouts(db, request, sessions) };
    },
  );

  app.get(
    '/v5/calendars/teams/:teamId/subscriptions',
    { schema: { params: Calendar, querystring: DayRange } },
    (request): TeamCalendarReply => {
      const { id } = calendarToChange(db, request.user, request.params.teamId);
      const { startDate, endDate } = daysOf(request.query, request.user);
      const sessions = db.all<PlannedRow>`
        SELECT program_workout.*, program_id AS calendar_id
        FROM placement JOIN program_workout ON placement_id = placement.id
        WHERE placement.team_id = ${id} AND NOT is_removed AND date BETWEEN ${startDate} AND ${endDate}
        ORDER BY date, program_workout.id`;
      return { programWorkouts: describeProgramWorkouts(db, request, sessions) };
    },
  );

  app.post(
    '/v5/programWorkouts',
    { schema: { body: Type.Object({ date: Day, teamId: Id }) } },
    (request): ProgramWorkoutReply => {
      const { date, teamId } = request.body;
      const { id: team_id } = calendarToChange(db, request.user, teamId);
      const id = db.insert('program_workout', { workout_id: db.insert('workout', {}), team_id, date });
      const session = found(
        db.get<PlannedRow>`SELECT *, team_id AS calendar_id FROM program_workout WHERE id = ${id}`,
      );
      return describeProgramWorkouts(db, request, [session])[0];
    },
  );

  app.put(
    '/v5/programWorkouts/publish',
    { schema: { body: Type.Array(Id, { maxItems: 100 }) } },
    ({ user, body }) => {
      for (const id of body) {
        const { published, team } = programWorkoutToChange(db, user, id);
        bringAthleteBack(db, team.id);
        db.update('program_workout', id, { published: true });
        if (!published) tellOfPublished(db, user, id);
      }
    },
  );

  const hasBeenLogged = (id: number) =>
    db.get`SELECT 1 FROM session WHERE program_workout_id = ${id} AND is_logged` !== undefined;

  app.get('/v5/programWorkouts/:id/hasBeenLogged', { schema: { params: ProgramWorkout } }, (request) => {
    const { id } = programWorkoutToChange(db, request.user, request.params.id);
    return { hasBeenLogged: hasBeenLogged(id) };
  });

  app.put('/v5/programWorkouts/:id/unpublish', { schema: { params: ProgramWorkout } }, (request) => {
    const { id } = programWorkoutToChange(db, request.user, request.params.id);
    if (hasBeenLogged(id)) throw new Refusal(409, 'Athletes have logged this session');
    db.update('program_workout', id, { published: false });
    takeBackNotifications(db, publicationOf(id));
  });

  app.put(
    '/v5/programWorkouts/:id',
    { schema: { params: ProgramWorkout, body: Type.Object({ date: Day }) } },
    ({ user, device, params, body: { date } }) => {
      const session = programWorkoutToChange(db, user, params.id);
      if (session.team.type === 4) {
        const saved = db.all<{
          id: number;
        }>`SELECT id FROM saved_workout WHERE program_workout_id = ${session.id}`;
        for (const { id } of saved) followPlan(db, id, device, false);
      } else {
        if (session.published) bringAthleteBack(db, session.team.id);
        enter(db, session.id, 'day', device);
        // Athletes who have done or moved the session keep its day. It is stored with their session even where it equals the
        // plan's new day: the plan may move again.
        db.run`
          UPDATE saved_workout SET date_rescheduled = coalesce(date_rescheduled, ${session.date})
          WHERE program_workout_id = ${session.id} AND (
            date_rescheduled IS NOT NULL OR id IN (
              SELECT id FROM session WHERE program_workout_id = ${session.id} AND is_logged
            )
          )`;
      }
      db.update('program_workout', session.id, { date });
    },
  );

  app.delete('/v5/programWorkouts/:id', { schema: { params: ProgramWorkout } }, (request) => {
    const { user, device, params } = request;
    const { id, team_id, deleted_from } = found(
      db.get<ProgramWorkoutRow>`SELECT * FROM program_workout WHERE id = ${params.id}`,
    );
    // A deleted session that has come back to an athlete can be deleted again by those who could do so before.
    const calendar = team_id ?? deleted_from;
    if (calendar === null) throw notFound();
    calendarToChange(db, user, calendar);
    deleteProgramWorkout(db, id, device);
    const deleted = db.all<{ id: number }>`
      SELECT id FROM saved_workout WHERE program_workout_id = ${id} AND user_id IS NULL`;
    takeBackNotifications(db, publicationOf(id), ...deleted.map((session) => reminderOf(session.id)));
  });

  app.post(
    '/v5/programWorkouts/:id/paste',
    {
      schema: {
        params: ProgramWorkout,
        body: Type.Object({ teamId: Id, date: Day, isPublished: Type.Optional(Switch) }),
      },
    },
    ({ user, params, body }) => {
      if (!mayReadProgramWorkout(db, user, params.id)) throw notFound();
      const team = calendarToChange(db, user, body.teamId);
      const source = found(db.get<ProgramWorkoutRow>`SELECT * FROM program_workout WHERE id = ${params.id}`);
      const id = db.insert('program_workout', {
        workout_id: copyWorkout(db, source.workout_id),
        team_id: team.id,
        date: body.date,
        published: isOn(body.isPublished),
      });
      if (isOn(body.isPublished)) tellOfPublished(db, user, id);
    },
  );
};
