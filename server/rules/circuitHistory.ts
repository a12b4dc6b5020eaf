import type { CircuitHistoryRecord, CircuitStatsReply } from '@/history/api';
import type { Database } from '../database.ts';
import type { UserRow } from '../tables.ts';
import { COMPLETED } from './prescriptionText.ts';
import { isBetter, scoreOut, scoreParts, scoreText } from './scores.ts';

/** A circuit that an athlete has done; a weight as its score is in pounds. */
type Run = {
  id: number;
  day: string;
  heading_id: number;
  notes: string | null;
  type: number;
  score: number | null;
};

/** The newest first. */
const runsOf = (db: Database, athleteId: number, circuitId: number) =>
  db.all<Run>`
    SELECT block.id, day, heading_id, block.notes, leaderboardType AS type,
      iif(leaderboardType <> 0 AND test_data_1 > 0, test_data_1, NULL) AS score
    FROM workout_set
    JOIN saved_workout_set AS block ON workout_set_id = workout_set.id
    JOIN session ON session.id = saved_workout_id
    JOIN session_heading USING (program_workout_id)
    WHERE circuit_id = ${circuitId} AND user_id = ${athleteId} AND (block.completed OR test_data_1 > 0)
    ORDER BY sort_key DESC, block.id DESC`;

type ScoredRun = Run & { score: number };

const isScored = (run: Run): run is ScoredRun => run.score !== null;

/** The runs that were the best of their kind when they were done, oldest first. An equal score is no new record. */
function recordsAmong(runs: ScoredRun[]) {
  const best = new Map<number, ScoredRun>();
  return runs.toReversed().filter((run) => {
    const before = best.get(run.type);
    const isRecord = !before || isBetter(run.type, run.score, before.score);
    if (isRecord) best.set(run.type, run);
    return isRecord;
  });
}

/** The best of all times, one for each kind of score. */
const bestAmong = (runs: ScoredRun[]) => [
  ...new Map(recordsAmong(runs).map((run) => [run.type, run])).values(),
];

/** Every run of a circuit. One without a score has neither a kind nor a value. */
export function circuitHistory(
  db: Database,
  { use_metric }: UserRow,
  athlete: UserRow,
  circuitId: number,
): CircuitHistoryRecord {
  const isMetric = Boolean(use_metric);
  const runs = runsOf(db, athlete.id, circuitId);
  const scored = runs.filter(isScored);
  const records = new Set<Run>(recordsAmong(scored));
  return {
    history: runs.map((run) => ({
      id: run.id,
      date: run.day,
      teamId: run.heading_id,
      isPr: records.has(run),
      notes: run.notes,
      ...(isScored(run)
        ? {
            formattedValue: scoreText(run.type, run.score, isMetric),
            type: run.type,
            value: scoreOut(run.type, run.score, isMetric),
          }
        : { formattedValue: COMPLETED, type: 0, value: 0 }),
    })),
    units: [...new Set(scored.map(({ type }) => type))],
    isMetric,
    prs: bestAmong(scored).map(({ day, type, score }) => ({
      date: day,
      formattedValue: scoreText(type, score, isMetric),
    })),
  };
}

/** The last time before a day, and the best score of a kind. A circuit without a score has only been done. */
export function circuitStats(
  db: Database,
  { use_metric }: UserRow,
  athlete: UserRow,
  circuitId: number,
  type: number,
  day: string,
): CircuitStatsReply {
  const isMetric = Boolean(use_metric);
  const runs = runsOf(db, athlete.id, circuitId).filter((run) => !type || run.type === type);
  const last = runs.find((run) => run.day < day && (!type || isScored(run)));
  const recordOf = ({ id, score }: ScoredRun) => ({
    blockId: id,
    rawValue: scoreOut(type, score, isMetric),
    ...scoreParts(type, score, isMetric),
  });
  const scored = type ? runs.filter(isScored) : [];
  const [best] = bestAmong(scored);
  const [before] = bestAmong(scored.filter((run) => run !== best));
  return {
    lastPerformance: last && {
      text: isScored(last) ? scoreText(last.type, last.score, isMetric) : COMPLETED,
      notes: last.notes ?? '',
    },
    personalRecord: best && { ...recordOf(best), before: before && recordOf(before) },
  };
}
