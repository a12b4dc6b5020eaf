import type { PastPerformance } from '@/leaderboard/api';
import type { Database } from '../database.ts';
import type { UserRow } from '../tables.ts';
import { scoreText } from './scores.ts';

type Result = { workoutSetId: number; id: number; day: string; kind: number; score: number };

/** As many as a card shows. */
const SHOWN = 4;

/**
 * Of each block with a board, what its athlete has reached before: in the same circuit, or in a block of this name with
 * these exercises and this kind of score. Every session is written anew, and nothing else ties such blocks together.
 */
export function pastPerformances(
  db: Database,
  { use_metric }: UserRow,
  athlete: UserRow,
  programWorkoutId: number,
): Record<number, PastPerformance[]> {
  const results = db.all<Result>`
    SELECT board.id AS workoutSetId, result.id, past.day, done.leaderboardType AS kind, test_data_1 AS score
    FROM session AS present
    JOIN workout_set AS board ON board.workout_id = present.workout_id AND board.leaderboardType <> 0
    CROSS JOIN session AS past ON past.user_id = present.user_id AND past.sort_key < present.sort_key
    CROSS JOIN saved_workout_set AS result ON result.saved_workout_id = past.id AND test_data_1 > 0
    CROSS JOIN workout_set AS done ON done.id = result.workout_set_id AND done.leaderboardType <> 0
    WHERE present.user_id = ${athlete.id} AND present.program_workout_id = ${programWorkoutId}
      AND done.circuit_id IS board.circuit_id
      AND (board.circuit_id IS NOT NULL OR (
        done.title = board.title AND done.leaderboardType = board.leaderboardType AND (
          SELECT group_concat(exercise_id ORDER BY exercise_id) FROM workout_set_exercise WHERE workout_set_id = done.id
        ) IS (
          SELECT group_concat(exercise_id ORDER BY exercise_id) FROM workout_set_exercise WHERE workout_set_id = board.id
        )
      ))
    ORDER BY past.sort_key DESC, result.id DESC`;
  const isMetric = Boolean(use_metric);
  return Object.fromEntries(
    [...Map.groupBy(results, ({ workoutSetId }) => workoutSetId)].map(([workoutSetId, ofBlock]) => [
      workoutSetId,
      ofBlock.slice(0, SHOWN).map(({ id, day, kind, score }) => ({
        id,
        text: scoreText(kind, score, isMetric),
        dateCompleted: day,
      })),
    ]),
  );
}
