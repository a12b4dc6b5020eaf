/*
 * Shows the summary of one session on a first page and, on request, the readiness trends that led
 * up to it on a second. `pageIndex` in the main component decides what exists: the header's share
 * button belongs to the first page, and the readiness page is mounted only away from it. Both the
 * button and the pager's own page changes write that index. Without a session the header stays, so
 * the screen can still be closed, above a message that nothing was found.
 */
import { useNavigation } from '@react-navigation/native';
import dayjs from 'dayjs';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { CalendarNavigation } from '@/calendar/routes';
import { formatDay } from '@/common/dates';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H3Styles } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { Pager } from '@/common/kit/screens/Pager';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { Heading } from '@/common/kit/text/Heading';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { TouchArea } from '@/platform/touch/TouchArea';
import { sharingScreens } from '@/sharing/screens';
import type { TrainingSession } from '@/training/trainingTransform';
import { useSession } from '@/training/useSession';
import { ReadinessTrends } from './readiness/ReadinessTrends';
import { BestLiftPersonalRecords } from './summary/BestLiftPersonalRecords';
import { SessionStats } from './summary/SessionStats';
import { useRecordsOnce } from './summary/sessionRecords';

type PostSessionSummaryProps = ScreenProps<{ sessionId: number }>;

/** What came of a session: its numbers and records, and behind a button how ready the athlete was for it. */
export function PostSessionSummary({ route }: PostSessionSummaryProps) {
  const session = useSession(route.params.sessionId);
  // The button to the readiness page stands with the records, so until this is truthy neither is
  // shown. An empty array would be enough for the button.
  const records = useRecordsOnce(route.params.sessionId);
  const [pageIndex, setPageIndex] = useState(0);
  // Drives three things: the share button, whether the readiness page is mounted, and whether
  // closing is tracked as leaving the summary.
  const isOnStats = pageIndex === 0;

  // Loads the script of the screen for sharing ahead: whoever sees this summary can then share it, also when the signal
  // ends.
  useEffect(() => void sharingScreens.calendar.SessionSummaryShareScreen.preload(), []);

  // Moving the index off 0 mounts the readiness page and sends the pager there. Only this press is
  // tracked; a page change that comes from the pager just updates the index.
  function showReadiness() {
    setPageIndex(1);
    EventTrackingService.track(SEGMENT_EVENTS['Altivo-Readiness-Monitoring-Insights-Button-Pressed'].key, {
      button: INSIGHTS,
      sessionDate: session?.dateString,
    });
  }

  return (
    <FullScreenView style={styles.screen}>
      <SummaryHeader session={session} isOnStats={isOnStats} />
      {session ? (
        <Pager
          animated
          initialPageIndex={pageIndex}
          onPageChange={({ to }) => setPageIndex(to)}
          style={styles.pager}
        >
          <ScrollView contentContainerStyle={styles.stats}>
            <SessionStats sessionId={session.id} />
            {records && (
              <>
                <BestLiftPersonalRecords records={records} />
                <PrimaryButton text={INSIGHTS} maxFontSizeMultiplier={1.5} onPress={showReadiness} />
              </>
            )}
          </ScrollView>
          {!isOnStats && <ReadinessPage session={session} />}
        </Pager>
      ) : (
        <EmptyState headerText="Session Not Found" subText="It is not on the calendar any more." />
      )}
    </FullScreenView>
  );
}

/**
 * Serves as the button's text and as the name of the button in the usage event, so a new wording
 * changes both. It stands below the component that uses it, which works because it is read only
 * during rendering or a press, after the module has run.
 */
const INSIGHTS = 'See Readiness Insights';

/**
 * The title sits between two corners of equal width; the left one is rendered even when empty, so
 * that the title stays centred. Sharing is offered only on the first page and only for a session
 * without an `athleteId`. A session without a title is named by its day.
 */
function SummaryHeader({ session, isOnStats }: { session?: TrainingSession; isOnStats: boolean }) {
  const navigation = useNavigation<CalendarNavigation>();

  // Leaving from the readiness page is not tracked, so the event counts only exits from the
  // summary itself. The date in it is undefined when the session was not found.
  function close() {
    navigation.goBack();
    if (!isOnStats) return;
    EventTrackingService.track(SEGMENT_EVENTS['Altivo-Readiness-Monitoring-PostSessionSummary-Exited'].key, {
      sessionDate: session?.dateString,
    });
  }

  return (
    <View style={styles.header}>
      <View style={styles.corner}>
        {session && !session.athleteId && isOnStats && (
          <TouchArea
            aria-label="Share"
            onPress={() => navigation.navigate('SessionSummaryShareScreen', { sessionId: session.id })}
          >
            <Icon name="share-variant" color={COLORS.BLUE} />
          </TouchArea>
        )}
      </View>
      <Heading level={1} numberOfLines={2} style={[H3Styles.text, styles.title]}>
        {session?.title ?? formatDay(session?.dateString, 'title')}
      </Heading>
      <View style={styles.corner}>
        <TouchArea aria-label="Close" onPress={close}>
          <Icon name="close" color={COLORS.ICON_GRAY} />
        </TouchArea>
      </View>
    </View>
  );
}

/**
 * Days before the session at which the trends begin; the day of the session comes on top.
 */
const DAYS_SHOWN = 60;

/**
 * The range ends on the day of the session, not today, so an older session shows the readiness
 * that led up to it. An `athleteId` of null is passed on as undefined.
 */
function ReadinessPage({ session: { dateString, athleteId } }: { session: TrainingSession }) {
  // For a session on 2025-03-15 this gives 2025-01-14.
  const rangeStart = dayjs(dateString).subtract(DAYS_SHOWN, 'day').format('YYYY-MM-DD');
  return (
    <ScrollView>
      <ReadinessTrends rangeStart={rangeStart} rangeEnd={dateString} athleteId={athleteId ?? undefined} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: COLORS.WHITE },
  header: { ...Layout.rowRowSpaceBetween, padding: 2 * PADDING_INCREMENT },
  corner: { width: 32, alignItems: 'center' },
  title: { flex: 1, fontSize: 14, textAlign: 'center' },
  pager: { flex: 1 },
  stats: { gap: 3 * PADDING_INCREMENT, padding: 2 * PADDING_INCREMENT },
});
