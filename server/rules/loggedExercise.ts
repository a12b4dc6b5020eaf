import type { SetNumber } from '@/training/sets';
import type { Database } from '../database.ts';
import type { UserRow } from '../tables.ts';
import { addOwnBlock } from './athleteSessions.ts';
import { forgetEntries, hasCome, type Save } from './entries.ts';
import { findExerciseFor, findExerciseSeenAt } from './library.ts';
import { areSameKinds, type ExerciseRecord, holdsSets } from './saveExercise.ts';
import { SETS } from './sessionExercises.ts';
import { replaceExercise } from './supersets.ts';

// Sets belong to the exercise that the person saw. The plan, or somebody else, may have put another in its place by the
// time they arrive: the first sets decide what stands there, and those of the other exercise get a block of their own.

type Kinds = [number, number];
type Place = {
  saved_workout_id: number;
  workout_set_exercise_id: number | null;
  exercise_id: number | null;
  param_1_type: number;
  param_2_type: number;
  isLogged: 0 | 1;
};

/** Puts what was logged of an exercise beside the one that replaces it. */
function addReplaced(
  db: Database,
  replaced_by_id: number,
  sessionId: number,
  exercise_id: number,
  kinds: Kinds,
) {
  return db.insert('saved_workout_set_exercise', {
    saved_workout_set_id: addOwnBlock(db, sessionId),
    order: 1,
    exercise_id,
    param_1_type: kinds[0],
    param_2_type: kinds[1],
    replaced_by_id,
  });
}

/** Remembers which exercise stood in a place before another one took it: sets of it may still arrive, and belong to it. */
const noteFormer = (db: Database, id: number, exercise_id: number) =>
  db.run`
    INSERT OR IGNORE INTO former_exercise (saved_workout_set_exercise_id, exercise_id) VALUES (${id}, ${exercise_id})`;

const fieldsOf = (set: SetNumber) =>
  [`param_1_data_${set}`, `param_2_data_${set}`, `param_${set}_made`] as const;

/**
 * The log with what else the person sees in each changed set, as if it had been changed, too: the set's tick, which a swap
 * or somebody else may have removed meanwhile. If the log goes to another exercise than it was sent for (`isElsewhere`), the
 * set may be missing there, and needs both values.
 */
function withSets<Log extends ExerciseRecord & Save>(log: Log, isElsewhere: boolean): Log {
  const enteredAt = log.enteredAt && { ...log.enteredAt };
  const unsavedFields = log.unsavedFields?.flatMap((field) => {
    const fields = SETS.map(fieldsOf).find((ofSet) => ofSet.some((one) => one === field));
    if (!fields) return field;
    const [, , made] = fields;
    if (log[made] && enteredAt) enteredAt[made] = Math.max(enteredAt[made] ?? 0, enteredAt[field] ?? 0);
    if (isElsewhere) return fields;
    return log[made] ? [field, made] : field;
  });
  return { ...log, unsavedFields: unsavedFields && [...new Set(unsavedFields)], enteredAt };
}

/**
 * The log without the ticks of sets that were sent earlier. Those got a block of their own when another exercise took this
 * place, and would stand twice.
 */
function withoutEarlierSets<Log extends ExerciseRecord & Save>(log: Log): Log {
  const { unsavedFields } = log;
  if (!unsavedFields) return log;
  const earlier = SETS.filter((set) => !fieldsOf(set).some((field) => unsavedFields.includes(field)));
  return { ...log, ...Object.fromEntries(earlier.map((set) => [`param_${set}_made`, 0])) };
}

const isLoggedElsewhere = (db: Database, id: number, device: string) =>
  db.get`
    SELECT 1 FROM logged_value
    JOIN entry ON record_id = saved_workout_set_exercise_id
      AND field IN ('param_' || "set" || '_made', 'param_1_data_' || "set", 'param_2_data_' || "set")
    WHERE saved_workout_set_exercise_id = ${id} AND made > 0 AND device <> ${device}` !== undefined;

/** Where to store a log that a device has sent for the exercise `id`: the id of the right exercise, and the log for it. */
export function placeLog<Log extends ExerciseRecord & Save & { exerciseId?: number }>(
  db: Database,
  id: number,
  athlete: UserRow,
  isOwnCalendar: boolean,
  device: string,
  log: Log,
) {
  // A device that does not know whether its call got through sends the same log once more. Such a repeat must not bring back
  // kinds of values, such as pounds, that the plan or somebody else has changed since.
  const isRepeat = hasCome(db, id, device, log);
  const settled = isRepeat ? { ...log, param_1_type: undefined, param_2_type: undefined } : log;
  const seen =
    log.exerciseId &&
    (findExerciseFor(db, athlete.id, log.exerciseId) ?? findExerciseSeenAt(db, id, log.exerciseId));
  const place = db.get<Place>`
    SELECT saved_workout_id, workout_set_exercise_id,
      coalesce(saved.exercise_id, planned.exercise_id) AS exercise_id,
      coalesce(saved.param_1_type, planned.param1Type, 0) AS param_1_type,
      coalesce(saved.param_2_type, planned.param2Type, 0) AS param_2_type,
      EXISTS (SELECT 1 FROM logged_value WHERE saved_workout_set_exercise_id = saved.id AND made > 0) AS isLogged
    FROM saved_workout_set_exercise AS saved
    JOIN saved_workout_set AS block ON block.id = saved_workout_set_id
    LEFT JOIN workout_set_exercise AS planned ON planned.id = workout_set_exercise_id
    WHERE saved.id = ${id}`;
  const asSeen = { id, log: withSets(settled, false) };
  if (!seen || !place) return asSeen;

  const kinds: Kinds = [log.param_1_type ?? seen.param1Type, log.param_2_type ?? seen.param2Type];
  const isSeen = (there: Pick<Place, 'exercise_id' | 'param_1_type' | 'param_2_type'>) =>
    there.exercise_id === seen.id &&
    (!holdsSets(log) || isRepeat || areSameKinds(kinds, [there.param_1_type, there.param_2_type]));
  if (isSeen(place)) return asSeen;
  const replaced = db.all<Place & { id: number }>`
    SELECT replaced.* FROM saved_workout_set_exercise AS replaced JOIN saved_workout_set AS block ON block.id = saved_workout_set_id
    WHERE replaced_by_id = ${id} AND saved_workout_id IS NOT NULL`.find(isSeen);
  if (replaced) return { id: replaced.id, log: withSets(settled, true) };
  if (place.exercise_id !== null && !holdsSets(log)) return asSeen;
  // If only this device has logged here, it knows all the sets. When the kinds of their values were changed without its
  // knowledge, all of them go back to the kinds that it shows, together with the new set.
  const isOwnLog = place.exercise_id === seen.id && !isLoggedElsewhere(db, id, device);
  if (place.isLogged && !isOwnLog) {
    return { id: addReplaced(db, id, place.saved_workout_id, seen.id, kinds), log: withSets(log, true) };
  }

  // On the own calendar the plan goes along with what is done.
  const planned = isOwnCalendar && place.workout_set_exercise_id;
  if (planned) replaceExercise(db, planned, { exercise_id: seen.id });
  db.update('saved_workout_set_exercise', id, { exercise_id: planned ? null : seen.id });
  if (place.exercise_id === seen.id) return { id, log: withSets(log, true) };
  if (place.exercise_id !== null) noteFormer(db, id, place.exercise_id);
  forgetEntries(db, id);
  return { id, log: withSets(withoutEarlierSets(log), true) };
}

/**
 * To be called before another exercise takes the place of this one. If other devices have logged sets in it, they are kept
 * in a block of their own: whoever makes the swap may not have seen them.
 */
export function keepLogOfOthers(
  db: Database,
  exercise: { id: number; saved_workout_id: number; exercise_id: number; kinds: Kinds },
  device: string,
) {
  const { id, saved_workout_id, exercise_id, kinds } = exercise;
  noteFormer(db, id, exercise_id);
  if (isLoggedElsewhere(db, id, device)) {
    const replaced = addReplaced(db, id, saved_workout_id, exercise_id, kinds);
    db.run`INSERT INTO logged_value (saved_workout_set_exercise_id, "set", param_1_data, param_2_data, made)
           SELECT ${replaced}, "set", param_1_data, param_2_data, made FROM logged_value WHERE saved_workout_set_exercise_id = ${id}`;
    db.run`UPDATE entry SET record_id = ${replaced} WHERE record_id = ${id} AND field LIKE 'param%'`;
  } else forgetEntries(db, id);
}
