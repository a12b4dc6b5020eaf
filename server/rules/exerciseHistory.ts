/*
 * Turns the logged sets of one athlete and one exercise into a full history with records, or into
 * a short summary for a given day. Both exported readers load sessions through the same query,
 * newest first, and later steps rely on that order. Weight-and-reps records come from a separate
 * list of lifts in pounds, while exercises logged with a single value get their records from the
 * sessions themselves. Values are converted to the reader's units only on the way out, so
 * comparisons run on stored values.
 */
import type {
  ExerciseHistoryRecord,
  ExerciseStatsReply,
  HistoryInstanceRecord,
  LiftPRRecord,
  SingleParamPRRecord,
} from '@/history/api';
import type { SetValue } from '@/training/sets';
import type { Database } from '../database.ts';
import type { ExerciseRow, UserRow } from '../tables.ts';
import {
  CALORIES,
  FEET,
  HEIGHT,
  INCHES,
  KILOGRAMS,
  METERS,
  MILES,
  REPS,
  SECONDS,
  TIME,
  VELOCITY,
  WATTS,
  WEIGHT,
  YARDS,
} from './kinds.ts';
import { type Lift, liftsOf, MOST_REPS, readsKilograms, recordsAmong } from './liftRecords.ts';
import { COMPLETED, describeLogged, describeSet } from './prescriptionText.ts';
import { timeText } from './scores.ts';
import { isAnyWeight, isHeavier, isWeight, weightOut } from './weights.ts';

/**
 * The two values stand in the same order as the instance's `kinds`, so position 0 is read with the
 * first kind.
 */
type LoggedSet = { setNumber: number; values: [SetValue, SetValue]; isMade: boolean };

/** What an athlete logged of an exercise in one session: sets that were made or missed, or none when it was ticked off. */
type Instance = {
  id: number;
  day: string;
  notes: string | null;
  program_workout_id: number;
  heading_id: number;
  /**
   * 0 marks a parameter that is not used; the query turns null into it.
   */
  kinds: [number, number];
  sets: LoggedSet[];
};

type Row = Omit<Instance, 'kinds' | 'sets'> & {
  param_1_type: number;
  param_2_type: number;
  /**
   * Null when the exercise was ticked off without any logged set, because the LEFT JOIN then
   * yields a single row without values.
   */
  set: number | null;
  param_1_data: SetValue;
  param_2_data: SetValue;
  /**
   * 1 is a set that was made; another positive number is one that was missed. Rows at 0 are not
   * joined.
   */
  made: number;
};

/** The newest first. CROSS JOIN and "+" have SQLite walk the athlete's own sessions, not all sets of the exercise. */
function instancesOf(db: Database, athleteId: number, exerciseId: number): Instance[] {
  // `made > 0` belongs to the join condition: in WHERE alone it would drop exercises that are
  // completed but have no logged sets.
  const rows = db.all<Row>`
    SELECT exercise.id, day, exercise.notes, program_workout_id, heading_id,
      coalesce(param_1_type, 0) AS param_1_type, coalesce(param_2_type, 0) AS param_2_type,
      "set", param_1_data, param_2_data, made
    FROM session
    CROSS JOIN saved_workout_set AS block ON saved_workout_id = session.id
    CROSS JOIN saved_workout_set_exercise AS exercise ON saved_workout_set_id = block.id
    LEFT JOIN logged_value ON saved_workout_set_exercise_id = exercise.id AND made > 0
    JOIN session_heading USING (program_workout_id)
    WHERE user_id = ${athleteId} AND +exercise_id = ${exerciseId} AND (exercise.completed OR made > 0)
    ORDER BY sort_key DESC, exercise.id DESC, "set"`;
  // Map.groupBy keeps the order in which ids first appear, so the newest instance stays first and
  // its sets stay ascending.
  return [...Map.groupBy(rows, ({ id }) => id).values()].map((sets) => {
    const [{ id, day, notes, program_workout_id, heading_id, param_1_type, param_2_type }] = sets;
    return {
      id,
      day,
      notes,
      program_workout_id,
      heading_id,
      kinds: [param_1_type, param_2_type],
      sets: sets.flatMap(({ set, param_1_data, param_2_data, made }): LoggedSet[] =>
        set ? [{ setNumber: set, values: [param_1_data, param_2_data], isMade: made === 1 }] : [],
      ),
    };
  });
}

function summaryOf({ kinds, sets }: Instance, isMetric: boolean) {
  if (sets.length === 0) return COMPLETED;
  // Missed sets are described only when none was made. With two made and one missed, the text
  // covers the two and says nothing of the miss.
  const made = sets.filter(({ isMade }) => isMade);
  const text = describeLogged(
    kinds,
    (made.length > 0 ? made : sets).map(({ values }) => values),
    isMetric,
  );
  return made.length > 0 ? text : `${text}, missed`;
}

/** The weight in pounds that the athlete could probably lift once. */
const oneRepMaxOf = ({ reps, pounds }: Lift) => {
  // Too many reps give no estimate. The 0 loses against any other lift, and the history shows it
  // as null if nothing better is there.
  if (reps > MOST_REPS) return 0;
  // 100 pounds for 6 reps give 100 * (1 + 6 / 30) = 120. A single rep is the lifted weight itself,
  // where the formula would add a thirtieth.
  return reps === 1 ? pounds : pounds * (1 + reps / 30);
};

/** The best estimate among these lifts in pounds; 0 where there is none. */
export const bestOneRepMax = (lifts: Lift[]) => Math.max(0, ...lifts.map(oneRepMaxOf));

/** What the best value of an exercise is called that is logged with this kind of value alone, and its unit. */
const SINGLE_RECORDS: { [kind: number]: [name: string, unit: string] } = {
  [WEIGHT]: ['Heaviest Weight', ''],
  [KILOGRAMS]: ['Heaviest Weight', 'kg'],
  [REPS]: ['Most Reps', ' reps'],
  [TIME]: ['Longest Time', ''],
  [SECONDS]: ['Longest Time', ' s'],
  [YARDS]: ['Longest Distance', ' yds'],
  [METERS]: ['Longest Distance', ' m'],
  [MILES]: ['Longest Distance', ' mi'],
  [FEET]: ['Longest Distance', ' ft'],
  [INCHES]: ['Longest Distance', ' in'],
  [HEIGHT]: ['Greatest Height', ' in'],
  [CALORIES]: ['Most Calories', ' Cal'],
  [WATTS]: ['Highest Power', ' W'],
  [VELOCITY]: ['Highest Velocity', ' m/s'],
};

/** The best of each kind that was logged alone. The earlier one keeps an equal value. */
function singleRecords(instances: Instance[], isMetric: boolean): SingleParamPRRecord[] {
  const best = new Map<number, { value: number; instance: Instance; setNumber: number }>();
  // Oldest first, because a later value replaces the standing one only when it is better.
  for (const instance of instances.toReversed()) {
    const [first, second] = instance.kinds;
    // Sets with two values, such as reps with a weight, are no single records.
    if (first && second) continue;
    // All kinds that `isWeight` accepts compete for one record under WEIGHT.
    const kind = isWeight(first || second) ? WEIGHT : first || second;
    for (const { setNumber, values, isMade } of instance.sets) {
      const value = values[first ? 0 : 1];
      if (!isMade || typeof value !== 'number') continue;
      // Starting from 0 means that a logged 0 never becomes a record of a kind other than weight.
      const before = best.get(kind)?.value ?? 0;
      if (kind === WEIGHT ? !isHeavier(value, before) : value <= before) continue;
      best.set(kind, { value, instance, setNumber });
    }
  }
  // Replacing a value keeps its key's place in the Map, so kinds come in the order of their first
  // counted value, not of their latest record. `exerciseStats` takes the first of them.
  return [...best].flatMap(([kind, { value, instance, setNumber }]) => {
    const record = SINGLE_RECORDS[kind];
    // A kind without a name in the table is left out of the answer.
    if (!record) return [];
    const [description, unit] = record;
    return {
      description,
      value: kind === TIME ? timeText(value) : kind === WEIGHT ? weightOut(value, isMetric) : value,
      units: kind === WEIGHT ? (isMetric ? ' kg' : ' lb') : unit,
      dateCompleted: instance.day,
      savedWorkoutSetExerciseId: instance.id,
      setNumber,
    };
  });
}

/** All that an athlete has logged of an exercise, with what it comes to. */
export function exerciseHistory(
  db: Database,
  reader: UserRow,
  athlete: UserRow,
  exercise: ExerciseRow,
): ExerciseHistoryRecord {
  // The unit of lift records depends on the exercise as well as the reader. Set texts and single
  // records go by the reader's `use_metric` alone, so the two can differ.
  const isMetric = readsKilograms(reader, exercise);
  const units = isMetric ? 'kg' : 'lb';
  const instances = instancesOf(db, athlete.id, exercise.id);
  const lifts = liftsOf(db, athlete.id, exercise.id);
  // Lifts are loaded once and grouped by the logged exercise, which spares a query for each
  // instance.
  const liftsIn = Map.groupBy(lifts, (lift) => lift.saved_workout_set_exercise_id);
  return {
    history: instances.map((instance): HistoryInstanceRecord => {
      // Without lifts the estimate becomes null and `repMaxes` stays empty.
      const own = liftsIn.get(instance.id) ?? [];
      return {
        savedWorkoutSetExerciseId: instance.id,
        dateCompleted: instance.day,
        abr: summaryOf(instance, Boolean(reader.use_metric)),
        sets: instance.sets.map(({ setNumber, values, isMade }) => ({
          setNumber,
          formattedValue: `${describeSet(instance.kinds, values, Boolean(reader.use_metric))}${isMade ? '' : ', missed'}`,
        })),
        notes: instance.notes,
        teamId: instance.heading_id,
        programWorkoutId: instance.program_workout_id,
        bestEstimated1RM: weightOut(bestOneRepMax(own), isMetric) || null,
        repMaxes: recordsAmong(own).map(({ reps, pounds }) => ({
          reps,
          weight: weightOut(pounds, isMetric),
        })),
      };
    }),
    liftPRs: recordsAmong(lifts).map((lift): LiftPRRecord => {
      const weight = weightOut(lift.pounds, isMetric);
      return {
        reps: lift.reps,
        weight,
        units,
        isMetric,
        dateCompleted: lift.day,
        description: `New ${lift.reps}RM: ${weight} ${units}`,
        savedWorkoutSetExerciseId: lift.saved_workout_set_exercise_id,
        setNumber: lift.set,
      };
    }),
    singleParamPRs: singleRecords(instances, Boolean(reader.use_metric)),
  };
}

/**
 * Goes by the kinds that the exercise has itself, in either order, not by what was logged.
 */
export const isLift = ({ param1Type, param2Type }: ExerciseRow) =>
  (param1Type === REPS && isAnyWeight(param2Type)) || (param2Type === REPS && isAnyWeight(param1Type));

/** The last time before a day, and the best of all times. */
export function exerciseStats(
  db: Database,
  reader: UserRow,
  athlete: UserRow,
  exercise: ExerciseRow,
  day: string,
): ExerciseStatsReply {
  const instances = instancesOf(db, athlete.id, exercise.id);
  // Since the newest comes first, the first match is the latest one before the day. Days compare
  // as text, and sessions on the day itself do not count.
  const last = instances.find((instance) => instance.day < day);
  const isMetric = readsKilograms(reader, exercise);
  const heaviest = recordsAmong(liftsOf(db, athlete.id, exercise.id)).sort((a, b) => b.pounds - a.pounds)[0];
  const [single] = singleRecords(instances, Boolean(reader.use_metric));
  // A lift record goes before a single one; with neither, the record is undefined. Units of single
  // records carry a leading space for display after a value, which is trimmed here.
  const record = heaviest
    ? { value: weightOut(heaviest.pounds, isMetric), units: isMetric ? 'kg' : 'lb' }
    : single && { value: single.value, units: single.units.trim() };
  return {
    lastPerformance: last && {
      text: summaryOf(last, Boolean(reader.use_metric)),
      notes: last.notes ?? '',
    },
    personalRecord: record,
    isLift: isLift(exercise),
  };
}
