/*
 * Draws one chart for each kind of score listed in units, from the results of that kind alone. The
 * history is turned round once, and each chart then filters it, so the order carries over to its
 * points and its start and end dates.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { ChartPlaceholder } from '@/common/charts/ChartPlaceholder';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { H2 } from '@/common/kit/text/H2';
import { leaderboardEnumToText, TIME, WEIGHT } from '@/common/parameterTypes';
import { formatTimerTime } from '@/common/time';
import type { CircuitHistoryRecord } from '@/history/api';
import { TrendChart } from '@/history/graphs/TrendChart';

/** How the scores of a circuit have developed: a chart for each kind of score, a step for each result. */
export function CircuitTrends({ record: { history, units, isMetric } }: { record: CircuitHistoryRecord }) {
  // No units can mean that nothing was logged or that results were logged without a score; the
  // text tells the two apart.
  if (units.length === 0) {
    return (
      <EmptyState
        icon="chart-line-variant"
        headerText="No Exercise Data"
        subText={
          history.length === 0
            ? "Looks like you haven't completed this exercise yet. Once you log this exercise in a session, your graphs will appear here."
            : 'You have completed this circuit without a score. Once you log one, your graphs will appear here.'
        }
      />
    );
  }
  // The history is expected newest first. It is copied before the turn because reverse() works in
  // place and would change the caller's record.
  const oldestFirst = [...history].reverse();
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      {units.map((type) => {
        // Weights are named by their unit, the other kinds by their own text.
        const name = type === WEIGHT ? (isMetric ? 'kg' : 'lb') : leaderboardEnumToText(type);
        // Points are numbered after this filter and spaced evenly, whatever the days between them:
        // two timed results among five sit at 0 and 1. A single result makes no trend and gets the
        // placeholder.
        const results = oldestFirst.filter((result) => result.type === type);
        return (
          <View key={type}>
            <H2 style={styles.title}>{`History (${name})`}</H2>
            {results.length > 1 ? (
              <TrendChart
                name={name}
                points={results.map(({ value }, index) => ({ at: index, value }))}
                startDate={results[0].date}
                endDate={results[results.length - 1].date}
                format={type === TIME ? formatTimerTime : undefined}
              />
            ) : (
              <ChartPlaceholder text="LOG MORE TO SEE THIS TREND" />
            )}
          </View>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.WHITE },
  content: { gap: 3 * PADDING_INCREMENT, padding: PADDING_INCREMENT },
  title: { marginVertical: PADDING_INCREMENT },
});
