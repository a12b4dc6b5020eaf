import type { SetFields, SetValue } from '@/training/sets';
import type { Database } from '../database.ts';
import type { ExerciseRow } from '../tables.ts';
import { KILOGRAMS, LINEAR, PERCENT, REPS } from './kinds.ts';
import { SETS, type SessionExercise, type SetState } from './sessionExercises.ts';
import { isWeight, valueOut, weightIn } from './weights.ts';

/** Kinds whose prescription differs from what is lifted for it. */
const isRelative = (kind: number) => kind === PERCENT || kind === LINEAR;

export type ExerciseRecord = SetFields & {
  /** What the person has changed, where the app says so: the rest may be older than what is stored. */
  unsavedFields?: string[];
  completed?: boolean;
  notes?: string | null;
  instanceSetCount?: number;
  setCount?: number;
  param_1_type?: number;
  param_2_type?: number;
};

/** Keypads send numbers as texts, as they were typed: "5", "5." and ".5". */
const parse = (value: SetValue) =>
  typeof value === 'string' && /^-?(\d+\.?\d*|\.\d+)$/.test(value) ? Number(value) : value;

const areSame = (sent: SetValue, known: SetValue) => (parse(sent) ?? '') === (parse(known) ?? '');

const madeOf = (flag: number | string | null | undefined) => {
  const made = Number(flag ?? 0);
  return made > 0 ? (made === 2 ? 2 : 1) : 0;
};

/** What a set holds after a save. A value that comes back as it was sent stays as it is stored. */
function valueIn(
  sent: SetValue | undefined,
  kind: number,
  state: SetState,
  position: 0 | 1,
  isMetric: boolean,
) {
  if (kind === 0) return null;
  const current = state.values[position];
  if (sent === undefined || areSame(sent, valueOut(kind, current, isMetric))) return current;
  const value = parse(sent);
  return isWeight(kind) ? weightIn(value, isMetric) : value;
}

function savePrescription(
  db: Database,
  prescribed: NonNullable<SessionExercise['prescribed']>,
  record: ExerciseRecord,
  kinds: [number, number],
  values: [SetValue, SetValue][],
) {
  db.update('workout_set_exercise', prescribed.id, {
    setCount: record.setCount ?? prescribed.setCount,
    param1Type: kinds[0],
    param2Type: kinds[1],
  });
  db.run`DELETE FROM prescribed_value WHERE workout_set_exercise_id = ${prescribed.id}`;
  for (const set of SETS.slice(0, values.length)) {
    const planned = ([1, 2] as const).map((parameter) => {
      const kind = kinds[parameter - 1];
      if (!isRelative(kind)) return values[set - 1][parameter - 1];
      // A weight is no percentage: one that has just become relative begins without a prescription.
      if (kind !== prescribed.kinds[parameter - 1]) return null;
      const sent = record[`param_${parameter}_rx_${set}`];
      return sent === undefined ? prescribed.values[set - 1][parameter - 1] : parse(sent);
    });
    db.run`INSERT INTO prescribed_value VALUES (${prescribed.id}, ${set}, ${planned[0]}, ${planned[1]})`;
  }
}

/** The record with what is stored in place of what the person has not changed. */
function withStored(record: ExerciseRecord, { sets, completed, notes }: SessionExercise): ExerciseRecord {
  const { unsavedFields } = record;
  if (!unsavedFields) return record;
  const lastSet = sets.findLastIndex(({ values, made }) => made > 0 || values[0] || values[1]);
  const stored: ExerciseRecord = { completed: Boolean(completed), notes, instanceSetCount: lastSet + 1 };
  for (const set of SETS) {
    stored[`param_1_data_${set}`] = undefined;
    stored[`param_2_data_${set}`] = undefined;
    stored[`param_${set}_made`] = sets[set - 1].made;
  }
  const unchanged = Object.entries(stored).filter(([field]) => !unsavedFields.includes(field));
  return { ...record, ...Object.fromEntries(unchanged) };
}

/**
 * Stores what was logged in an exercise; `isMetric` is the unit of the sent weights. On the athlete's own
 * calendar it becomes the prescription too.
 */
export function saveExercise(
  db: Database,
  exercise: SessionExercise,
  sent: ExerciseRecord,
  isMetric: boolean,
  isOwnCalendar: boolean,
) {
  const { prescribed } = exercise;
  const record = withStored(sent, exercise);
  const kinds: [number, number] = [
    record.param_1_type ?? exercise.kinds[0],
    record.param_2_type ?? exercise.kinds[1],
  ];
  const count = Math.min(record.instanceSetCount ?? prescribed?.setCount ?? 1, SETS.length);
  const values = SETS.slice(0, count).map((set): [SetValue, SetValue] => {
    const state = exercise.sets[set - 1];
    return [
      valueIn(record[`param_1_data_${set}`], kinds[0], state, 0, isMetric),
      valueIn(record[`param_2_data_${set}`], kinds[1], state, 1, isMetric),
    ];
  });
  const becomesPrescription = isOwnCalendar && prescribed !== undefined;
  if (becomesPrescription) savePrescription(db, prescribed, record, kinds, values);

  let isTouched = Boolean(record.completed || record.notes);
  db.run`DELETE FROM logged_value WHERE saved_workout_set_exercise_id = ${exercise.id}`;
  for (const set of SETS) {
    const { starts } = exercise.sets[set - 1];
    const made = set <= count ? madeOf(record[`param_${set}_made`]) : 0;
    const [first, second] = ([0, 1] as const).map((position) => {
      const value = set <= count ? values[set - 1][position] : null;
      const start = becomesPrescription && !isRelative(kinds[position]) ? value : starts[position];
      // An open set goes on following its prescription; a done one keeps what was done.
      if (kinds[position] === 0 || (made === 0 && areSame(value, start))) return null;
      return value ?? '';
    });
    if (made === 0 && first === null && second === null) continue;
    isTouched = true;
    db.run`INSERT INTO logged_value VALUES (${exercise.id}, ${set}, ${first}, ${second}, ${made})`;
  }

  const isAsPrescribed =
    !isTouched &&
    prescribed?.exercise_id === exercise.exercise_id &&
    (becomesPrescription || (kinds[0] === prescribed.kinds[0] && kinds[1] === prescribed.kinds[1]));
  db.update('saved_workout_set_exercise', exercise.id, {
    exercise_id: isAsPrescribed ? null : exercise.exercise_id,
    param_1_type: isAsPrescribed ? null : kinds[0],
    param_2_type: isAsPrescribed ? null : kinds[1],
    completed: record.completed,
    notes: record.notes,
  });
}

const isAnyWeight = (kind: number) => isWeight(kind) || kind === KILOGRAMS;

/**
 * Puts another exercise in the place of one. Repetitions stay; loads do not, they belong to the old one.
 * On the own calendar the prescription changes with it, so that a percentage gives the new exercise's load.
 */
export function swapExercise(
  db: Database,
  exercise: SessionExercise,
  next: ExerciseRow,
  isOwnCalendar: boolean,
) {
  const nextKinds = [next.param1Type, next.param2Type];
  const kinds = exercise.kinds.map((kind, position) =>
    isAnyWeight(kind) && isAnyWeight(nextKinds[position]) ? kind : nextKinds[position],
  );
  const isEmptied = kinds.map(
    (kind, position) =>
      kind !== exercise.kinds[position] || (isAnyWeight(kind) && kinds[1 - position] === REPS),
  );
  db.run`DELETE FROM logged_value WHERE saved_workout_set_exercise_id = ${exercise.id}`;

  if (isOwnCalendar && exercise.prescribed) {
    const { id, kinds: plannedKinds } = exercise.prescribed;
    const isKept = kinds.map(
      (kind, position) => !isEmptied[position] || (isRelative(kind) && kind === plannedKinds[position]),
    );
    db.update('workout_set_exercise', id, {
      exercise_id: next.id,
      param1Type: kinds[0],
      param2Type: kinds[1],
    });
    db.run`UPDATE prescribed_value SET param1Data = iif(${isKept[0]}, param1Data, NULL),
             param2Data = iif(${isKept[1]}, param2Data, NULL)
           WHERE workout_set_exercise_id = ${id}`;
  } else {
    for (const [index, { values }] of exercise.sets.entries()) {
      const [first, second] = values.map((value, position) => (isEmptied[position] ? '' : value));
      if (!first && !second && values.every((value) => value === null)) continue;
      db.run`INSERT INTO logged_value VALUES (${exercise.id}, ${index + 1}, ${first}, ${second}, 0)`;
    }
  }

  const isAsPrescribed = isOwnCalendar && exercise.prescribed !== undefined;
  db.update('saved_workout_set_exercise', exercise.id, {
    exercise_id: isAsPrescribed ? null : next.id,
    param_1_type: isAsPrescribed ? null : kinds[0],
    param_2_type: isAsPrescribed ? null : kinds[1],
    completed: false,
  });
  db.update('saved_workout_set', exercise.saved_workout_set_id, { completed: false });
  db.update('saved_workout', exercise.saved_workout_id, { completed: false });
}
