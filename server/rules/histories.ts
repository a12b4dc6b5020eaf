import type { Database } from '../database.ts';
import type { CircuitRow, ExerciseRow, UserRow } from '../tables.ts';
import { found } from './errors.ts';
import { findCircuitFor, findExerciseFor } from './library.ts';
import { loggedCircuits, loggedExercises } from './recentLibrary.ts';

/** The exercises and circuits that the athlete has logged before or now. */
export const historiesOf = (db: Database, athleteId: number) =>
  new Set([...loggedExercises(db, athleteId), ...loggedCircuits(db, athleteId)]);

/** An exercise that an athlete can train with or has in a session, also when its owner is no coach of the athlete. */
export const exerciseOf = (db: Database, athlete: UserRow, exerciseId: number) =>
  findExerciseFor(db, athlete.id, exerciseId) ??
  found(
    db.get<ExerciseRow>`
      SELECT * FROM exercise WHERE id = ${exerciseId} AND (
        EXISTS (
          SELECT 1 FROM workout_set_exercise
          JOIN saved_workout_set AS block USING (workout_set_id)
          JOIN saved_workout ON saved_workout.id = saved_workout_id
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
        JOIN saved_workout_set AS block ON workout_set_id = workout_set.id
        JOIN saved_workout ON saved_workout.id = saved_workout_id
        WHERE circuit_id = circuit.id AND user_id = ${athlete.id}
      )`,
  );
