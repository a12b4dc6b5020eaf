import type { Database } from '../database.ts';
import type { ExerciseRow, UserRow } from '../tables.ts';
import { KILOGRAMS } from './kinds.ts';
import { isHeavier } from './weights.ts';

/** A made set of repetitions with a weight. */
export type Lift = {
  user_id: number;
  exercise_id: number;
  saved_workout_id: number;
  saved_workout_set_exercise_id: number;
  /** From 1. */
  set: number;
  day: string;
  reps: number;
  pounds: number;
};

/** What is lifted more often says little about strength: it has no board and no estimate. */
export const MOST_REPS = 15;

/** The unit in which a person reads an exercise's records. Kettlebells are in kilograms for everybody. */
export const readsKilograms = (reader: UserRow, { param1Type, param2Type }: ExerciseRow) =>
  Boolean(reader.use_metric) || param1Type === KILOGRAMS || param2Type === KILOGRAMS;

/** What an athlete has lifted in an exercise, in the order in which it was done. */
export const liftsOf = (db: Database, userId: number, exerciseId: number) =>
  db.all<Lift>`
    SELECT lift.*, day FROM lift JOIN session ON session.id = saved_workout_id
    WHERE exercise_id = ${exerciseId} AND lift.user_id = ${userId}
    ORDER BY sort_key, saved_workout_set_exercise_id, "set"`;

/**
 * The records among the lifts of one athlete in one exercise, which come in the order in which they were done: for
 * each count of repetitions the heaviest, by rising count. An equal weight is no new record.
 */
export function recordsAmong(lifts: Lift[]) {
  const best = new Map<number, Lift>();
  for (const lift of lifts) {
    if (isHeavier(lift.pounds, best.get(lift.reps)?.pounds ?? 0)) best.set(lift.reps, lift);
  }
  return [...best.values()].sort((a, b) => a.reps - b.reps);
}

type SessionBest = { session_id: number; exercise_id: number; reps: number; pounds: number };

/**
 * What was a record on its day, within some days: heavier than all before it. In a session there is one for each exercise
 * and count of repetitions.
 */
export function recordsSetBetween(db: Database, userIds: number[], start: string, end: string) {
  const sessions = db.all<{ id: number; user_id: number; day: string }>`
    SELECT id, user_id, day FROM session
    WHERE user_id IN (SELECT value FROM json_each(${userIds})) AND day <= ${end}
    ORDER BY sort_key`;
  const bests = db.all<SessionBest>`
    SELECT saved_workout.id AS session_id, lift.exercise_id, reps, max(pounds) AS pounds
    FROM saved_workout
    CROSS JOIN saved_workout_set AS block ON block.saved_workout_id = saved_workout.id
    CROSS JOIN saved_workout_set_exercise AS exercise ON saved_workout_set_id = block.id
    CROSS JOIN lift ON saved_workout_set_exercise_id = exercise.id
    WHERE saved_workout.user_id IN (SELECT value FROM json_each(${userIds}))
    GROUP BY saved_workout.id, lift.exercise_id, reps`;
  const bestsIn = Map.groupBy(bests, ({ session_id }) => session_id);

  const heaviest = new Map<string, number>();
  const records: (SessionBest & { user_id: number })[] = [];
  for (const { id, user_id, day } of sessions) {
    for (const best of bestsIn.get(id) ?? []) {
      const { exercise_id, reps, pounds } = best;
      const lift = `${user_id} ${exercise_id} ${reps}`;
      if (!isHeavier(pounds, heaviest.get(lift) ?? 0)) continue;
      heaviest.set(lift, pounds);
      if (day >= start) records.push({ ...best, user_id });
    }
  }
  return records;
}

export const recordsSetIn = (db: Database, { id, user_id }: { id: number; user_id: number }) =>
  recordsSetBetween(db, [user_id], '', '9999').filter(({ session_id }) => session_id === id);
