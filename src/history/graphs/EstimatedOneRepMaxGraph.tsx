/*
 * Shows the estimates it is given in a TrendCard, under a title with an info button, and holds the
 * chosen date range.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { InfoButton } from '@/common/kit/buttons/InfoButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { HistoryStyles } from '@/history/HistoryStyles';
import { TrendCard } from './TrendCard';
import type { DateRange, RepMaxPoint } from './trend';

/** What the athlete could lift once, estimated from all their sets. */
export function EstimatedOneRepMaxGraph({ points }: { points: RepMaxPoint[] }) {
  // The flag decides whether the card gets setRange. Without it TrendCard leaves out the buttons
  // for the period, and the range stays at its first value, as nothing else changes it.
  const canFilter = useFeatureFlag()(FEATURES.ESTIMATED_1RM_GRAPH_DATE_FILTER_V1);
  // Kept here because TrendCard holds no range of its own: it draws the one it gets and reports a
  // press through setRange.
  const [range, setRange] = useState<DateRange>('ALL');
  return (
    <TrendCard
      name="Estimated 1-rep max"
      header={
        <View style={styles.header}>
          <Paragraph role="heading" style={HistoryStyles.cardTitle}>
            Estimated 1-Rep Max
          </Paragraph>
          <InfoButton
            title=""
            body="Estimated 1-Rep Maxes are only calculated based on sets up to 15 reps. Anything above will not be included."
          />
        </View>
      }
      points={points}
      range={range}
      setRange={canFilter ? setRange : undefined}
    />
  );
}

const styles = StyleSheet.create({ header: { ...Layout.rowJustifiedCentered, gap: PADDING_INCREMENT } });
