/*
 * Fills the place of figures that a query has not delivered, with a spinner or with the explained
 * error and a button that calls refetch. An error counts only while nothing is being fetched, so a
 * retry swaps the old message for the spinner until it ends.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { explain } from '@/core/feedback';
import { TouchArea } from '@/platform/touch/TouchArea';
import { standingStyles } from './standingStyles';

/**
 * The names are those of a query's result, which lets LiftStanding spread its whole load into the
 * component.
 */
export type FiguresMissingProps = {
  error?: Parameters<typeof explain>[0];
  isFetching: boolean;
  refetch: () => void;
};

/** In place of how one stands: that it is on its way, or why it did not come and another try. */
export const FiguresMissing = ({ error, isFetching, refetch }: FiguresMissingProps) =>
  error && !isFetching ? (
    <View style={styles.missing}>
      <Paragraph style={standingStyles.text}>{explain(error)}</Paragraph>
      <TouchArea onPress={refetch} style={styles.retry}>
        <Paragraph style={styles.retryText}>Try Again</Paragraph>
      </TouchArea>
    </View>
  ) : (
    <ActivityIndicator aria-label="Loading" color={COLORS.BLACK} />
  );

const styles = StyleSheet.create({
  missing: { flex: 1, alignItems: 'flex-start' },
  retry: { paddingVertical: 6 },
  retryText: { fontSize: 14, fontWeight: 'bold', color: COLORS.BLUE },
});
