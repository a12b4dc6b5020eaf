/*
 * Draws one lift record as a trophy beside two lines of text, the weight with its unit and the
 * lift below it.
 */
import { StyleSheet, View } from 'react-native';
import { Trophy } from '@/common/kit/art/Trophy';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { FontStyles } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { SessionRecord } from './sessionRecords';

/** The weight, and what was lifted how often: "5RM Back Squat". */
export function LiftPersonalRecord({ reps, weight, isMetric, title }: SessionRecord) {
  // `isMetric` only picks the label and nothing is converted, so `weight` must already be in that
  // unit.
  return (
    <View style={styles.row}>
      <Trophy width={48} />
      <View style={styles.texts}>
        <Paragraph maxFontSizeMultiplier={1.2} style={styles.weight}>
          {weight}
          <Paragraph style={styles.unit}>{isMetric ? ' KG' : ' LB'}</Paragraph>
        </Paragraph>
        <Paragraph numberOfLines={3} style={styles.lift}>{`${reps}RM ${title}`}</Paragraph>
      </View>
    </View>
  );
}

/**
 * `flexShrink` lets a long title wrap next to the trophy, as React Native would not shrink the
 * texts by default.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: PADDING_INCREMENT / 2 },
  texts: { flexShrink: 1 },
  weight: { fontFamily: FontStyles.boldItalicFont, fontSize: 26, lineHeight: 36 },
  unit: { fontFamily: FontStyles.boldItalicFont, fontSize: 14 },
  lift: { fontSize: 14 },
});
