import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FeatureFlag } from '@/common/FeatureFlag';
import { Layout } from '@/common/kit/look/layout';
import { FEATURES } from '@/core/features';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { ACTIONS, type NewLiftRecord } from './newLiftRecord';
import { PersonalRecordCelebrationAnimation } from './PersonalRecordCelebrationAnimation';

/** Several sets may be marked at once: the record with the most reps comes last and is shown. */
const BURST_MS = 350;

/** Lies over the bar that it stands in for as long as a new record is celebrated. */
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
