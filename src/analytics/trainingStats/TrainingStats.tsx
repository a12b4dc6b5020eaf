/*
 * Lets the user choose a time range and shows volume, reps and duration over it in three cards.
 * The chosen index picks a range, useGraphs turns that range into a query, and each card gets its
 * own part of the answer. The summary of the account adds two things: whether anything was ever
 * logged, and the first day for a range without a start. A failed load replaces the cards only if
 * there are no graphs to show.
 */
import { skipToken } from '@reduxjs/toolkit/query';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useAthleteGraphsQuery } from '@/analytics/api';
import { ItemSeparator } from '@/analytics/ItemSeparator';
import { PeriodPicker } from '@/analytics/PeriodPicker';
import { useAthleteSummary } from '@/analytics/useAthleteSummary';
import { type LabelFormatter, yAxisLabelsFormatter } from '@/common/charts/scale';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { useCurrentDate } from '@/common/useCurrentDate';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { GraphCard } from './GraphCard';
import { getStatsRanges, type StatsRange } from './statsRanges';

/** Volume, reps and hours of the user over a chosen time. */
export function TrainingStats() {
  // An index into the list of ranges, not the range itself: the list is built anew at each render,
  // so the dates of the chosen range move on with the day.
  const [selectedIndex, setSelectedIndex] = useState(0);
  const ranges = getStatsRanges();
  const { graphs, error, refetch, hasNeverLogged, useMetric } = useGraphs(ranges[selectedIndex]);
  const weightUnit = useMetric ? 'kg' : 'lb';
  return (
    <>
      <PeriodPicker
        title="Select Date Range"
        labels={ranges.map(({ label }) => label)}
        selectedIndex={selectedIndex}
        onSelect={setSelectedIndex}
        color={COLORS.FOREGROUND}
        style={styles.range}
      />
      <ItemSeparator />
      {error && !graphs ? (
        <LoadFailed what="Training Stats" error={error} retry={refetch} />
      ) : (
        <>
          <GraphCard
            title={`Volume (${weightUnit})`}
            unit={weightUnit}
            graph={graphs?.volume}
            hasNeverLogged={hasNeverLogged}
            barLabelFormatter={yAxisLabelsFormatter}
            lineLabelFormatter={yAxisLabelsFormatter}
            color="rgb(0, 238, 149)"
            areaColor="rgba(0, 238, 149, 0.4)"
          />
          <ItemSeparator />
          <GraphCard
            title="Reps"
            unit="reps"
            graph={graphs?.reps}
            hasNeverLogged={hasNeverLogged}
            barLabelFormatter={yAxisLabelsFormatter}
            lineLabelFormatter={yAxisLabelsFormatter}
            color="rgb(241, 253, 83)"
            areaColor="rgba(241, 253, 83, 0.4)"
          />
          <ItemSeparator />
          <GraphCard
            title="Hours"
            unit="min"
            graph={graphs?.duration}
            hasNeverLogged={hasNeverLogged}
            toTotal={toHours}
            barLabelFormatter={minutesFormatter}
            lineLabelFormatter={hoursFormatter}
            color="rgb(0, 245, 220)"
            areaColor="rgba(0, 245, 220, 0.4)"
          />
        </>
      )}
    </>
  );
}

/**
 * Rounds to whole hours: 89 minutes give 1, 90 give 2.
 */
const toHours = (minutes: number) => Math.round(minutes / 60);

// The uppermost label names the unit.
const minutesFormatter: LabelFormatter = (value, index) => (index === 0 ? `${value}m` : value);
/**
 * The values of the line stay in minutes and are converted for the label alone: 120 becomes "2hr"
 * at index 0 and 2 at a later index.
 */
const hoursFormatter: LabelFormatter = (value, index) =>
  index === 0 ? `${toHours(value)}hr` : toHours(value);

/**
 * Loads the graphs for a range and reports its choice to the event tracking.
 */
function useGraphs(range: StatsRange) {
  const { id: userId, use_metric } = useCurrentUser();
  const useMetric = use_metric === true;
  const today = useCurrentDate();
  const summary = useAthleteSummary();
  // While the summary is unknown this is false, so the cards show that they are loading and don't
  // claim an empty history.
  const hasNeverLogged = summary?.sessions_count === 0;
  // Without a user id the query is skipped. currentData belongs to the present arguments alone:
  // after a change of range or unit it is undefined until that answer is there, so figures of the
  // former range don't stand under the new label.
  const { currentData, error, isFetching, refetch } = useAthleteGraphsQuery(
    userId ? { userId, useMetric, range: toQuery(range, today, summary?.first_logged_date) } : skipToken,
  );

  // As an effect event it reads the latest userId without being a dependency, so a change of user
  // alone doesn't report a view again.
  const track = useEffectEvent((dateRangeSelected: string) =>
    EventTrackingService.track(SEGMENT_EVENTS.ProfileAnalyticsViewed.key, {
      userId,
      screen: null,
      dateRangeSelected,
    }),
  );
  // Depends on the identifier because the range object is new at each render and would report
  // every time. `void` drops the result of track, as an effect may return nothing but a cleanup
  // function.
  useEffect(() => void track(range.identifier), [range.identifier]);

  // The error is held back while a request runs, so a retry shows the loading cards in place of
  // the old failure.
  return { graphs: currentData, error: isFetching ? undefined : error, refetch, hasNeverLogged, useMetric };
}

/**
 * A range of days without a start begins at the first logged day, and one without an end stops
 * today. Until the first day is known startDate is undefined; once the summary brings it, the
 * arguments change and the query runs with them.
 */
const toQuery = (range: StatsRange, today: string, firstLoggedDate?: string | null) =>
  range.type === 'count'
    ? { sessionCount: range.sessionCount }
    : {
        startDate: range.startDate ?? firstLoggedDate ?? undefined,
        endDate: range.endDate ?? today,
      };

const styles = StyleSheet.create({
  range: {
    minHeight: 54,
    paddingHorizontal: 2 * PADDING_INCREMENT,
    backgroundColor: COLORS.WHITE,
  },
});
