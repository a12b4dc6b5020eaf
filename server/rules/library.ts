import type { Database } from '../database.ts';
import type { CircuitRow, ExerciseRow } from '../tables.ts';
import { SYSTEM_USER } from './accounts.ts';
import { found } from './errors.ts';

/** Whose exercises and circuits a person can train with: the shared ones, the own ones and those of the coaches. */
export const libraryOwners = (db: Database, userId: number) => [
  SYSTEM_USER,
  userId,
  ...db.all<{ coach_id: number }>`
    SELECT DISTINCT coach_id FROM coached_athlete WHERE athlete_id = ${userId}`.map(
    ({ coach_id }) => coach_id,
  ),
];

/** Whose exercises and circuits a workout takes: its writer's or, on the calendar of one athlete, that athlete's. */
export const libraryOf = (db: Database, workoutId: number, writerId: number) =>
  db.get<{ user_id: number }>`
    SELECT user_id FROM program_workout JOIN team ON team.id = team_id JOIN running_license USING (team_id)
    WHERE workout_id = ${workoutId} AND type = 5`?.user_id ?? writerId;

export const findExerciseFor = (db: Database, userId: number, exerciseId: number) =>
  db.get<ExerciseRow>`
    SELECT * FROM exercise
    WHERE id = ${exerciseId} AND userId IN (SELECT value FROM json_each(${libraryOwners(db, userId)}))`;

/**
 * An exercise that stands in this place of a session or has stood there, whoever owns it: somebody has seen it there. By its
 * id alone nobody gets a stranger's.
 */
export const findExerciseSeenAt = (db: Database, placeId: number, exerciseId: number) =>
  db.get<ExerciseRow>`
    SELECT * FROM exercise
    WHERE id = ${exerciseId} AND id IN (
      SELECT exercise_id FROM former_exercise WHERE saved_workout_set_exercise_id = ${placeId}
      UNION ALL
      SELECT coalesce(saved.exercise_id, planned.exercise_id)
      FROM saved_workout_set_exercise AS saved
      LEFT JOIN workout_set_exercise AS planned ON planned.id = workout_set_exercise_id
      WHERE saved.id = ${placeId}
    )`;

export const exerciseFor = (db: Database, userId: number, exerciseId: number) =>
  found(findExerciseFor(db, userId, exerciseId));

export const findCircuitFor = (db: Database, userId: number, circuitId: number) =>
  db.get<CircuitRow>`
    SELECT * FROM circuit
    WHERE id = ${circuitId} AND userId IN (SELECT value FROM json_each(${libraryOwners(db, userId)}))`;

export const circuitFor = (db: Database, userId: number, circuitId: number) =>
  found(findCircuitFor(db, userId, circuitId));
