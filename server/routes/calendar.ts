import { Type } from '@fastify/type-provider-typebox';
import type { PersonalProgramWorkoutReply } from '@/calendar/api';
import type { Routes } from '../frame.ts';
import { ownOnly } from '../rules/access.ts';
import { makeSession, sessionFor } from '../rules/athleteSessions.ts';
import { ownCalendar } from '../rules/calendars.ts';
import { addDays, dayIn, daysBetween, isDay } from '../rules/dates.ts';
import { chooseDay, moveAlong, wasMovedSince } from '../rules/days.ts';
import { deleteBlock, deleteExercise } from '../rules/deleting.ts';
import { found, Refusal } from '../rules/errors.ts';
import { Day, Id, Line, Moment } from '../rules/inputs.ts';
import { bringAthleteBack } from '../rules/memberships.ts';
import { streaksOf } from '../rules/streaks.ts';
import { removeExercise } from '../rules/supersets.ts';
import { renumber } from '../rules/workouts.ts';
import type { UserRow, WorkoutSetRow } from '../tables.ts';

const Moved = Type.Object({ sessionId: Id });

/** What people do on their calendar: moving, adding and removing, and what it tells them. */
export const calendarRoutes: Routes = (app, { db }) => {
  app.put(
    '/v5/savedWorkouts/:sessionId/reschedule',
    {
      schema: {
        params: Moved,
        // The app repeats an unsaved move with the session's date, which may carry a time.
        body: Type.Object({
          dateRescheduled: Line,
          enteredAt: Type.Optional(Moment),
          movesAlong: Type.Optional(Type.Boolean()),
        }),
      },
    },
    ({ user, device, params, body: { dateRescheduled, enteredAt, movesAlong } }) => {
      const session = sessionFor(db, user, params.sessionId);
      const day = dateRescheduled.slice(0, 10);
      if (!isDay(day)) throw new Refusal(400, 'There is no such day');
      if (session.athlete.id !== user.id) bringAthleteBack(db, session.team_id);
      const move = movesAlong ? moveAlong : chooseDay;
      if (!move(db, session, { day, device, enteredAt })) return { stands: { dateString: session.day } };
    },
  );

  app.get(
    '/v5/savedWorkouts/:sessionId/futureSessionsToReschedule',
    {
      schema: {
        params: Moved,
        querystring: Type.Object({ dateRescheduled: Day, enteredAt: Type.Optional(Moment) }),
      },
    },
    ({ user, device, params, query: { dateRescheduled, enteredAt } }) => {
      const session = sessionFor(db, user, params.sessionId);
      // The session's own move may have been stored before this question arrived.
      const hasMoved =
        enteredAt === undefined
          ? session.day === dateRescheduled
          : wasMovedSince(db, [session.id], enteredAt, device);
      const from = hasMoved ? (session.date_before ?? session.day) : session.day;
      const days = daysBetween(from, dateRescheduled);
      if (days === 0) return [];

      const { heading_id } = found(
        db.get<{ heading_id: number }>`
          SELECT heading_id FROM session_heading WHERE program_workout_id = ${session.program_workout_id}`,
      );
      const planned = db.all<{ program_workout_id: number }>`
        SELECT DISTINCT program_workout_id FROM planned_session JOIN session_heading USING (program_workout_id)
        WHERE athlete_id = ${session.user_id} AND date > ${from} AND heading_id = ${heading_id}
        ORDER BY program_workout_id`;
      for (const { program_workout_id } of planned) makeSession(db, session.user_id, program_workout_id);
      return db.all<{ id: number; program_workout_id: number; day: string }>`
          SELECT id, program_workout_id, day FROM calendar_session JOIN session_heading USING (program_workout_id)
          WHERE user_id = ${session.user_id} AND id <> ${session.id} AND NOT is_logged AND day > ${from}
            AND heading_id = ${heading_id}
          ORDER BY day, id`
        .filter(
          ({ id, program_workout_id }) =>
            enteredAt === undefined || !wasMovedSince(db, [id, program_workout_id], enteredAt, device),
        )
        .map(({ id: savedWorkoutId, day }) => ({
          savedWorkoutId,
          dateRescheduled: addDays(day, days),
        }));
    },
  );

  app.post(
    '/v5/programWorkouts/personal',
    { schema: { body: Type.Object({ date: Day }) } },
    ({ user, body: { date } }): PersonalProgramWorkoutReply => {
      const id = db.insert('program_workout', {
        workout_id: db.insert('workout', { title: date }),
        team_id: ownCalendar(db, user.id),
        date,
        published: true,
      });
      return { programWorkout: { id }, savedWorkout: { id: makeSession(db, user.id, id) } };
    },
  );

  app.delete(
    '/v5/savedWorkoutSetExercises/:exerciseId/removeAddedExercise',
    { schema: { params: Type.Object({ exerciseId: Id }) } },
    ({ user, device, params: { exerciseId } }) => {
      const { saved_workout_id } = found(
        db.get<{ saved_workout_id: number }>`
          SELECT saved_workout_id
          FROM saved_workout_set_exercise AS exercise JOIN saved_workout_set AS block ON block.id = saved_workout_set_id
          WHERE exercise.id = ${exerciseId} AND workout_set_exercise_id IS NULL`,
      );
      sessionFor(db, user, saved_workout_id);
      deleteExercise(db, exerciseId, device);
    },
  );

  /** The workout of a block on the caller's own calendar, where what was logged goes with its prescription. */
  function ownWorkoutOf(user: UserRow, blockId: number) {
    return found(
      db.get<{ id: number }>`
        SELECT workout_id AS id
        FROM workout_set JOIN program_workout USING (workout_id) JOIN team ON team.id = team_id
        WHERE workout_set.id = ${blockId} AND team.type = 4 AND team.owner_id = ${user.id}`,
    ).id;
  }

  app.delete(
    '/v5/personalCalendar/workoutSets/:workoutSetId',
    { schema: { params: Type.Object({ workoutSetId: Id }) } },
    ({ user, device, params: { workoutSetId } }) => {
      const workoutId = ownWorkoutOf(user, workoutSetId);
      deleteBlock(db, workoutSetId, device);
      renumber(db, workoutId);
    },
  );

  app.delete(
    '/v5/personalCalendar/workoutSetExercises/:workoutSetExerciseId',
    { schema: { params: Type.Object({ workoutSetExerciseId: Id }) } },
    ({ user, device, params: { workoutSetExerciseId: id } }) => {
      const block = found(
        db.get<WorkoutSetRow>`
          SELECT * FROM workout_set
          WHERE id = (SELECT workout_set_id FROM workout_set_exercise WHERE id = ${id})`,
      );
      const workoutId = ownWorkoutOf(user, block.id);
      const logs = db.all<{ id: number }>`
        SELECT id FROM saved_workout_set_exercise WHERE workout_set_exercise_id = ${id}`;
      if (removeExercise(db, block, id)) for (const log of logs) deleteExercise(db, log.id, device);
      else deleteBlock(db, block.id, device);
      renumber(db, workoutId);
    },
  );

  app.get('/v5/sessions/streaks/summary', ({ user }) => {
    const days = db.all<{ day: string }>`
      SELECT DISTINCT day FROM session WHERE user_id = ${user.id} AND is_logged`;
    return streaksOf(
      days.map(({ day }) => day),
      dayIn(user.time_zone),
      Boolean(user.training_week_starts_on_monday),
    );
  });

  const Amount = Type.Number({ minimum: 0, maximum: 1_000_000 });
  app.post(
    '/v5/calendars/athletes/:userId/nutrition',
    {
      schema: {
        params: Type.Object({ userId: Id }),
        body: Type.Object({
          date: Day,
          protein: Amount,
          totalFat: Amount,
          carbohydrates: Amount,
          calories: Amount,
        }),
      },
    },
    ({ user, params, body }) => {
      ownOnly(user, params.userId);
      db.run`
        INSERT OR REPLACE INTO nutrition (user_id, date, protein, totalFat, carbohydrates, calories)
        VALUES (${user.id}, ${body.date}, ${body.protein}, ${body.totalFat}, ${body.carbohydrates}, ${body.calories})`;
    },
  );
};
