/*
 * Works out a session's blocks, readiness, minutes, intensity and weight, and sets them side by
 * side in columns of equal width. Each `Figure` puts an icon over a value and a label, and shows a
 * dash in a quiet colour when the value is undefined.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { processSession } from '@/analytics/sessionTotals';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles, QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { formatNumberToLocaleText } from '@/common/text';
import { useAppSelector } from '@/core/hooks';
import type { FeedSession } from '@/teams/activity/feedSession';
import { countStartedBlocks } from '@/training/completion';
import { getMinutes } from '@/training/sessionLength';
import {
  BlocksIcon,
  DurationIcon,
  IntensityIcon,
  ReadinessIcon,
  scaleToScreen,
  WeightIcon,
} from './StatIcons';

/** How a session went, in five figures. */
export function SessionFigures({ session, blocks, exercises, readiness }: FeedSession) {
  // A preference that is not set counts as pounds. The same flag goes into the calculation and
  // picks the label, so number and unit agree.
  const isMetric = useAppSelector(({ user }) => user.use_metric === true);
  const started = countStartedBlocks(session, blocks, exercises);
  const total = session.blocks.length;
  const minutes = getMinutes(session);
  // Turns null into undefined, which `Figure` takes as missing, but keeps a rating of 0.
  const rating = session.rpe ?? undefined;
  const { weight } = processSession(session, blocks, exercises, isMetric);
  // Two of blocks five read "2/5", and a session without blocks reads "0" rather than "0/0". A
  // readiness of 3.46 reads "3.5", while 0 becomes a dash like a missing score, though the icon
  // still receives the 0.
  return (
    <View style={styles.row}>
      <Figure label="Blocks" value={total ? `${started}/${total}` : '0'}>
        <BlocksIcon started={started} total={total} />
      </Figure>
      <Figure label="Readiness" value={readiness ? readiness.toFixed(1) : undefined}>
        <ReadinessIcon score={readiness} />
      </Figure>
      <Figure label="Minutes" value={minutes}>
        <DurationIcon minutes={minutes} />
      </Figure>
      <Figure label="Intensity" value={rating}>
        <IntensityIcon rating={rating} />
      </Figure>
      <Figure label={isMetric ? 'KG' : 'LB'} value={formatNumberToLocaleText(weight)}>
        <WeightIcon />
      </Figure>
    </View>
  );
}

type FigureProps = { label: string; value: string | number | undefined; children: ReactNode };

function Figure({ label, value, children }: FigureProps) {
  // Only undefined is missing: a value of 0 is printed in the normal colour.
  const color = value === undefined ? QUIET_TEXT_COLOR : COLORS.FOREGROUND;
  return (
    <View style={styles.figure}>
      <View style={styles.icon}>{children}</View>
      <Paragraph maxFontSizeMultiplier={1.1} style={[styles.value, { color }]}>
        {value ?? '-'}
      </Paragraph>
      <Paragraph
        numberOfLines={1}
        adjustsFontSizeToFit
        maxFontSizeMultiplier={1.1}
        style={[styles.label, { color }]}
      >
        {label}
      </Paragraph>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 114 },
  figure: { flex: 1, alignItems: 'center' },
  icon: { height: scaleToScreen(55), justifyContent: 'center' },
  value: { fontFamily: FontStyles.boldFont, fontSize: 16 },
  label: { fontSize: scaleToScreen(12), fontWeight: 'bold' },
});
