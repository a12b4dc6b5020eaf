import { StyleSheet, View } from 'react-native';
import { type SessionLiftPersonalRecord, useLiftPersonalRecordsQuery } from '@/analytics/api';
import type { RootState } from '@/app/store';
import { isDeepEqual } from '@/common/equality';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { H4 } from '@/common/kit/text/H4';
import { UnitConversionUtility } from '@/common/units';
import { useAppSelector } from '@/core/hooks';
import { find } from '@/training/lookup';
import { LiftPersonalRecord } from './LiftPersonalRecord';

const MOST_SHOWN = 2;

/** As far as this device knows them: it has celebrated them while they were logged. */
function selectKnownRecords(state: RootState, sessionId: number): SessionLiftPersonalRecord[] {
  const { sessionLookup, blockLookup, exerciseLookup } = state.training;
  const blocks = find(sessionLookup, sessionId)?.blocks ?? [];
  return blocks
    .flatMap((id) => find(blockLookup, id)?.exercises ?? [])
    .flatMap((id) => {
      const title = find(exerciseLookup, id)?.title ?? '';
      return Object.values(state.liftPersonalRecords[id] ?? {}).map(
        ({ userId, exerciseId, reps, weight }) => {
          const isMetric = state.liftPersonalRecordLookup[userId]?.[exerciseId]?.[reps]?.isMetric ?? false;
          return {
            reps,
            weight: UnitConversionUtility.serializeWeight(weight, isMetric),
            exercise: { title },
          };
        },
      );
    });
}

/** The lift records that were set in a session, the heaviest first. */
export function useSessionLiftPersonalRecords(sessionId: number): SessionLiftPersonalRecord[] {
  const { currentData } = useLiftPersonalRecordsQuery(sessionId);
  const known = useAppSelector((state) => selectKnownRecords(state, sessionId), isDeepEqual);
  return [...(currentData ?? known)].sort((a, b) => b.weight - a.weight || a.reps - b.reps);
}

export function BestLiftPersonalRecords({ sessionId }: { sessionId: number }) {
  const records = useSessionLiftPersonalRecords(sessionId);
  if (records.length === 0) return null;
  return (
    <View style={styles.container}>
      <H4>{`${records.length} Personal Record${records.length === 1 ? '' : 's'}`}</H4>
      <View style={styles.row}>
        {records.slice(0, MOST_SHOWN).map((record) => (
          <View key={`${record.exercise.title} ${record.reps}`} style={styles.column}>
            <LiftPersonalRecord {...record} />
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { alignItems: 'center', gap: 2 * PADDING_INCREMENT },
  row: { flexDirection: 'row', gap: PADDING_INCREMENT },
  column: { flex: 1, alignItems: 'center' },
});
