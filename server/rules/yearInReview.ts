import type { YearInReview } from '@/sharing/api';
import type { Database } from '../database.ts';
import type { ExerciseRow, UserRow } from '../tables.ts';
import { bestOneRepMax } from './exerciseHistory.ts';
import { type Lift, recordsSetBetween } from './liftRecords.ts';
import { loggedSessions, loggedSets, sumSets } from './sessionFigures.ts';
import { weightIn, weightOut } from './weights.ts';

type Cards = YearInReview['cards'];

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

const BABY_T_REX_POUNDS = 150;
const MOST_FAVOURITES = 5;
const MOST_GAINS = 3;

/** Nobody is compared with people who train less than once a month, nor with a handful of people. */
const ATHLETE_SESSIONS = 12;
const FEWEST_ATHLETES = 10;

const boundsOf = (year: number) => [`${year}-01-01`, `${year}-12-31`] as const;

/** Null rather than an empty list. */
const listed = <Item>(items: Item[]) => (items.length > 0 ? { items } : null);

/** How many records an athlete set in a year; null where there are too few athletes to say. */
export function averageRecords(db: Database, year: number) {
  const [start, end] = boundsOf(year);
  const athletes = db.all<{ user_id: number }>`
    SELECT user_id FROM session WHERE day BETWEEN ${start} AND ${end} AND is_logged
    GROUP BY user_id HAVING count(*) >= ${ATHLETE_SESSIONS}`;
  if (athletes.length < FEWEST_ATHLETES) return null;
  const ids = athletes.map(({ user_id }) => user_id);
  return recordsSetBetween(db, ids, start, end).length / athletes.length;
}

type Surroundings = {
  averageOf: (year: number) => number | null;
  addressOf: (file: string | null) => string;
};

/** What a person did in a year, by the same rules as in the training stats and in the summary of each session. */
export function yearOf(
  db: Database,
  user: UserRow,
  year: number,
  { averageOf, addressOf }: Surroundings,
): Cards {
  const [start, end] = boundsOf(year);
  const isMetric = Boolean(user.use_metric);
  const sessions = loggedSessions(db, user.id).filter(({ day }) => day >= start && day <= end);
  const ids = sessions.map(({ id }) => id);
  const inYear = new Set(ids);
  const sets = loggedSets(db, user.id).filter(({ session_id }) => inYear.has(session_id));

  const exercises = new Map(
    db.all<ExerciseRow>`
      SELECT * FROM exercise WHERE id IN (
        SELECT coalesce(exercise.exercise_id, prescribed.exercise_id)
        FROM saved_workout_set AS block
        JOIN saved_workout_set_exercise AS exercise ON saved_workout_set_id = block.id
        LEFT JOIN workout_set_exercise AS prescribed ON prescribed.id = workout_set_exercise_id
        WHERE saved_workout_id IN (SELECT value FROM json_each(${ids}))
      )`.map((exercise) => [exercise.id, exercise]),
  );
  const titleOf = (id: number) => exercises.get(id)?.title ?? '';

  const lifts = db.all<Lift>`
    SELECT lift.*, day
    FROM session
    CROSS JOIN saved_workout_set AS block ON block.saved_workout_id = session.id
    CROSS JOIN saved_workout_set_exercise AS exercise ON saved_workout_set_id = block.id
    CROSS JOIN lift ON saved_workout_set_exercise_id = exercise.id
    WHERE session.id IN (SELECT value FROM json_each(${ids}))
    ORDER BY sort_key, exercise.id, "set"`;

  function volume(): Cards['volume'] {
    const sums = [...sumSets(sets, 'session_id', isMetric).values()];
    const weight = sums.reduce((total, session) => total + session.volume, 0);
    if (weight < 1) return null;
    const number = Math.max(1, Math.round(weightIn(weight, isMetric) / BABY_T_REX_POUNDS));
    return { weight, number };
  }

  function personalRecords(): Cards['personalRecords'] {
    const records = recordsSetBetween(db, [user.id], start, end);
    if (records.length === 0) return null;
    const average = averageOf(year);
    const percent = average ? Math.round(100 * (records.length / average - 1)) : 0;
    return {
      count: records.length,
      numExercises: new Set(records.map(({ exercise_id }) => exercise_id)).size,
      percentAboveAverage: percent > 0 ? percent : null,
    };
  }

  function bigLifts(): Cards['bigLifts'] {
    const sums = [...sumSets(sets, 'exercise_id', isMetric)].map(([id, sum]) => ({
      exerciseTitle: titleOf(id),
      ...sum,
    }));
    const best = (figure: 'volume' | 'reps') => sums.toSorted((a, b) => b[figure] - a[figure])[0];
    const most_volume = best('volume');
    const most_reps = best('reps');
    const heaviest = lifts.toSorted((a, b) => b.pounds - a.pounds)[0];
    if (!most_volume?.volume && !most_reps?.reps && !heaviest) return null;
    return {
      most_volume: most_volume.volume
        ? { exerciseTitle: most_volume.exerciseTitle, volume: most_volume.volume }
        : null,
      most_reps: most_reps.reps ? { exerciseTitle: most_reps.exerciseTitle, reps: most_reps.reps } : null,
      heavy_lift: heaviest
        ? {
            exerciseTitle: titleOf(heaviest.exercise_id),
            weight: weightOut(heaviest.pounds, isMetric),
          }
        : null,
    };
  }

  function sessionsByMonth(): Cards['sessions'] {
    if (sessions.length === 0) return null;
    const sessionsPerMonth = MONTHS.map((label, month) => ({
      label,
      value: sessions.filter(({ day }) => Number(day.slice(5, 7)) === month + 1).length,
    }));
    return {
      totalSessions: sessions.length,
      highestMonthAmount: Math.max(...sessionsPerMonth.map(({ value }) => value)),
      sessionsPerMonth,
    };
  }

  /** From the first estimate of the year to its best. */
  function gains() {
    const items = [...Map.groupBy(lifts, ({ exercise_id }) => exercise_id)].flatMap(([id, ofExercise]) => {
      const exercise = exercises.get(id);
      if (!exercise) return [];
      const instances = Map.groupBy(ofExercise, (lift) => lift.saved_workout_set_exercise_id);
      const estimates = [...instances.values()].map(bestOneRepMax).filter(Boolean);
      // Not 12.499999999999986, which is shown as 12.
      const percentIncrease = Math.round(1e6 * (Math.max(...estimates) / estimates[0] - 1)) / 1e4;
      // A rise that rounds to nothing is none.
      return percentIncrease >= 0.5 ? { exerciseTitle: exercise.title, percentIncrease } : [];
    });
    return listed(items.sort((a, b) => b.percentIncrease - a.percentIncrease).slice(0, MOST_GAINS));
  }

  /** Those in whose team or one-to-one sessions somebody trained, the most often first. */
  function orgs() {
    const items = db.all<{ name: string; logo: string | null }>`
      SELECT organisation.name, organisation.logo
      FROM session
      JOIN team ON team.id = team_id AND team.type IN (0, 5)
      JOIN organisation ON organisation.id = organisation_id
      WHERE session.id IN (SELECT value FROM json_each(${ids}))
      GROUP BY organisation.id ORDER BY count(*) DESC, organisation.id`;
    return listed(items.map(({ name, logo }) => ({ name, logo: addressOf(logo) })));
  }

  /** What was done in the most sessions, also when it was only ticked off. */
  function topExercises() {
    const favourites = db.all<{ favourite: number }>`
      SELECT coalesce(exercise.exercise_id, prescribed.exercise_id) AS favourite
      FROM saved_workout_set AS block
      JOIN saved_workout_set_exercise AS exercise ON saved_workout_set_id = block.id
      LEFT JOIN workout_set_exercise AS prescribed ON prescribed.id = workout_set_exercise_id
      WHERE saved_workout_id IN (SELECT value FROM json_each(${ids})) AND (exercise.completed OR EXISTS (
        SELECT 1 FROM logged_value WHERE saved_workout_set_exercise_id = exercise.id AND made > 0
      ))
      GROUP BY favourite HAVING favourite IS NOT NULL
      ORDER BY count(DISTINCT saved_workout_id) DESC, favourite LIMIT ${MOST_FAVOURITES}`;
    return listed(favourites.map(({ favourite }) => ({ title: titleOf(favourite) })));
  }

  return {
    volume: volume(),
    personalRecords: personalRecords(),
    bigLifts: bigLifts(),
    sessions: sessionsByMonth(),
    gains: gains(),
    orgs: orgs(),
    topExercises: topExercises(),
  };
}
