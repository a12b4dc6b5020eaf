/*
 * Shows how many lift records a session brought and, side by side below, the first of them.
 * Nothing is sorted here, so the caller's order decides which ones appear.
 */
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { H4 } from '@/common/kit/text/H4';
import { LiftPersonalRecord } from './LiftPersonalRecord';
import type { SessionRecord } from './sessionRecords';

/**
 * Limits the cards but not the heading: five records read "5 Personal Records" above two cards.
 */
const MOST_SHOWN = 2;

/** The lift records that were set in a session, the heaviest first. */
export function BestLiftPersonalRecords({ records }: { records: SessionRecord[] }) {
  // Otherwise the heading would say "0 Personal Records".
  if (records.length === 0) return null;
  return (
    <View style={styles.container}>
      <H4>{`${records.length} Personal Record${records.length === 1 ? '' : 's'}`}</H4>
      <View style={styles.row}>
        {records.slice(0, MOST_SHOWN).map((record) => (
          <View key={`${record.exerciseId} ${record.reps}`} style={styles.column}>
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
