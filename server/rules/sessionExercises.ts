import type { SetValue } from '@/training/sets';
import type { Database } from '../database.ts';
import type { Flag, LoggedValueRow, PrescribedValueRow, UserRow } from '../tables.ts';
import { LINEAR, PERCENT } from './kinds.ts';
import { stepOut, weightIn, weightOut } from './weights.ts';

export const SETS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const;

export type SetState = {
  /** What the set starts from before anything is logged: the prescription, a percentage as its weight. */
  starts: [SetValue, SetValue];
  /** What it holds now, weights in pounds. */
  values: [SetValue, SetValue];
  made: 0 | 1 | 2;
};

export type SessionExercise = {
  id: number;
  saved_workout_id: number;
  saved_workout_set_id: number;
  completed: Flag;
  notes: string | null;
  exercise_id: number;
  title: string;
  instructions: string | null;
  videoUrl: string | null;
  reference_max_exercise_id: number | null;
  kinds: [number, number];
  /** Missing for an exercise that the athlete added. */
  prescribed?: {
    id: number;
    exercise_id: number;
    title: string;
    reference_max_exercise_id: number | null;
    instruction: string;
    setCount: number;
    kinds: [number, number];
    /** Of the ten sets. */
    values: [SetValue, SetValue][];
  };
  /** The ten sets. */
  sets: SetState[];
};

type Row = Omit<SessionExercise, 'kinds' | 'prescribed' | 'sets'> & {
  sort_key: string;
  param_1_type: number;
  param_2_type: number;
  prescribed_id: number | null;
  prescribed_exercise_id: number;
  prescribed_title: string;
  prescribed_reference: number | null;
  instruction: string;
  setCount: number;
  param1Type: number;
  param2Type: number;
};

function groupBySet<Row extends { set: number }>(rows: Row[], keyOf: (row: Row) => number) {
  const groups = new Map<number, Row[]>();
  for (const row of rows) {
    const group = groups.get(keyOf(row)) ?? [];
    group[row.set] = row;
    groups.set(keyOf(row), group);
  }
  return groups;
}

type Lifted = { id: number; sort_key: string; weights: number[] };

/**
 * What an athlete lifted in exercises that go up by a step each time: set by set, the latest first. CROSS JOIN and "+"
 * have SQLite walk the athlete's own sessions, not everybody's sets of these exercises.
 */
function liftedWeights(db: Database, athleteId: number, exerciseIds: number[]) {
  const lifted = new Map<number, Lifted[]>();
  if (exerciseIds.length === 0) return lifted;
  const rows = db.all<Omit<Lifted, 'weights'> & { exercise_id: number; set: number; weight: number }>`
    SELECT exercise.id, sort_key, exercise_id, "set",
      iif(param_1_type IN (1, 2, 9), param_1_data, param_2_data) AS weight
    FROM session
    CROSS JOIN saved_workout_set AS block ON saved_workout_id = session.id
    CROSS JOIN saved_workout_set_exercise AS exercise ON saved_workout_set_id = block.id
    CROSS JOIN logged_value ON saved_workout_set_exercise_id = exercise.id
    WHERE user_id = ${athleteId} AND made = 1
      AND +exercise_id IN (SELECT value FROM json_each(${exerciseIds}))
      AND (param_1_type IN (1, 2, 9) OR param_2_type IN (1, 2, 9))
      AND typeof(weight) IN ('integer', 'real')
    ORDER BY sort_key DESC, exercise.id DESC`;
  for (const { exercise_id, set, weight, ...source } of rows) {
    const known = lifted.get(exercise_id) ?? [];
    if (known.at(-1)?.id !== source.id) known.push({ ...source, weights: [] });
    known[known.length - 1].weights[set] = weight;
    lifted.set(exercise_id, known);
  }
  return lifted;
}

/** The exercises of an athlete's sessions, in order, with what is prescribed and what is logged. */
export function sessionExercises(db: Database, athlete: UserRow, sessionIds: number[]): SessionExercise[] {
  const rows = db.all<Row>`
    SELECT saved.id, saved_workout_id, sort_key, saved_workout_set_id, saved.completed, saved.notes,
      exercise.id AS exercise_id, exercise.title, exercise.instructions, exercise.videoUrl,
      exercise.reference_max_exercise_id,
      coalesce(param_1_type, prescribed.param1Type, exercise.param1Type) AS param_1_type,
      coalesce(param_2_type, prescribed.param2Type, exercise.param2Type) AS param_2_type,
      prescribed.id AS prescribed_id, prescribed.exercise_id AS prescribed_exercise_id,
      original.title AS prescribed_title, original.reference_max_exercise_id AS prescribed_reference,
      prescribed.instruction, setCount, prescribed.param1Type, prescribed.param2Type
    FROM saved_workout_set AS block
    JOIN session ON session.id = saved_workout_id
    JOIN saved_workout_set_exercise AS saved ON saved_workout_set_id = block.id
    LEFT JOIN workout_set_exercise AS prescribed ON prescribed.id = workout_set_exercise_id
    LEFT JOIN exercise AS original ON original.id = prescribed.exercise_id
    JOIN exercise ON exercise.id = coalesce(saved.exercise_id, prescribed.exercise_id)
    WHERE saved_workout_id IN (SELECT value FROM json_each(${sessionIds}))
    ORDER BY coalesce(prescribed."order", saved."order")`;
  const prescribedValues = groupBySet(
    db.all<PrescribedValueRow>`
      SELECT * FROM prescribed_value
      WHERE workout_set_exercise_id IN (SELECT value FROM json_each(${rows.map((row) => row.prescribed_id)}))`,
    (row) => row.workout_set_exercise_id,
  );
  const loggedValues = groupBySet(
    db.all<LoggedValueRow>`
      SELECT * FROM logged_value
      WHERE saved_workout_set_exercise_id IN (SELECT value FROM json_each(${rows.map((row) => row.id)}))`,
    (row) => row.saved_workout_set_exercise_id,
  );
  const maxes = new Map(
    db.all<{ exercise_id: number; value: number }>`
        SELECT exercise_id, value FROM working_max WHERE user_id = ${athlete.id}`.map((max) => [
      max.exercise_id,
      max.value,
    ]),
  );
  const lifted = liftedWeights(
    db,
    athlete.id,
    rows
      .filter((row) => row.param1Type === LINEAR || row.param2Type === LINEAR)
      .map((row) => row.exercise_id),
  );

  const isMetric = Boolean(athlete.use_metric);

  /** A share of the working max, as round a number as the athlete reads it. */
  const loadOf = (pounds: number) => weightIn(Math.round(weightOut(pounds, isMetric) * 10) / 10, isMetric);

  function startOf(row: Row, kind: number, value: SetValue, set: number): SetValue {
    if (typeof value !== 'number') return value;
    if (kind === PERCENT) {
      const max = maxes.get(row.reference_max_exercise_id ?? row.exercise_id);
      return max ? loadOf((max * value) / 100) : null;
    }
    if (kind === LINEAR) {
      // The step is taken from session to session, not from set to set.
      const weights = lifted.get(row.exercise_id)?.find(({ sort_key }) => sort_key < row.sort_key)?.weights;
      const weight = weights?.[set] ?? weights?.at(-1);
      // Added in the athlete's unit, so that what the athlete reads adds up: 60 kg and a step of 2.5 kg are 62.5 kg.
      return weight === undefined
        ? null
        : weightIn(weightOut(weight, isMetric) + stepOut(value, isMetric), isMetric);
    }
    return value;
  }

  return rows.map((row) => {
    const { prescribed_id, setCount, instruction } = row;
    const kinds: [number, number] = [row.param_1_type, row.param_2_type];
    const prescribedKinds: [number, number] = [row.param1Type, row.param2Type];
    const logged = loggedValues.get(row.id);
    const planned = SETS.map((set): [SetValue, SetValue] => {
      const values = prescribed_id === null ? undefined : prescribedValues.get(prescribed_id)?.[set];
      return [values?.param1Data ?? null, values?.param2Data ?? null];
    });

    const sets = SETS.map((set): SetState => {
      const stored = logged?.[set];
      const isPlanned = prescribed_id !== null && set <= setCount;
      const start = (position: 0 | 1) =>
        isPlanned && kinds[position] === prescribedKinds[position]
          ? startOf(row, kinds[position], planned[set - 1][position], set)
          : null;
      const starts: [SetValue, SetValue] = [start(0), start(1)];
      return {
        starts,
        values: [stored?.param_1_data ?? starts[0], stored?.param_2_data ?? starts[1]],
        made: stored?.made ?? 0,
      };
    });

    return {
      id: row.id,
      saved_workout_id: row.saved_workout_id,
      saved_workout_set_id: row.saved_workout_set_id,
      completed: row.completed,
      notes: row.notes,
      exercise_id: row.exercise_id,
      title: row.title,
      instructions: row.instructions,
      videoUrl: row.videoUrl,
      reference_max_exercise_id: row.reference_max_exercise_id,
      kinds,
      prescribed:
        prescribed_id === null
          ? undefined
          : {
              id: prescribed_id,
              exercise_id: row.prescribed_exercise_id,
              title: row.prescribed_title,
              reference_max_exercise_id: row.prescribed_reference,
              instruction,
              setCount,
              kinds: prescribedKinds,
              values: planned,
            },
      sets,
    };
  });
}
