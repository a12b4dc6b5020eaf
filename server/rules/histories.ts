import type { Database } from '../database.ts';
import type { CircuitRow, ExerciseRow, UserRow } from '../tables.ts';
import { found } from './errors.ts';
import { findCircuitFor, findExerciseFor } from './library.ts';

/**
 * Which of these exercises the athlete has logged. The query goes through the athlete's own sessions (CROSS JOIN
 * and "+" see to that), not through everybody's sets of a popular exercise.
 */
const loggedExercises = (db: Database, athleteId: number, exerciseIds: number[]) =>
  db.all<{ id: number }>`
    SELECT DISTINCT exercise_id AS id
    FROM saved_workout
    CROSS JOIN saved_workout_set AS block ON saved_workout_id = saved_workout.id
    CROSS JOIN saved_workout_set_exercise AS exercise ON saved_workout_set_id = block.id
    WHERE user_id = ${athleteId} AND +exercise_id IN (SELECT value FROM json_each(${exerciseIds})) AND (
      exercise.completed OR EXISTS (
        SELECT 1 FROM logged_value WHERE saved_workout_set_exercise_id = exercise.id AND made > 0
      )
    )`;

const loggedCircuits = (db: Database, athleteId: number, circuitIds: number[]) =>
  db.all<{ id: number }>`
    SELECT DISTINCT circuit_id AS id
    FROM workout_set
    JOIN saved_workout_set AS block ON workout_set_id = workout_set.id
    JOIN saved_workout ON saved_workout.id = saved_workout_id
    WHERE circuit_id IN (SELECT value FROM json_each(${circuitIds})) AND user_id = ${athleteId}
      AND (block.completed OR test_data_1 > 0)`;

/** The exercises and circuits among these that the athlete has logged before or now. */
export function historiesOf(db: Database, athleteId: number, exerciseIds: number[], circuitIds: number[]) {
  const exercises = loggedExercises(db, athleteId, exerciseIds);
  const circuits = circuitIds.length > 0 ? loggedCircuits(db, athleteId, circuitIds) : [];
  return new Set([...exercises, ...circuits].map(({ id }) => id));
}

/** An exercise that an athlete can train with or has in a session, also when its owner is no coach of the athlete. */
export const exerciseOf = (db: Database, athlete: UserRow, exerciseId: number) =>
  findExerciseFor(db, athlete.id, exerciseId) ??
  found(
    db.get<ExerciseRow>`
      SELECT * FROM exercise WHERE id = ${exerciseId} AND (
        EXISTS (
          SELECT 1 FROM workout_set_exercise
          JOIN workout_set ON workout_set.id = workout_set_id
          JOIN program_workout USING (workout_id)
          JOIN saved_workout ON program_workout_id = program_workout.id
          WHERE exercise_id = exercise.id AND user_id = ${athlete.id}
        ) OR EXISTS (
          SELECT 1 FROM saved_workout_set_exercise AS saved
          JOIN saved_workout_set AS block ON block.id = saved_workout_set_id
          JOIN saved_workout ON saved_workout.id = saved_workout_id
          WHERE exercise_id = exercise.id AND user_id = ${athlete.id}
        )
      )`,
  );

export const circuitOf = (db: Database, athlete: UserRow, circuitId: number) =>
  findCircuitFor(db, athlete.id, circuitId) ??
  found(
    db.get<CircuitRow>`
      SELECT * FROM circuit WHERE id = ${circuitId} AND EXISTS (
        SELECT 1 FROM workout_set
        JOIN program_workout USING (workout_id)
        JOIN saved_workout ON program_workout_id = program_workout.id
        WHERE circuit_id = circuit.id AND user_id = ${athlete.id}
      )`,
  );
