import type { BoardFilter, BoardSelection, CircuitStandingReply } from '@/leaderboard/api';
import type { Database } from '../database.ts';
import type { CircuitRow, UserRow } from '../tables.ts';
import { PEOPLE_FILTERS, peopleSelection, percentileOf, type Result, selectPeople } from './boards.ts';
import { compareScores, scoreText } from './scores.ts';

const RX: BoardFilter = {
  key: 'rx',
  title: 'Rx',
  options: { 0: 'All Results', 1: 'Rx', 2: 'Scaled' },
};

export const CIRCUIT_FILTERS = [...PEOPLE_FILTERS, RX];

type CircuitResult = Result & { rx: number };

/** The best run of a circuit of everybody who may be shown to the reader, the best first. */
export function circuitResults(
  db: Database,
  reader: UserRow,
  { id, leaderboard }: CircuitRow,
  selection: BoardSelection,
) {
  const rx = Number(selection.rx ?? 0);
  const runs = db.all<CircuitResult>`
    SELECT user.id AS user_id, trim(name_first || ' ' || name_last) AS name, image, gender_enum, date_of_birth,
      coalesce(date_rescheduled, date) AS day, test_data_1 AS score, rx
    FROM workout_set
    JOIN saved_workout_set AS block ON workout_set_id = workout_set.id
    JOIN saved_workout ON saved_workout.id = saved_workout_id
    JOIN program_workout ON program_workout.id = program_workout_id
    JOIN user ON user.id = user_id
    WHERE circuit_id = ${id} AND leaderboardType = ${leaderboard} AND test_data_1 > 0 AND disabled_at IS NULL
      AND profile_validated IS NOT NULL AND (NOT exclude_from_leaderboards OR user.id = ${reader.id})
      AND (${rx} = 0 OR rx = (${rx} = 1))`;
  const compare = compareScores(leaderboard);
  const best = new Map<number, CircuitResult>();
  for (const run of runs.sort((a, b) => compare(a.score, b.score) || a.day.localeCompare(b.day))) {
    if (!best.has(run.user_id)) best.set(run.user_id, run);
  }
  return selectPeople([...best.values()], selection);
}

const bestRun = (db: Database, athlete: UserRow, { id, leaderboard }: CircuitRow) =>
  db.all<{ score: number; rx: number }>`
      SELECT test_data_1 AS score, rx FROM workout_set
      JOIN saved_workout_set AS block ON workout_set_id = workout_set.id
      JOIN saved_workout ON saved_workout.id = saved_workout_id
      WHERE circuit_id = ${id} AND leaderboardType = ${leaderboard} AND test_data_1 > 0 AND user_id = ${athlete.id}`
    .sort((a, b) => compareScores(leaderboard)(a.score, b.score))
    .at(0);

/** Whom an athlete's result is compared with at first: those who did the circuit the same way. */
export function circuitSelection(db: Database, athlete: UserRow, circuit: CircuitRow): BoardSelection {
  const run = bestRun(db, athlete, circuit);
  return { ...peopleSelection(athlete), rx: run && !run.rx ? '2' : '1' };
}

/** How an athlete's best result stands among others, and the next one to reach. */
export function circuitStanding(
  db: Database,
  reader: UserRow,
  athlete: UserRow,
  circuit: CircuitRow,
  selection: BoardSelection,
): CircuitStandingReply {
  const own = bestRun(db, athlete, circuit);
  if (!own) return { filters: selection };
  const compare = compareScores(circuit.leaderboard);
  const text = (score: number) => scoreText(circuit.leaderboard, score, Boolean(reader.use_metric));
  const scores = circuitResults(db, reader, circuit, selection)
    .filter(({ user_id }) => user_id !== athlete.id)
    .map(({ score }) => score);
  const next = scores.filter((score) => compare(score, own.score) < 0).at(-1);
  return {
    formattedValue: text(own.score),
    percentile: percentileOf(scores, (score) => compare(own.score, score) < 0) ?? undefined,
    goal:
      next === undefined
        ? undefined
        : {
            formattedValue: text(next),
            numberOfPeople: scores.filter((score) => score === next).length,
          },
    filters: selection,
  };
}
