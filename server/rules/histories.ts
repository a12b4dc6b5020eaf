import type { Database } from '../database.ts';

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
