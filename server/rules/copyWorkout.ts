import type { Database } from '../database.ts';
import type { WorkoutRow, WorkoutSetExerciseRow, WorkoutSetRow } from '../tables.ts';
import { isDay } from './dates.ts';
import { found } from './errors.ts';

type Options = {
  ownerId?: number;
  /** The copy of a program's session: its blocks stay on one board with all other copies. */
  sharesBoards?: boolean;
};

/** A workout of its own with the same blocks, exercises and prescriptions. Returns its id. */
export function copyWorkout(db: Database, workoutId: number, { ownerId, sharesBoards }: Options = {}) {
  const { title, instruction } = found(db.get<WorkoutRow>`SELECT * FROM workout WHERE id = ${workoutId}`);
  // A title that is only the session's day would be wrong for the copy, which stands on another day.
  const copyId = db.insert('workout', { title: isDay(title) ? '' : title, instruction, owner_id: ownerId });
  const blocks = db.all<WorkoutSetRow>`
    SELECT * FROM workout_set WHERE workout_id = ${workoutId} ORDER BY "order"`;
  const exercises = db.all<WorkoutSetExerciseRow>`
    SELECT exercise.* FROM workout_set_exercise AS exercise JOIN workout_set ON workout_set.id = workout_set_id
    WHERE workout_id = ${workoutId} ORDER BY exercise."order"`;

  for (const { id: blockId, ...block } of blocks) {
    const workout_set_id = db.insert('workout_set', {
      ...block,
      workout_id: copyId,
      origin_id: sharesBoards ? (block.origin_id ?? blockId) : null,
    });
    for (const { id: exerciseId, ...exercise } of exercises) {
      if (exercise.workout_set_id !== blockId) continue;
      const exerciseCopyId = db.insert('workout_set_exercise', { ...exercise, workout_set_id });
      db.run`INSERT INTO prescribed_value
             SELECT ${exerciseCopyId}, "set", param1Data, param2Data FROM prescribed_value
             WHERE workout_set_exercise_id = ${exerciseId}`;
    }
  }
  return copyId;
}
