/*
 * Renders one of two things for a session: a single button that launches it, or a panel with its
 * figures, its readiness trend and a button to the full summary. A local hook decides which, by
 * joining the progress worked out from the store with a function that navigates to the summary
 * screen. The parts of the panel receive only the session's id and fetch their own data through
 * hooks.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import Svg, { Line } from 'react-native-svg';
import { FinishScreenStat } from '@/analytics/FinishScreenStat';
import { useSessionSummaryStats } from '@/analytics/useSessionSummaryStats';
import type { CalendarNavigation } from '@/calendar/routes';
import { isDeepEqual } from '@/common/equality';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { TertiaryButton } from '@/common/kit/buttons/TertiaryButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { raisedCard } from '@/common/kit/look/raisedCard';
import { COLORS } from '@/common/kit/look/theme';
import { actionOn } from '@/common/text';
import { useAppSelector } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useColumnSize } from '@/platform/windows/columnSize';
import type { TrainingSession } from '@/training/trainingTransform';
import { ReadinessTrend } from './ReadinessTrend';
import { getSessionProgress } from './sessionProgress';

type SessionSummaryBarProps = { session: TrainingSession; name: string; launchSessionWithTimer: () => void };

/** The way into a session that nobody has touched yet; of any other its figures. */
export function SessionSummaryBar({ session, name, launchSessionWithTimer }: SessionSummaryBarProps) {
  const { buttonText, shouldShowButton, showFullSummary } = useSessionSummaryBar(session);

  // Navigates first and then reports the press, with the button's wording and the session's date.
  function openSummary() {
    showFullSummary();
    EventTrackingService.track(SEGMENT_EVENTS['Altivo-Readiness-Monitoring-Insights-Button-Pressed'].key, {
      button: INSIGHTS,
      sessionDate: session.dateString,
    });
  }

  // This returns before the panel is created, so the hooks behind the figures and the trend do not
  // run while the button shows.
  if (shouldShowButton) {
    return (
      <PrimaryButton
        text={buttonText}
        aria-label={actionOn(name, buttonText)}
        onPress={launchSessionWithTimer}
        style={styles.button}
      />
    );
  }
  return (
    <View style={[raisedCard, styles.panel]}>
      <SessionFigures sessionId={session.id} />
      <DottedLine />
      <ReadinessTrend sessionId={session.id} />
      <TertiaryButton text={INSIGHTS} aria-label={actionOn(name, INSIGHTS)} onPress={openSummary} />
    </View>
  );
}

/**
 * Serves as the button's text, as part of its accessible label and as a value in the tracked
 * event, so a new wording also changes what is reported.
 */
const INSIGHTS = 'View Summary & Insights';

function SessionFigures({ sessionId }: { sessionId: number }) {
  const { startedBlockCount, totalBlockCount, minutesString, intensity, isMetric, volumeString } =
    useSessionSummaryStats(sessionId);
  return (
    <View style={styles.figures}>
      <FinishScreenStat
        label="Blocks"
        numerator={startedBlockCount}
        denominator={totalBlockCount}
        style={styles.cell}
      />
      <FinishScreenStat label="Minutes" numerator={minutesString} style={styles.cell} />
      <FinishScreenStat label="Intensity" numerator={intensity} denominator="10" style={styles.cell} />
      <FinishScreenStat
        label={isMetric ? 'KG' : 'LB'}
        numerator={volumeString}
        style={[styles.cell, styles.volume]}
      />
    </View>
  );
}

/** A row of dots between two parts of a panel, which cuts off what is too long for it. */
function DottedLine() {
  // The line is drawn as wide as the whole column, although the panel's margins and padding leave
  // less room. The `dots` style hides the excess, so the panel need not be measured. Each dash is
  // 1 long with a gap of 12, and the round caps of a stroke 2 wide add 1 at both ends: marks 3
  // long with 10 between them. Starting at 1, 1 keeps the first cap and the upper half of the
  // stroke inside the drawing.
  const { width } = useColumnSize();
  return (
    <View style={styles.dots}>
      <Svg width={width} height={2} aria-hidden>
        <Line
          x1={1}
          y1={1}
          x2={width}
          y2={1}
          stroke={COLORS.GRAY}
          strokeWidth={2}
          strokeLinecap="round"
          strokeDasharray="1 12"
        />
      </Svg>
    </View>
  );
}

function useSessionSummaryBar(session: TrainingSession) {
  const navigation = useNavigation<CalendarNavigation>();
  // The selector builds a new object on each run. Comparing by content avoids a render after store
  // changes that leave the text and visibility of the button as they were.
  const progress = useAppSelector(({ training }) => getSessionProgress(session, training), isDeepEqual);
  const showFullSummary = () => navigation.navigate('SessionSummaryScreen', { sessionId: session.id });
  return { ...progress, showFullSummary };
}

/**
 * In `figures`, spare width on a shared row is split by `flexGrow`: of 45 spare units, the volume
 * cell takes 15 and the other three 10 each.
 */
const styles = StyleSheet.create({
  button: { marginTop: 0, marginHorizontal: 2 * PADDING_INCREMENT, marginBottom: 2 * PADDING_INCREMENT },
  panel: {
    marginHorizontal: 2 * PADDING_INCREMENT,
    marginBottom: 2 * PADDING_INCREMENT,
    padding: 2 * PADDING_INCREMENT,
  },
  // Enlarged figures take a second row.
  figures: { flexDirection: 'row', flexWrap: 'wrap', gap: PADDING_INCREMENT },
  cell: { flexGrow: 1 },
  volume: { flexGrow: 1.5 },
  dots: { height: 24, justifyContent: 'center', overflow: 'hidden' },
});
