import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FeatureFlag } from '@/common/FeatureFlag';
import { Layout } from '@/common/kit/look/layout';
import { FEATURES } from '@/core/features';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { ACTIONS, type NewLiftRecord } from './newLiftRecord';
import { PersonalRecordCelebrationAnimation } from './PersonalRecordCelebrationAnimation';

/** One tap may mark several sets, and bring several records. The last one of a burst, with the most reps, is shown. */
const BURST_MS = 350;

/** Covers the session's reps and weight while a new record is celebrated. */
export function PersonalRecordCelebration() {
  const dispatch = useAppDispatch();
  const newest = useAppSelector((state) => state.newLiftRecord);
  const [record, setRecord] = useState<NewLiftRecord>();
  useEffect(() => {
    if (!newest) return;
    const timer = setTimeout(() => {
      setRecord(newest);
      dispatch({ type: ACTIONS.CELEBRATED });
    }, BURST_MS);
    return () => clearTimeout(timer);
  }, [newest, dispatch]);
  if (!record) return null;
  return (
    <FeatureFlag feature={FEATURES.LOGGING_PERSONAL_RECORDS_CELEBRATION_V2}>
      <View pointerEvents="none" style={styles.overlay}>
        <PersonalRecordCelebrationAnimation record={record} onClose={() => setRecord(undefined)} />
      </View>
    </FeatureFlag>
  );
}

const styles = StyleSheet.create({ overlay: { ...StyleSheet.absoluteFill, ...Layout.columnJustifyCenter } });
