/*
 * Finds the exercises and circuits a person has used, either all that were logged or the latest
 * ten. For the latest, `newest` takes a query and runs it over ever longer stretches of days. Both
 * such queries join the person's own sessions with the workouts of teams they coach, and pass only
 * items that are not deleted and belong to one of `libraryOwners`.
 */
import type { Database } from '../database.ts';
import type { UserRow } from '../tables.ts';
import { addDays, dayIn } from './dates.ts';
import { libraryOwners } from './library.ts';

type Found = { id: number }[];

const idsOf = (rows: Found) => rows.map(({ id }) => id);

/** How many recently used exercises or circuits a list begins with. */
const RECENT = 10;

/** Every exercise that the person has logged, deleted ones too. */
export const loggedExercises = (db: Database, userId: number) =>
  idsOf(db.all`
    SELECT DISTINCT exercise_id AS id
    FROM saved_workout
    JOIN saved_workout_set AS block ON saved_workout_id = saved_workout.id
    JOIN saved_workout_set_exercise AS exercise ON saved_workout_set_id = block.id
    WHERE user_id = ${userId} AND exercise_id IS NOT NULL AND (
      exercise.completed OR EXISTS (
        SELECT 1 FROM logged_value WHERE saved_workout_set_exercise_id = exercise.id AND made > 0
      )
    )`);

/**
 * A circuit counts once its block is completed or `test_data_1` is above zero, so one that was
 * merely opened stays out. Deleted circuits are not filtered here.
 */
export const loggedCircuits = (db: Database, userId: number) =>
  idsOf(db.all`
    SELECT DISTINCT circuit_id AS id
    FROM saved_workout
    JOIN saved_workout_set AS block ON saved_workout_id = saved_workout.id
    JOIN workout_set ON workout_set.id = workout_set_id
    WHERE user_id = ${userId} AND circuit_id IS NOT NULL AND (block.completed OR test_data_1 > 0)`);

/** How many days the searches go back: most people have used enough within weeks, and nobody waits for years of plans. */
const REACHES = [30, 365, 36_500];

/**
 * Each wider search starts over and replaces the shorter list, so nothing is merged or doubled.
 * With 4 found in 30 days it looks through 365, and after the last reach it returns what there is,
 * perhaps nothing.
 */
function newest({ time_zone }: UserRow, search: (today: string, since: string) => Found) {
  const today = dayIn(time_zone);
  let found: number[] = [];
  for (const days of REACHES) {
    found = idsOf(search(today, addDays(today, -days)));
    // Equality is enough because both queries stop at `LIMIT ${RECENT}`. With another limit there,
    // a full list would no longer end the loop.
    if (found.length === RECENT) break;
  }
  return found;
}

/** What the person logged last, or planned for others. Plans for days to come count as used today. */
export const recentExercises = (db: Database, user: UserRow) =>
  newest(
    user,
    (today, since) => db.all`
    SELECT used.exercise_id AS id FROM (
      SELECT exercise_id, day, exercise.id AS place
      FROM session
      JOIN saved_workout_set AS block ON saved_workout_id = session.id
      JOIN saved_workout_set_exercise AS exercise ON saved_workout_set_id = block.id
      WHERE user_id = ${user.id} AND day >= ${since} AND is_logged AND exercise_id IS NOT NULL
      UNION ALL
      SELECT exercise_id, min(date, ${today}), exercise.id
      FROM team_coach
      JOIN program_workout USING (team_id)
      JOIN workout_set AS block USING (workout_id)
      JOIN workout_set_exercise AS exercise ON workout_set_id = block.id
      WHERE coach_id = ${user.id} AND date >= ${since}
    ) AS used
    JOIN exercise ON exercise.id = used.exercise_id
    WHERE NOT is_deleted AND userId IN (SELECT value FROM json_each(${libraryOwners(db, user.id)}))
    GROUP BY used.exercise_id ORDER BY max(day) DESC, max(place) DESC LIMIT ${RECENT}`,
  );

/**
 * Own blocks must have been done, while for coached teams being planned is enough. Grouping lists
 * a circuit once, by its latest day: done on 2 March and planned for 9 March, it ranks on 4 March
 * as used that day.
 */
export const recentCircuits = (db: Database, user: UserRow) =>
  newest(
    user,
    (today, since) => db.all`
    SELECT circuit_id AS id FROM (
      SELECT circuit_id, day, block.id AS place
      FROM session
      JOIN saved_workout_set AS block ON saved_workout_id = session.id
      JOIN workout_set ON workout_set.id = workout_set_id
      WHERE user_id = ${user.id} AND day >= ${since} AND (block.completed OR test_data_1 > 0)
      UNION ALL
      SELECT circuit_id, min(date, ${today}), block.id
      FROM team_coach
      JOIN program_workout USING (team_id)
      JOIN workout_set AS block USING (workout_id)
      WHERE coach_id = ${user.id} AND date >= ${since}
    )
    JOIN circuit ON circuit.id = circuit_id
    WHERE NOT is_deleted AND userId IN (SELECT value FROM json_each(${libraryOwners(db, user.id)}))
    GROUP BY circuit_id ORDER BY max(day) DESC, max(place) DESC LIMIT ${RECENT}`,
  );
