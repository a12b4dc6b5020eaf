import type { BoardFilter, BoardSelection, LiftStandingReply } from '@/leaderboard/api';
import type { Database } from '../database.ts';
import type { UserRow } from '../tables.ts';
import { PEOPLE_FILTERS, peopleSelection, percentileOf, type Result, selectPeople } from './boards.ts';
import { liftRecords } from './liftRecords.ts';
import { weightIn } from './weights.ts';

/** Above it a lift is no matter of strength. */
export const MOST_REPS = 15;

const REPS_FILTER: BoardFilter = {
  key: 'reps',
  title: 'Reps',
  options: Object.fromEntries(
    Array.from({ length: MOST_REPS }, (_, index) => [index + 1, index ? `${index + 1} Reps` : '1 Rep']),
  ),
};

export const LIFT_FILTERS = [REPS_FILTER, ...PEOPLE_FILTERS];
export const SORT = { key: 'sort', options: { value: 'Weight', scaledValue: 'Scaled' } };

/** Whom an athlete's lift is compared with at first. */
export const liftSelection = (athlete: UserRow, reps = 1): BoardSelection => ({
  reps: String(Math.min(Math.max(1, reps), MOST_REPS)),
  ...peopleSelection(athlete),
});

/** Finds the records again of those who have logged or changed something since. */
export function refreshLiftRecords(db: Database, exerciseId: number) {
  const stale = db.all<{ user_id: number }>`SELECT user_id FROM stale_lift WHERE exercise_id = ${exerciseId}`;
  if (stale.length === 0) return;
  db.transaction(() => {
    for (const { user_id } of stale) {
      db.run`DELETE FROM lift_record WHERE exercise_id = ${exerciseId} AND user_id = ${user_id}`;
      for (const { reps, pounds, day } of liftRecords(db, user_id, exerciseId)) {
        db.run`INSERT INTO lift_record VALUES (${exerciseId}, ${reps}, ${user_id}, ${pounds}, ${day})`;
      }
    }
    db.run`DELETE FROM stale_lift WHERE exercise_id = ${exerciseId}`;
  });
}

/** A record on a board; `score` is what the board is sorted by. */
export type LiftResult = Result & { pounds: number; scaled: number; weight_lbs: number };

const SCALE = 6;

/** What a lift is worth whatever the body weighs: strength grows with its surface, not with its mass. */
const scaledValue = (pounds: number, bodyPounds: number) =>
  Math.round((100 * SCALE * pounds) / bodyPounds ** (2 / 3)) / 100;

/** The records of everybody who may be shown to the reader, the best first. Readers see themselves in any case. */
export function liftResults(db: Database, reader: UserRow, exerciseId: number, selection: BoardSelection) {
  refreshLiftRecords(db, exerciseId);
  const rows = db.all<Omit<LiftResult, 'scaled' | 'score'>>`
    SELECT user.id AS user_id, trim(name_first || ' ' || name_last) AS name, image, gender_enum, date_of_birth, weight_lbs,
      pounds, day
    FROM lift_record JOIN user ON user.id = user_id
    WHERE exercise_id = ${exerciseId} AND reps = ${Number(selection.reps ?? 1)} AND disabled_at IS NULL
      AND profile_validated IS NOT NULL AND weight_lbs > 0
      AND (NOT exclude_from_leaderboards OR user.id = ${reader.id})`;
  const isScaled = selection[SORT.key] === 'scaledValue';
  return selectPeople(
    rows.map((row) => {
      const scaled = scaledValue(row.pounds, row.weight_lbs);
      return { ...row, scaled, score: isScaled ? scaled : row.pounds };
    }),
    selection,
  ).sort((a, b) => b.score - a.score || a.day.localeCompare(b.day));
}

/** Some results are too good to be true: the more times its own weight a body has lifted, the more so. */
export function judgeLift({ pounds, weight_lbs }: LiftResult) {
  const confidenceScore = Math.round(Math.min(99, Math.max(1, 99 - 40 * (pounds / weight_lbs - 2.5))));
  return { confidenceScore, isFlagged: confidenceScore < 50 };
}

/** How an athlete's record stands among others, and the next step on the bar that passes somebody more. */
export function liftStanding(
  db: Database,
  reader: UserRow,
  athlete: UserRow,
  exerciseId: number,
  selection: BoardSelection,
  isMetric: boolean,
): LiftStandingReply {
  const { [SORT.key]: _, ...people } = selection;
  const others = liftResults(db, reader, exerciseId, people).filter(({ user_id }) => user_id !== athlete.id);
  const own = db.get<{ pounds: number }>`
    SELECT pounds FROM lift_record
    WHERE exercise_id = ${exerciseId} AND reps = ${Number(selection.reps ?? 1)} AND user_id = ${athlete.id}`;
  if (!own) return { percentile: null, scaledPercentile: null };

  const step = isMetric ? 2.5 : 5;
  const stepPounds = Number(weightIn(step, isMetric));
  const ahead = others.map(({ pounds }) => pounds).filter((pounds) => pounds >= own.pounds);
  const steps = Math.floor((Math.min(...ahead) - own.pounds) / stepPounds) + 1;
  const goal = own.pounds + steps * stepPounds;
  return {
    percentile: percentileOf(
      others.map(({ pounds }) => pounds),
      (pounds) => pounds < own.pounds,
    ),
    scaledPercentile: athlete.weight_lbs
      ? percentileOf(
          others.map(({ scaled }) => scaled),
          (scaled) => scaled < scaledValue(own.pounds, athlete.weight_lbs as number),
        )
      : null,
    ...(ahead.length > 0 && {
      goal: {
        weightIncrease: steps * step,
        weightIncreaseUnits: isMetric ? 'kg' : 'lb',
        numberOfPeople: ahead.filter((pounds) => pounds < goal).length,
      },
    }),
  };
}
