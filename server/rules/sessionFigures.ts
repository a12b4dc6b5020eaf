import type { Database } from '../database.ts';
import type { UserRow } from '../tables.ts';
import { KILOGRAMS, REPS } from './kinds.ts';
import { isWeight, weightOut } from './weights.ts';

/** As the app reckons in its summaries, which have to show the same. */
const POUNDS_PER_KILOGRAM = 2.20462;

export type SessionFigures = { day: string; volume: number; reps: number; minutes: number };

type Session = {
  id: number;
  day: string;
  timestamp_started: number | null;
  timestamp_completed: number | null;
};
type LoggedSet = {
  session_id: number;
  /** Of the logged exercise. */
  id: number;
  exercise_id: number;
  kind1: number;
  kind2: number;
  value1: number | string | null;
  value2: number | string | null;
};

/** "MAX" and "8-10" are no numbers. */
const numberOf = (value: number | string | null) => Number(value) || 0;

/** Of "8-10" reps at least the eight were done. */
const timesOf = (reps: number | string | null) => Number.parseInt(String(reps), 10) || 0;

/** What a session has taken; null while one of its times is missing, or when they can't be right. */
export const minutesBetween = (start: number | null, end: number | null) =>
  start && end && end >= start ? Math.round((end - start) / 60) : null;

export const loggedSessions = (db: Database, userId: number) =>
  db.all<Session>`
    SELECT id, day, timestamp_started, timestamp_completed FROM session
    WHERE user_id = ${userId} AND is_logged ORDER BY sort_key`;

export const loggedSets = (db: Database, userId: number) =>
  db.all<LoggedSet>`
    SELECT saved_workout.id AS session_id, exercise.id, param_1_data AS value1, param_2_data AS value2,
      coalesce(exercise.exercise_id, workout_set_exercise.exercise_id) AS exercise_id,
      coalesce(param_1_type, param1Type, 0) AS kind1, coalesce(param_2_type, param2Type, 0) AS kind2
    FROM saved_workout
    JOIN saved_workout_set AS block ON saved_workout_id = saved_workout.id
    JOIN saved_workout_set_exercise AS exercise ON saved_workout_set_id = block.id
    JOIN logged_value ON saved_workout_set_exercise_id = exercise.id
    LEFT JOIN workout_set_exercise ON workout_set_exercise.id = workout_set_exercise_id
    WHERE user_id = ${userId} AND made > 0`;

/**
 * The volume and the repetitions of each session, or of each exercise. The sums go by the values as the session shows
 * them in the reader's unit, so that they agree with those of the app. They keep their decimals: whoever shows them cuts
 * these off.
 */
export function sumSets(sets: LoggedSet[], by: 'session_id' | 'exercise_id', isMetric: boolean) {
  const sums = new Map<number, { volume: number; reps: number }>();
  for (const ofExercise of Map.groupBy(sets, ({ id }) => id).values()) {
    const key = ofExercise[0][by];
    const sum = sums.get(key) ?? { volume: 0, reps: 0 };
    sums.set(key, sum);
    let kilograms = 0;
    const add = (kind: number, value: number | string | null, times: number) => {
      if (kind === REPS) sum.reps += numberOf(value) * times;
      else if (kind === KILOGRAMS) kilograms += numberOf(value) * times;
      else if (isWeight(kind)) sum.volume += numberOf(weightOut(value, isMetric)) * times;
    };
    for (const { kind1, kind2, value1, value2 } of ofExercise) {
      add(kind1, value1, kind2 === REPS ? timesOf(value2) : 1);
      add(kind2, value2, kind1 === REPS ? timesOf(value1) : 1);
    }
    // Converted and rounded exercise by exercise, as the app does, or the sums would differ from those that it shows.
    sum.volume += isMetric ? kilograms : Math.round(kilograms * POUNDS_PER_KILOGRAM * 10) / 10;
  }
  return sums;
}

/** What a person did in each logged session, oldest first. */
export function sessionFigures(db: Database, athlete: UserRow, isMetric: boolean): SessionFigures[] {
  const sums = sumSets(loggedSets(db, athlete.id), 'session_id', isMetric);
  return loggedSessions(db, athlete.id).map(
    ({ id, day, timestamp_started: start, timestamp_completed: end }) => ({
      day,
      ...(sums.get(id) ?? { volume: 0, reps: 0 }),
      minutes: minutesBetween(start, end) ?? 0,
    }),
  );
}
