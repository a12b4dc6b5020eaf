import { Type } from '@fastify/type-provider-typebox';
import type { FeaturedSessionReply, OwnSessionReply } from '@/library/api';
import type { WorkoutReply } from '@/planning/api';
import type { Routes } from '../frame.ts';
import { calendarToChange } from '../rules/access.ts';
import { ownCalendar } from '../rules/calendars.ts';
import { copyWorkout } from '../rules/copyWorkout.ts';
import { found } from '../rules/errors.ts';
import { Day, Id } from '../rules/inputs.ts';
import { fileAddress } from '../rules/pictures.ts';
import { describeProgramWorkouts, describeWorkout, describeWorkouts, ownTitle } from '../rules/workouts.ts';
import type { ProgramWorkoutRow, WorkoutRow } from '../tables.ts';

const Workout = Type.Object({ id: Id });

/** Sessions to put on calendars: people's templates and own sessions, and those that are featured for everybody. */
export const sessionLibraryRoutes: Routes = (app, { db }) => {
  const ownTemplate = (userId: number, id: number) =>
    found(db.get<WorkoutRow>`SELECT * FROM workout WHERE id = ${id} AND owner_id = ${userId}`);

  app.get('/v5/personalCalendar/sessions/templates', ({ user }): WorkoutReply[] => {
    const templates = db.all<WorkoutRow>`SELECT id FROM workout WHERE owner_id = ${user.id} ORDER BY id DESC`;
    const workouts = describeWorkouts(
      db,
      templates.map(({ id }) => id),
    );
    return templates.flatMap(({ id }) => workouts.get(id) ?? []);
  });

  app.post('/v5/workouts/template', { schema: {} }, ({ user }) =>
    describeWorkout(db, db.insert('workout', { owner_id: user.id })),
  );

  app.post('/v5/workouts/:id/duplicate', { schema: { params: Workout } }, ({ user, params }) =>
    describeWorkout(db, copyWorkout(db, ownTemplate(user.id, params.id).id, { ownerId: user.id })),
  );

  app.post('/v5/workouts/:id/saveAsTemplate', { schema: { params: Workout } }, ({ user, params }) => {
    const session = found(
      db.get<ProgramWorkoutRow>`
        SELECT * FROM program_workout
        WHERE workout_id = ${params.id} AND team_id = ${ownCalendar(db, user.id)}`,
    );
    return describeWorkout(db, copyWorkout(db, session.workout_id, { ownerId: user.id }));
  });

  // Sessions that were made from it stay.
  app.delete('/v5/workouts/:id', { schema: { params: Workout } }, ({ user, params }) => {
    db.run`DELETE FROM workout WHERE id = ${ownTemplate(user.id, params.id).id}`;
  });

  app.get('/v5/personalCalendar/sessions', (request): OwnSessionReply[] => {
    const teamId = ownCalendar(db, request.user.id);
    const sessions = db.all<ProgramWorkoutRow & { calendar_id: number; day: string }>`
      SELECT session.*, team_id AS calendar_id, coalesce(date_rescheduled, date) AS day
      FROM program_workout AS session
      LEFT JOIN saved_workout ON program_workout_id = session.id AND user_id = ${request.user.id}
      WHERE team_id = ${teamId} ORDER BY day DESC, session.id DESC`;
    const onTheirDays = sessions.map((session) => ({ ...session, date: session.day }));
    return describeProgramWorkouts(db, request, onTheirDays).map(({ workout, ...session }) => ({
      ...session,
      workout: { ...workout, title: ownTitle(workout.title, session.date) },
      teamId,
    }));
  });

  app.get('/v5/contentManager/sessions', (request): FeaturedSessionReply[] => {
    const featured = db.all<WorkoutRow>`SELECT * FROM workout WHERE image IS NOT NULL ORDER BY id`;
    return featured.map(({ id, image }) => ({
      image: fileAddress(request, image),
      workout: describeWorkout(db, id),
    }));
  });

  app.post(
    '/v5/workouts/:id/addToTeam',
    { schema: { params: Workout, body: Type.Object({ teamId: Id, date: Day }) } },
    ({ user, params, body: { teamId, date } }) => {
      const workout = found(
        db.get<WorkoutRow>`
          SELECT * FROM workout WHERE id = ${params.id} AND (owner_id = ${user.id} OR image IS NOT NULL)`,
      );
      const calendar = calendarToChange(db, user, teamId);
      db.insert('program_workout', {
        workout_id: copyWorkout(db, workout.id),
        team_id: calendar.id,
        date,
        // Others see a session once its coach publishes it.
        published: calendar.type === 4,
      });
    },
  );
};
