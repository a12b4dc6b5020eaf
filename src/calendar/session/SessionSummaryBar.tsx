import { StyleSheet, View } from 'react-native';
import { raisedCard } from '@/calendar/headerCards/raisedCard';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { TertiaryButton } from '@/common/kit/buttons/TertiaryButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { EventTrackingService } from '@/core/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usageEvents';
import type { TrainingSession } from '@/training/trainingTransform';
import { CalendarSessionStats } from './CalendarSessionStats';
import { HorizontalLine } from './HorizontalLine';
import { ReadinessGraphs } from './ReadinessGraphs';
import { useSessionSummaryBar } from './useSessionSummaryBar';

type SessionSummaryBarProps = { session: TrainingSession; launchSessionWithTimer: () => void };

/** The way into a session that nobody has touched yet; of any other its figures. */
export function SessionSummaryBar({ session, launchSessionWithTimer }: SessionSummaryBarProps) {
  const { buttonText, shouldShowButton, showFullSummary } = useSessionSummaryBar(session);

  function openSummary() {
    showFullSummary();
    EventTrackingService.track(SEGMENT_EVENTS['Altivo-Readiness-Monitoring-Insights-Button-Pressed'].key, {
      button: INSIGHTS,
      sessionDate: session.dateString,
    });
  }

  if (shouldShowButton) {
    return <PrimaryButton text={buttonText} onPress={launchSessionWithTimer} style={styles.button} />;
  }
  return (
    <View style={[raisedCard, styles.panel]}>
      <CalendarSessionStats sessionId={session.id} />
      <HorizontalLine />
      <ReadinessGraphs sessionId={session.id} />
      <TertiaryButton text={INSIGHTS} onPress={openSummary} />
    </View>
  );
}

const INSIGHTS = 'View Summary & Insights';

const styles = StyleSheet.create({
  button: { marginTop: 0, marginHorizontal: 2 * PADDING_INCREMENT, marginBottom: 2 * PADDING_INCREMENT },
  panel: {
    marginHorizontal: 2 * PADDING_INCREMENT,
    marginBottom: 2 * PADDING_INCREMENT,
    padding: 2 * PADDING_INCREMENT,
  },
});
