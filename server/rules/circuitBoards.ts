/*
 * Ranks people by their best run of a circuit and finds where one athlete stands among them.
 * Scored blocks are first reduced to one run a person, then matched with the people who may be
 * shown, and narrowed and sorted last. The standing reads the athlete's own score apart from that
 * board, so it works even if the selection or a privacy setting leaves the athlete off it.
 */
import type { BoardFilter, BoardSelection, CircuitStandingReply } from '@/leaderboard/api';
import type { Database } from '../database.ts';
import type { CircuitRow, UserRow } from '../tables.ts';
import { PEOPLE_FILTERS, peopleSelection, percentileOf, type Result, selectPeople } from './boards.ts';
import { compareScores, scoreBeyond, scoreOut, scoreText } from './scores.ts';

const RX: BoardFilter = {
  key: 'rx',
  title: 'Rx',
  options: { 0: 'All Results', 1: 'Rx', 2: 'Scaled' },
};

export const CIRCUIT_FILTERS = [...PEOPLE_FILTERS, RX];

type Run = Pick<Result, 'user_id' | 'day' | 'score'>;

/** The best run of a circuit of everybody who may be shown to the reader, the best first. */
export function circuitResults(
  db: Database,
  reader: UserRow,
  { id, leaderboard }: CircuitRow,
  selection: BoardSelection,
) {
  const rx = Number(selection.rx ?? 0);
  // `rx` 1 makes the inner comparison 1 and keeps rows with rx = 1; 2 makes it 0 and keeps those
  // with rx = 0. Only 0 lets a row through whose rx is NULL.
  const runs = db.all<Run>`
    SELECT user_id, coalesce(date_rescheduled, date) AS day, test_data_1 AS score
    FROM workout_set
    JOIN saved_workout_set AS block ON workout_set_id = workout_set.id
    JOIN saved_workout ON saved_workout.id = saved_workout_id
    JOIN program_workout ON program_workout.id = program_workout_id
    WHERE circuit_id = ${id} AND leaderboardType = ${leaderboard} AND test_data_1 > 0
      AND (${rx} = 0 OR rx = (${rx} = 1))`;
  const compareScore = compareScores(leaderboard);
  // Of equal scores the earlier day comes first, both among one person's runs and on the board.
  const compare = (a: Run, b: Run) => compareScore(a.score, b.score) || (a.day < b.day ? -1 : 1);
  const best = new Map<number, Run>();
  for (const run of runs) {
    const known = best.get(run.user_id);
    if (!known || compare(run, known) < 0) best.set(run.user_id, run);
  }
  // Whoever is excluded from leaderboards still sees their own result.
  const people = db.all<Omit<Result, 'day' | 'score'>>`
    SELECT id AS user_id, trim(name_first || ' ' || name_last) AS name, image, gender_enum, date_of_birth
    FROM user
    WHERE id IN (SELECT value FROM json_each(${[...best.keys()]})) AND disabled_at IS NULL
      AND profile_validated IS NOT NULL AND (NOT exclude_from_leaderboards OR id = ${reader.id})`;
  const results = people.flatMap((person): Result[] => {
    const run = best.get(person.user_id);
    return run ? [{ ...person, ...run }] : [];
  });
  return selectPeople(results, selection).sort(compare);
}

/** An athlete's best result in a circuit: of all (`rx` 0), of those done as prescribed (1), or of the scaled ones (2). */
const bestRun = (db: Database, athlete: UserRow, { id, leaderboard }: CircuitRow, rx = 0) =>
  db.all<{ score: number; rx: number }>`
      SELECT test_data_1 AS score, rx FROM workout_set
      JOIN saved_workout_set AS block ON workout_set_id = workout_set.id
      JOIN saved_workout ON saved_workout.id = saved_workout_id
      WHERE circuit_id = ${id} AND leaderboardType = ${leaderboard} AND test_data_1 > 0 AND user_id = ${athlete.id}
        AND (${rx} = 0 OR rx = (${rx} = 1))`
    .sort((a, b) => compareScores(leaderboard)(a.score, b.score))
    .at(0);

/** The people with whom an athlete's result is compared at first: those who did the circuit the same way. */
export function circuitSelection(db: Database, athlete: UserRow, circuit: CircuitRow): BoardSelection {
  const run = bestRun(db, athlete, circuit);
  // Without a scored run the choice is '1'.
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
  // The query takes only scores above 0, so a falsy value means that there is no result.
  const own = bestRun(db, athlete, circuit, Number(selection.rx ?? 0))?.score;
  if (!own) return { filters: selection };
  const { leaderboard: kind } = circuit;
  const compare = compareScores(kind);
  const isMetric = Boolean(reader.use_metric);
  const scores = circuitResults(db, reader, circuit, selection)
    .filter(({ user_id }) => user_id !== athlete.id)
    .map(({ score }) => score);
  // Both sides are compared as the reader gets them, in their own units, not as stored.
  const read = (score: number) => scoreOut(kind, score, isMetric);
  // Ties count as ahead. The board has the best first, so the last of these is the nearest.
  const ahead = scores.filter((score) => compare(read(score), read(own)) <= 0);
  const nearest = ahead.at(-1);
  const goal = nearest && scoreBeyond(kind, nearest, isMetric);
  // Counts whom the goal would strictly beat. Where more is better, with others at 100, 90 and 90
  // and an own score of 80, a goal of 91 counts two people.
  return {
    formattedValue: scoreText(kind, own, isMetric),
    percentile: percentileOf(scores.map(read), read(own), compare)?.toString(),
    goal: goal
      ? {
          formattedValue: scoreText(kind, goal, isMetric),
          numberOfPeople: ahead.filter((score) => compare(goal, score) < 0).length,
        }
      : undefined,
    filters: selection,
  };
}
