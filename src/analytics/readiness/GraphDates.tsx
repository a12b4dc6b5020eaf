/*
 * Puts two dates at opposite ends of a row below a graph. They arrive as finished text, so the
 * caller chooses the format, and BalanceGraph and ReadinessSubscoreGraph share the same look.
 */
import { StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Paragraph } from '@/common/kit/text/Paragraph';

/** The first and the last day of a graph, below its ends. */
export const GraphDates = ({ startDate, endDate }: { startDate: string; endDate: string }) => (
  <View style={styles.row}>
    <Paragraph style={styles.date}>{startDate}</Paragraph>
    <Paragraph style={styles.date}>{endDate}</Paragraph>
  </View>
);

const styles = StyleSheet.create({
  row: {
    ...Layout.rowRowSpaceBetween,
    marginTop: PADDING_INCREMENT,
    marginHorizontal: 2 * PADDING_INCREMENT,
  },
  date: { fontSize: 14 },
});
