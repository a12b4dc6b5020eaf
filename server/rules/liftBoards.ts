import type { BoardFilter, BoardSelection, LiftStandingReply } from '@/leaderboard/api';
import type { Database } from '../database.ts';
import type { UserRow } from '../tables.ts';
import { PEOPLE_FILTERS, peopleSelection, percentileOf, type Result, selectPeople } from './boards.ts';
import { MOST_REPS } from './liftRecords.ts';
import { PLATES, weightIn, weightOut } from './weights.ts';

const REPS_FILTER: BoardFilter = {
  key: 'reps',
  title: 'Reps',
  options: Object.fromEntries(
    Array.from({ length: MOST_REPS }, (_, index) => [index + 1, index ? `${index + 1} Reps` : '1 Rep']),
  ),
};

export const LIFT_FILTERS = [REPS_FILTER, ...PEOPLE_FILTERS];
export const SORT = { key: 'sort', options: { value: 'Weight', scaledValue: 'Scaled' } };

/** The people with whom an athlete's lift is compared at first. */
export const liftSelection = (athlete: UserRow, reps = 1): BoardSelection => ({
  reps: String(Math.min(Math.max(1, reps), MOST_REPS)),
  ...peopleSelection(athlete),
});

/** A record on a board; `score` is what the board is sorted by. */
type LiftResult = Result & { pounds: number; scaled: number; weight_lbs: number };

const SCALE = 6;

/** What a lift is worth whatever the body weighs: strength grows with its surface, not with its mass. */
const scaledValue = (pounds: number, bodyPounds: number) =>
  Math.round((100 * SCALE * pounds) / bodyPounds ** (2 / 3)) / 100;

export const isScaled = (selection: BoardSelection) => selection[SORT.key] === 'scaledValue';

/** The records of everybody who may be shown to the reader, the best first. Readers see themselves in any case. */
export function liftResults(db: Database, reader: UserRow, exerciseId: number, selection: BoardSelection) {
  const reps = Number(selection.reps ?? 1);
  const rows = db.all<Omit<LiftResult, 'scaled' | 'score'>>`
    SELECT user.id AS user_id, trim(name_first || ' ' || name_last) AS name, image, gender_enum, date_of_birth, weight_lbs,
      best.pounds, (
        SELECT min(day) FROM lift JOIN session ON session.id = saved_workout_id
        WHERE exercise_id = ${exerciseId} AND lift.user_id = user.id AND reps = ${reps} AND pounds = best.pounds
      ) AS day
    FROM (
      SELECT user_id, max(pounds) AS pounds FROM lift
      WHERE exercise_id = ${exerciseId} AND reps = ${reps} GROUP BY user_id
    ) AS best
    JOIN user ON user.id = user_id
    WHERE disabled_at IS NULL AND profile_validated IS NOT NULL AND weight_lbs > 0
      AND (NOT exclude_from_leaderboards OR user.id = ${reader.id})`;
  return selectPeople(
    rows.map((row) => {
      const scaled = scaledValue(row.pounds, row.weight_lbs);
      return { ...row, scaled, score: isScaled(selection) ? scaled : row.pounds };
    }),
    selection,
  ).sort((a, b) => b.score - a.score || a.day.localeCompare(b.day));
}

/** Some results are too good to be true: the more times its own weight a body has lifted, the more so. */
export function judgeLift({ pounds, weight_lbs }: LiftResult) {
  const confidenceScore = Math.round(Math.min(99, Math.max(1, 99 - 40 * (pounds / weight_lbs - 2.5))));
  return { confidenceScore, isFlagged: confidenceScore < 50 };
}

const heavierFirst = (a: number, b: number) => b - a;

/** The next weight on the bar, in the reader's unit, that passes somebody of those who are not behind. */
export function nextGoal(own: number, ahead: number[], isMetric: boolean) {
  const units = isMetric ? 'kg' : 'lb';
  const step = PLATES[units];
  const weightAfter = (steps: number) => Number(weightIn(weightOut(own, isMetric) + steps * step, isMetric));
  const nearest = Math.min(...ahead);
  let steps = Math.max(1, Math.floor((nearest - own) / Number(weightIn(step, isMetric))));
  // The reader's weights are rounded ones, and an equal weight passes nobody.
  while (weightAfter(steps) <= nearest) steps += 1;
  return {
    weightIncrease: steps * step,
    weightIncreaseUnits: units,
    numberOfPeople: ahead.filter((pounds) => pounds < weightAfter(steps)).length,
  };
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
  const own = db.get<{ pounds: number | null }>`
    SELECT max(pounds) AS pounds FROM lift
    WHERE exercise_id = ${exerciseId} AND reps = ${Number(selection.reps ?? 1)} AND user_id = ${athlete.id}`
    ?.pounds;
  if (!own) return { percentile: null, scaledPercentile: null };

  const weights = others.map(({ pounds }) => pounds);
  const read = (pounds: number) => weightOut(pounds, isMetric);
  const ahead = weights.filter((pounds) => read(pounds) >= read(own));
  return {
    percentile: percentileOf(weights.map(read), read(own), heavierFirst),
    scaledPercentile: athlete.weight_lbs
      ? percentileOf(
          others.map(({ scaled }) => scaled),
          scaledValue(own, athlete.weight_lbs),
          heavierFirst,
        )
      : null,
    ...(ahead.length > 0 && { goal: nextGoal(own, ahead, isMetric) }),
  };
}
