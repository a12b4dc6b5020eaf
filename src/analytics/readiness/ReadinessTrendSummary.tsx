/*
 * Draws a line of text and one arrow for each subscore, whose direction is looked up in the
 * summary by the key that SubscoreColumns hands over. A direction of 3 still gets one arrow here,
 * but its spoken label keeps the strength.
 */
import { StyleSheet, View } from 'react-native';
import type { ShortTermTrends } from '@/analytics/api';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { SubscoreColumns } from './SubscoreColumns';
import { TrendMarks } from './TrendMarks';

/** Which way each subscore goes. */
export function ReadinessTrendSummary({ summary }: Pick<ShortTermTrends, 'summary'>) {
  return (
    <View style={styles.container}>
      <Paragraph maxFontSizeMultiplier={2} style={styles.text}>
        Here's how your scores are trending:
      </Paragraph>
      <SubscoreColumns>{(key) => <TrendMarks isSingle direction={summary[key].direction} />}</SubscoreColumns>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { marginHorizontal: 2 * PADDING_INCREMENT, marginTop: PADDING_INCREMENT },
  text: { marginHorizontal: PADDING_INCREMENT, fontSize: 14 },
});
