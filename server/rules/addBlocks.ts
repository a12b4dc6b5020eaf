import { Type } from '@fastify/type-provider-typebox';
import type { Database } from '../database.ts';
import type { ExerciseRow } from '../tables.ts';
import { Refusal } from './errors.ts';
import { Id } from './inputs.ts';
import { circuitFor, exerciseFor } from './library.ts';

/** Blocks are named by the letters. */
export const MOST_BLOCKS = 26;

/** The title of several exercises until somebody names them. */
export const SUPERSET = 'Superset';

/** The place of something among all that was chosen with it. */
export const order = Type.Integer({ minimum: 1, maximum: 1000 });
export const chosen = <Item extends Type.TSchema>(item: Item, minItems = 0) =>
  Type.Array(item, { minItems, maxItems: MOST_BLOCKS });

const ChosenExercise = Type.Object({ exerciseId: Id, order });
export const Selection = Type.Object({
  exercises: chosen(ChosenExercise),
  circuits: Type.Optional(chosen(Type.Object({ circuitId: Id, order }))),
});
export const SupersetSelection = Type.Object({ exercises: chosen(ChosenExercise, 2) });

/** The place of the first of these new blocks, if there are letters for all. */
export function nextOrder(db: Database, workoutId: number, added: number) {
  const blocks = db.get<{ count: number; last: number }>`
    SELECT count(*) AS count, coalesce(max("order"), 0) AS last FROM workout_set WHERE workout_id = ${workoutId}`;
  if (!blocks || blocks.count + added > MOST_BLOCKS) {
    throw new Refusal(400, `A session has ${MOST_BLOCKS} blocks at most.`);
  }
  return blocks.last + 1;
}

const planExercise = (
  db: Database,
  { id, param1Type, param2Type }: ExerciseRow,
  place: { workout_set_id: number; order: number; setCount: number },
) => db.insert('workout_set_exercise', { ...place, exercise_id: id, param1Type, param2Type });

/** Puts a block for each exercise and circuit at the end of a workout, in the order in which they were chosen. */
export function addBlocks(
  db: Database,
  workoutId: number,
  userId: number,
  { exercises, circuits = [] }: Type.Static<typeof Selection>,
) {
  const selected = [...exercises, ...circuits].sort((a, b) => a.order - b.order);
  const first = nextOrder(db, workoutId, selected.length);
  for (const [index, item] of selected.entries()) {
    const place = { workout_id: workoutId, order: first + index };
    if ('exerciseId' in item) {
      const exercise = exerciseFor(db, userId, item.exerciseId);
      const workout_set_id = db.insert('workout_set', { ...place, title: exercise.title });
      planExercise(db, exercise, { workout_set_id, order: 1, setCount: 1 });
      continue;
    }
    const circuit = circuitFor(db, userId, item.circuitId);
    const workout_set_id = db.insert('workout_set', {
      ...place,
      title: circuit.title,
      instruction: circuit.instructions ?? '',
      circuit_id: circuit.id,
      leaderboardType: circuit.leaderboard,
    });
    const parts = db.all<ExerciseRow>`
      SELECT exercise.* FROM circuit_exercise JOIN exercise ON exercise.id = exercise_id
      WHERE circuit_id = ${circuit.id} ORDER BY "order"`;
    for (const [part, exercise] of parts.entries()) {
      planExercise(db, exercise, { workout_set_id, order: part + 1, setCount: 0 });
    }
  }
}

/** Puts one block with all these exercises at the end of a workout. */
export function addSuperset(
  db: Database,
  workoutId: number,
  userId: number,
  { exercises }: Type.Static<typeof SupersetSelection>,
) {
  const workout_set_id = db.insert('workout_set', {
    workout_id: workoutId,
    order: nextOrder(db, workoutId, 1),
    title: SUPERSET,
  });
  for (const [index, { exerciseId }] of exercises.toSorted((a, b) => a.order - b.order).entries()) {
    planExercise(db, exerciseFor(db, userId, exerciseId), { workout_set_id, order: index + 1, setCount: 1 });
  }
}
