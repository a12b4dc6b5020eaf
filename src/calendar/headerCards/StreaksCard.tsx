import { use, useEffect, useEffectEvent } from 'react';
import { ActivityIndicator, Pressable, StyleSheet } from 'react-native';
import { type StreakSummary, useStreaksSummaryQuery } from '@/calendar/api';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import {
  CollapsibleHeaderCard,
  CollapsibleHeaderCardContext,
  trackHeaderCard,
  trackToggleCardCollapse,
} from './CollapsibleHeaderCard';
import { StreakProgress } from './StreakProgress';

export function StreaksCard() {
  const { isStreaksCardCollapsed, setIsStreaksCardCollapsed } = use(CollapsibleHeaderCardContext);
  const { data: streakSummary } = useStreaksSummaryQuery();

  function toggle(isCollapsed: boolean) {
    setIsStreaksCardCollapsed(isCollapsed);
    trackToggleCardCollapse('Streaks', isCollapsed, getStreakDetails(streakSummary));
  }

  return (
    <CollapsibleHeaderCard
      title="Streaks"
      isCollapsed={isStreaksCardCollapsed}
      handleToggleCardCollapse={toggle}
      cardContent={<StreaksContent />}
    />
  );
}

/** Tells the user how many weeks in a row they have trained, or how to begin. */
function StreaksContent() {
  const { data: streakSummary, isLoading, isFetching, error, refetch } = useStreaksSummaryQuery();

  const trackViewedCard = useEffectEvent(() =>
    trackHeaderCard('FeatureViewed', 'Streaks - Card Viewed', getStreakDetails(streakSummary)),
  );
  useEffect(() => {
    if (!isLoading) trackViewedCard();
  }, [isLoading]);

  // Numbers from before would tell a streak that may be another one by now.
  if (error && !isFetching) {
    return (
      <Pressable role="button" accessibilityHint="Tries again" onPress={refetch} style={styles.content}>
        <Paragraph allowFontScaling={false} style={[styles.text, styles.error]}>
          Failed to load streaks
        </Paragraph>
      </Pressable>
    );
  }
  return (
    // A tap does nothing but count in the statistics: so screen readers and the Tab key pass over it.
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={() =>
        trackHeaderCard('FeatureEngaged', 'Streaks - Card Tapped', getStreakDetails(streakSummary))
      }
      style={styles.content}
    >
      {error || !streakSummary ? (
        <ActivityIndicator size="small" color={COLORS.FOREGROUND} />
      ) : streakSummary.currentStreakLengthWeeks > 0 ? (
        <StreakProgress streak={streakSummary} />
      ) : streakSummary.longestStreakLengthWeeks > 0 ? (
        <>
          <Paragraph allowFontScaling={false} style={styles.text}>
            Missed a week? It happens. Restart your streak.
          </Paragraph>
          <Paragraph allowFontScaling={false} style={[styles.text, styles.bold]}>
            You've got this.
          </Paragraph>
        </>
      ) : (
        <Paragraph allowFontScaling={false} style={styles.text}>
          Your weekly streak starts with today. Log a session to kick it off!
        </Paragraph>
      )}
    </Pressable>
  );
}

const getStreakDetails = (summary?: StreakSummary) => [
  { currentToLongestStreakRatio: summary?.currentToLongestStreakRatio },
  { hasLoggedSessionInCurrentWeek: summary?.hasLoggedSessionInCurrentWeek },
];

const styles = StyleSheet.create({
  // As high as the card's longest content, so that nothing below moves when that arrives.
  content: { minHeight: 84, justifyContent: 'center' },
  text: { fontSize: 14, textAlign: 'center' },
  bold: { fontWeight: 'bold' },
  error: { color: COLORS.RED },
});
