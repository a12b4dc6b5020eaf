import type { DataKey, SetFields, SetNumber, SetValue } from '@/training/sets';
import type { Database } from '../database.ts';
import type { ExerciseRow, UserRow } from '../tables.ts';
import { LINEAR, PERCENT, REPS } from './kinds.ts';
import { SETS, type SessionExercise } from './sessionExercises.ts';
import { replaceExercise } from './supersets.ts';
import { isAnyWeight, isWeight, valueOut, weightIn, weightOut } from './weights.ts';

/** Kinds whose prescription differs from what is lifted for it. */
const isRelative = (kind: number) => kind === PERCENT || kind === LINEAR;

export type ExerciseRecord = SetFields & {
  /** What the person has changed, where the app says so: the rest may be older than what is stored. */
  unsavedFields?: string[];
  completed?: boolean;
  notes?: string | null;
  instanceSetCount?: number;
  setCount?: number;
  /** The unit in which the person sees the weights. */
  isMetric?: boolean;
  /** The weights as they stood before that unit was switched. */
  inOtherUnit?: { [key in DataKey]?: SetValue };
  param_1_type?: number;
  param_2_type?: number;
};

/** Keypads send numbers as texts, as they were typed: "5", "5." and ".5". */
const parse = (value: SetValue) =>
  typeof value === 'string' && /^-?(\d+\.?\d*|\.\d+)$/.test(value) ? Number(value) : value;

const areSame = (sent: SetValue, known: SetValue) => (parse(sent) ?? '') === (parse(known) ?? '');

type Kinds = readonly [number, number];

const kindsOf = ({ param_1_type, param_2_type }: ExerciseRecord, [first, second]: Kinds): Kinds => [
  param_1_type ?? first,
  param_2_type ?? second,
];

const madeOf = (flag: number | string | null | undefined) => {
  const made = Number(flag ?? 0);
  return made > 0 ? (made === 2 ? 2 : 1) : 0;
};

/** A stored value as the app sends it back: it shows weights in one unit and may send them in another. */
function valueBack(kind: number, stored: SetValue, isShownMetric: boolean, isMetric: boolean) {
  const shown = valueOut(kind, stored, isShownMetric);
  return isWeight(kind) ? weightOut(weightIn(shown, isShownMetric), isMetric) : shown;
}

/** What a set holds after a save. A value that comes back as it was sent stays as it is stored. */
function valueIn(
  record: ExerciseRecord,
  key: DataKey,
  kind: number,
  current: SetValue,
  isMetric: boolean,
): SetValue {
  if (kind === 0) return null;
  const { [key]: sent, isMetric: isShownMetric = isMetric } = record;
  if (sent === undefined || areSame(sent, valueBack(kind, current, isShownMetric, isMetric))) return current;
  const value = parse(sent);
  if (!isWeight(kind)) return value;
  // When the unit was switched after typing, the weight is stored as it was typed, not as it was converted and rounded.
  const typed = weightIn(parse(record.inOtherUnit?.[key] ?? null), !isMetric);
  return weightOut(typed, isMetric) === value ? typed : weightIn(value, isMetric);
}

/** Stores a set as it was logged: its two values, and whether it is open (0), made (1) or missed (2). */
export const addSet = (
  db: Database,
  exerciseId: number,
  set: number,
  [first, second]: SetValue[],
  made: number,
) =>
  db.run`
    INSERT INTO logged_value (saved_workout_set_exercise_id, "set", param_1_data, param_2_data, made)
    VALUES (${exerciseId}, ${set}, ${first}, ${second}, ${made})`;

function savePrescription(
  db: Database,
  prescribed: NonNullable<SessionExercise['prescribed']>,
  record: ExerciseRecord,
  kinds: Kinds,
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

/** Whether sets were changed: without a list, anything may have been. */
export const holdsSets = ({ unsavedFields }: Pick<ExerciseRecord, 'unsavedFields'>) =>
  !unsavedFields || unsavedFields.some((field) => field.startsWith('param_'));

/** Whether two records measure the same. Weights, percentages and steps are all logged as loads in pounds: one kind. */
export const areSameKinds = (sent: Kinds, stored: Kinds) =>
  sent.every((kind, position) => kind === stored[position] || (isWeight(kind) && isWeight(stored[position])));

/** The record with what is stored in place of what the person has not changed. */
function withStored(record: ExerciseRecord, exercise: SessionExercise): ExerciseRecord {
  const { unsavedFields } = record;
  if (!unsavedFields) return record;
  const isChanged = (field: string) => unsavedFields.includes(field);
  const { sets, kinds, prescribed } = exercise;
  const merged: ExerciseRecord = { ...record };
  if (!isChanged('completed')) merged.completed = Boolean(exercise.completed);
  if (!isChanged('notes')) merged.notes = exercise.notes;
  if (!isChanged('instanceSetCount')) merged.setCount = prescribed?.setCount;
  for (const set of SETS.slice(0, prescribed?.setCount)) {
    merged[`param_1_rx_${set}`] = undefined;
    merged[`param_2_rx_${set}`] = undefined;
  }
  // The person saw other kinds of values than those that stand here now: then the stored sets give way to the whole log.
  if (holdsSets(record) && !areSameKinds(kindsOf(record, kinds), kinds)) return merged;

  [merged.param_1_type, merged.param_2_type] = kinds;
  let lastSet = isChanged('instanceSetCount') ? (record.instanceSetCount ?? 0) : (prescribed?.setCount ?? 1);
  for (const set of SETS) {
    const { values, made } = sets[set - 1];
    const [first, second, flag] = [
      `param_1_data_${set}`,
      `param_2_data_${set}`,
      `param_${set}_made`,
    ] as const;
    // Whoever marks an open set means the values that stand there, also those of a plan that has changed since.
    if (made > 0 || !isChanged(flag)) {
      // What somebody has done stays when another, who has yet to hear of it, types or removes something there.
      const isUnseen = made > 0 && !isChanged(flag) && madeOf(record[flag]) === 0;
      for (const field of [first, second]) {
        if (isUnseen || !isChanged(field)) merged[field] = undefined;
      }
      if (!isChanged(flag)) merged[flag] = made;
    }
    const isHeld = [merged[first] ?? values[0], merged[second] ?? values[1], madeOf(merged[flag])].some(
      Boolean,
    );
    if (isHeld && (made > 0 || !isChanged('instanceSetCount'))) lastSet = Math.max(lastSet, set);
  }
  merged.instanceSetCount = lastSet;
  return merged;
}

/**
 * Stores what was logged in an exercise; `isMetric` is the unit of the sent weights. On the athlete's own
 * calendar it becomes the prescription too.
 */
export function saveExercise(
  db: Database,
  read: () => SessionExercise,
  sent: ExerciseRecord,
  isMetric: boolean,
  isOwnCalendar: boolean,
) {
  const exercise = read();
  const { prescribed } = exercise;
  const record = withStored(sent, exercise);
  const kinds = kindsOf(record, exercise.kinds);
  const count = Math.min(record.instanceSetCount ?? prescribed?.setCount ?? 1, SETS.length);
  const values = SETS.slice(0, count).map((set): [SetValue, SetValue] => {
    const [first, second] = exercise.sets[set - 1].values;
    return [
      valueIn(record, `param_1_data_${set}`, kinds[0], first, isMetric),
      valueIn(record, `param_2_data_${set}`, kinds[1], second, isMetric),
    ];
  });
  const becomesPrescription = isOwnCalendar && prescribed?.exercise_id === exercise.exercise_id;
  if (becomesPrescription) savePrescription(db, prescribed, record, kinds, values);
  // Read again, as the loads of percentages and steps follow from the plan that was just changed.
  const replanned = becomesPrescription && kinds.some(isRelative) ? read() : exercise;

  // A coach adds sets to a log, not to the plan, also on the athlete's own calendar.
  const plannedCount = becomesPrescription ? (record.setCount ?? prescribed.setCount) : 0;
  let isTouched = Boolean(record.completed || record.notes);
  db.run`DELETE FROM logged_value WHERE saved_workout_set_exercise_id = ${exercise.id}`;
  for (const set of SETS) {
    const { starts } = exercise.sets[set - 1];
    const made = set <= count ? madeOf(record[`param_${set}_made`]) : 0;
    const [first, second] = ([0, 1] as const).map((position) => {
      const value = set <= count ? values[set - 1][position] : null;
      const [kind, kindBefore] = [kinds[position], exercise.kinds[position]];
      // A planned load stays in the set when the plan now asks for another kind of load, such as a percentage.
      const startsAnew = kind !== kindBefore && isAnyWeight(kind) && isAnyWeight(kindBefore);
      const start = set <= plannedCount && !isRelative(kind) ? value : startsAnew ? null : starts[position];
      const nextStart = isRelative(kind) ? replanned.sets[set - 1].starts[position] : start;
      // An open set goes on following its prescription; a done one keeps what was done.
      const isAsPlanned =
        areSame(value, start) ||
        areSame(value, nextStart) ||
        (nextStart !== null && isChosenAnew(exercise, replanned, set, position));
      if (kinds[position] === 0 || (made === 0 && isAsPlanned)) return null;
      return value ?? '';
    });
    if (made === 0 && first === null && second === null) continue;
    isTouched = true;
    addSet(db, exercise.id, set, [first, second], made);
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

/** Whoever chooses another percentage for a set means the load that follows from it, also where another one was typed. */
function isChosenAnew(before: SessionExercise, now: SessionExercise, set: SetNumber, position: 0 | 1) {
  const plans = [before, now].map(({ prescribed }) => prescribed?.values[set - 1][position] ?? null);
  return set <= (before.prescribed?.setCount ?? 0) && !areSame(plans[0], plans[1]);
}

/** What a percentage of the athlete's working max comes to: a whole number, rounded up. */
function loadFor(db: Database, athlete: UserRow, exercise: ExerciseRow, percentage: SetValue) {
  const max = db.get<{ value: number }>`
    SELECT value FROM working_max
    WHERE user_id = ${athlete.id} AND exercise_id = ${exercise.reference_max_exercise_id ?? exercise.id}`;
  if (!max || typeof percentage !== 'number') return '';
  const isMetric = Boolean(athlete.use_metric);
  return weightIn(Math.ceil((weightOut(max.value, isMetric) * percentage) / 100), isMetric);
}

/**
 * Which of the planned values hold for an exercise that stands in the place of another. A load belongs to the old one;
 * repetitions, percentages and steps are asked of the new one, too.
 */
export const holdAfterSwap = (planned: readonly number[], kinds: readonly number[]) =>
  kinds.map(
    (kind, position) =>
      kind === planned[position] && (isRelative(kind) || !isAnyWeight(kind) || kinds[1 - position] !== REPS),
  );

/**
 * Puts another exercise in the place of one. Repetitions stay; loads do not, they belong to the old one. A
 * percentage gives the new one's load. On the own calendar the prescription changes with it.
 */
export function swapExercise(
  db: Database,
  exercise: SessionExercise,
  next: ExerciseRow,
  athlete: UserRow,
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
    const isKept = holdAfterSwap(plannedKinds, kinds);
    replaceExercise(db, id, { exercise_id: next.id, param1Type: kinds[0], param2Type: kinds[1] });
    db.run`UPDATE prescribed_value SET param1Data = iif(${isKept[0]}, param1Data, NULL),
             param2Data = iif(${isKept[1]}, param2Data, NULL)
           WHERE workout_set_exercise_id = ${id}`;
  } else {
    const { prescribed } = exercise;
    const areKept = kinds.every((kind, position) => kind === exercise.kinds[position]);
    for (const [index, { values }] of exercise.sets.entries()) {
      const [first, second] = values.map((value, position) => {
        if (!isEmptied[position]) return value;
        const isPercentage =
          areKept && kinds[position] === PERCENT && prescribed?.kinds[position] === PERCENT;
        return isPercentage ? loadFor(db, athlete, next, prescribed.values[index][position]) : '';
      });
      // Without an entry a planned set would follow the prescription of the old exercise.
      if (index >= (prescribed?.setCount ?? 0) && values.every((value) => value === null)) continue;
      addSet(db, exercise.id, index + 1, [first, second], 0);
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
