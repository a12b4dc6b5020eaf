import type { Database } from '../database.ts';
import type { WorkoutSetExerciseRow, WorkoutSetRow } from '../tables.ts';
import { SUPERSET } from './addBlocks.ts';
import { found } from './errors.ts';

type NamedBlock = Pick<WorkoutSetRow, 'id' | 'title'>;

const exercisesOf = (db: Database, { id }: NamedBlock) =>
  db.all<WorkoutSetExerciseRow & { title: string }>`
    SELECT planned.*, title FROM workout_set_exercise AS planned JOIN exercise ON exercise.id = exercise_id
    WHERE workout_set_id = ${id} ORDER BY planned."order"`;

const titlesOf = (db: Database, block: NamedBlock) => exercisesOf(db, block).map(({ title }) => title);

/** A title that nobody has typed follows the exercises: one gives its name to the block, several are a superset. */
function nameAfterExercises(db: Database, block: NamedBlock, formerTitles: string[]) {
  if (block.title !== SUPERSET && !formerTitles.includes(block.title)) return;
  const titles = titlesOf(db, block);
  if (titles.length === 1) db.update('workout_set', block.id, { title: titles[0] });
  else if (!titles.includes(block.title)) db.update('workout_set', block.id, { title: SUPERSET });
}

/** Plans another exercise in the place of one. */
export function replaceExercise(
  db: Database,
  plannedId: number,
  next: Partial<WorkoutSetExerciseRow> & Pick<WorkoutSetExerciseRow, 'exercise_id'>,
) {
  const block = found(
    db.get<NamedBlock>`
      SELECT id, title FROM workout_set
      WHERE id = (SELECT workout_set_id FROM workout_set_exercise WHERE id = ${plannedId})`,
  );
  const formerTitles = titlesOf(db, block);
  db.update('workout_set_exercise', plannedId, next);
  nameAfterExercises(db, block, formerTitles);
}

/** Makes one superset of two blocks. The second one is kept with its first exercise, for a split at the same place. */
export function joinBlocks(db: Database, first: WorkoutSetRow, second: WorkoutSetRow, isCoach: boolean) {
  const { title, instruction, type, leaderboardType, leaderboardInstruction } = second;
  const [exercise] = exercisesOf(db, second);
  const joined_block = JSON.stringify({
    // A block that nobody has named takes the name of the exercise that stands there when it is split off.
    title: title === exercise.title ? undefined : title,
    instruction,
    type,
    leaderboardType,
    leaderboardInstruction,
  });
  db.update('workout_set_exercise', exercise.id, { joined_block });
  // A block on an athlete's own calendar has its exercise's name until it becomes a superset. Coaches name theirs.
  if (!isCoach && ['', ...titlesOf(db, first)].includes(first.title)) {
    db.update('workout_set', first.id, { title: SUPERSET });
  }
  // They come behind the exercises that the first block has already.
  db.run`UPDATE workout_set_exercise SET workout_set_id = ${first.id}, "order" = "order" + 1000
         WHERE workout_set_id = ${second.id}`;
  db.run`DELETE FROM workout_set WHERE id = ${second.id}`;
}

/** The exercise and those after it become the next block: the one that was joined there, or a new one. */
export function splitBlock(db: Database, block: WorkoutSetRow, exercise: WorkoutSetExerciseRow) {
  const formerTitles = titlesOf(db, block);
  const order = block.order + 1;
  db.run`UPDATE workout_set SET "order" = "order" + 1 WHERE workout_id = ${block.workout_id} AND "order" >= ${order}`;
  const { title } = found(exercisesOf(db, block).find(({ id }) => id === exercise.id));
  const next: Pick<WorkoutSetRow, 'title'> = exercise.joined_block
    ? { title, ...JSON.parse(exercise.joined_block) }
    : { title: block.title };
  const id = db.insert('workout_set', { ...next, workout_id: block.workout_id, order });
  db.run`UPDATE workout_set_exercise SET workout_set_id = ${id}
         WHERE workout_set_id = ${block.id} AND "order" >= ${exercise.order}`;
  nameAfterExercises(db, block, formerTitles);
  nameAfterExercises(db, { id, title: next.title }, formerTitles);
}

/** Takes a planned exercise out of its block. Answers false for the last one: that goes with its block. */
export function removeExercise(db: Database, block: WorkoutSetRow, exerciseId: number) {
  const formerTitles = titlesOf(db, block);
  if (formerTitles.length < 2) return false;
  // Sets of athletes who have yet to hear of this may still arrive: by these rows they find the exercise that stood here.
  db.run`
    INSERT OR IGNORE INTO former_exercise (saved_workout_set_exercise_id, exercise_id)
    SELECT saved.id, coalesce(saved.exercise_id, planned.exercise_id)
    FROM saved_workout_set_exercise AS saved JOIN workout_set_exercise AS planned ON planned.id = workout_set_exercise_id
    WHERE planned.id = ${exerciseId}`;
  db.run`DELETE FROM workout_set_exercise WHERE id = ${exerciseId}`;
  nameAfterExercises(db, block, formerTitles);
  return true;
}
