import { useState } from 'react';
import { type SessionLiftPersonalRecord, useLiftPersonalRecordsQuery } from '@/analytics/api';
import type { RootState } from '@/app/store';
import { isDeepEqual } from '@/common/equality';
import { groupBy } from '@/common/groupBy';
import { useIsAnswered } from '@/common/useIsAnswered';
import { useAppSelector } from '@/core/hooks';
import { heaviestOf, isHeavier, liftsIn, selectLiftRecords } from '@/history/records/liftRecords';
import { getLiftRecords } from '@/leaderboard/api';
import { find } from '@/training/lookup';
import { convertWeight } from '@/training/trainingTransform';

/** A lift record that was set in a session; the weight in the reader's unit. */
export type SessionRecord = {
  /** The exercise's id in the library, where two exercises may have the same title. */
  exerciseId: number;
  reps: number;
  weight: number;
  isMetric: boolean;
  title: string;
};

/**
 * Of the sets that stand in a session the heaviest for each count of reps: those that were records on its day, as the server
 * has answered, and those that are the best of all times.
 */
export function selectSessionRecords(
  state: RootState,
  sessionId: number,
  answer: SessionLiftPersonalRecord[] = [],
): SessionRecord[] {
  const { sessionLookup, blockLookup, exerciseLookup } = state.training;
  const isMetric = state.user.use_metric === true;
  const exercises = (find(sessionLookup, sessionId)?.blocks ?? [])
    .flatMap((id) => find(blockLookup, id)?.exercises ?? [])
    .flatMap((id) => find(exerciseLookup, id) ?? []);
  const records = [...groupBy(exercises, ({ exerciseId }) => exerciseId)].flatMap(([exerciseId, same]) => {
    const [{ athleteId, title }] = same;
    const userId = athleteId ?? state.user.id ?? 0;
    const best = selectLiftRecords(state, same[0], getLiftRecords({ userId, exerciseId }));
    const ofThatDay = answer.filter(({ exercise }) => exercise.id === exerciseId);
    return heaviestOf(same.flatMap(liftsIn))
      .filter(
        (lift) =>
          best.some((record) => isDeepEqual(record, lift)) ||
          ofThatDay.some(
            ({ reps, weight }) => reps === lift.reps && !isHeavier({ weight, isMetric: false }, lift),
          ),
      )
      .map(({ reps, weight, ...lift }) => ({
        exerciseId,
        reps,
        weight: lift.isMetric === isMetric ? weight : convertWeight(weight, isMetric),
        isMetric,
        title,
      }));
  });
  return records.sort((a, b) => b.weight - a.weight || a.reps - b.reps);
}

export function useSessionRecords(sessionId: number) {
  const { currentData } = useLiftPersonalRecordsQuery(sessionId);
  return useAppSelector((state) => selectSessionRecords(state, sessionId, currentData), isDeepEqual);
}

/**
 * The session's records: undefined until the server has answered or can't be reached. From then on they stay as they are
 * until the next opening: what came later would move what stands below them under the finger.
 */
export function useRecordsOnce(sessionId: number) {
  const isAnswered = useIsAnswered(useLiftPersonalRecordsQuery(sessionId));
  const records = useSessionRecords(sessionId);
  const [known, setKnown] = useState<SessionRecord[]>();
  if (!known && isAnswered) setKnown(records);
  return known;
}
