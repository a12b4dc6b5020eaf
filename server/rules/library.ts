import type { Database } from '../database.ts';
import type { CircuitRow, ExerciseRow } from '../tables.ts';
import { SYSTEM_USER } from './accounts.ts';
import { found } from './errors.ts';

/** An exercise that a person can train with: a shared one, an own one or one of the person's coaches. */
export const findExerciseFor = (db: Database, userId: number, exerciseId: number) =>
  db.get<ExerciseRow>`
    SELECT * FROM exercise WHERE id = ${exerciseId} AND (
      userId IN (${SYSTEM_USER}, ${userId})
      OR userId IN (SELECT coach_id FROM coached_athlete WHERE athlete_id = ${userId})
    )`;

export const exerciseFor = (db: Database, userId: number, exerciseId: number) =>
  found(findExerciseFor(db, userId, exerciseId));

export const circuitFor = (db: Database, userId: number, circuitId: number) =>
  found(
    db.get<CircuitRow>`
      SELECT * FROM circuit WHERE id = ${circuitId} AND (
        userId IN (${SYSTEM_USER}, ${userId})
        OR userId IN (SELECT coach_id FROM coached_athlete WHERE athlete_id = ${userId})
      )`,
  );
