import { type ComponentRef, useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { SessionMenuWrapper } from '@/calendar/sessionMenu/SessionMenuWrapper';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import type { TextInput } from '@/platform/TextInput';
import type { TrainingSession } from '@/training/trainingTransform';
import { useSession } from '@/training/useSession';
import { AddExerciseButton } from './AddExerciseButton';
import { AthleteCalendarContext } from './AthleteCalendarContext';
import { Blocks } from './Blocks';
import { CoachInstructions } from './CoachInstructions';
import { FeedBubble } from './FeedBubble';
import { SessionListHeader } from './SessionListHeader';
import { SessionNotes } from './SessionNotes';
import { SessionSummaryBar } from './SessionSummaryBar';
import { useBlocks } from './useBlocks';
import { useSessionCard } from './useSessionCard';

/** One session of a day. */
export function SessionCard({ sessionId, isLast }: { sessionId: number; isLast: boolean }) {
  const session = useSession(sessionId);
  return session ? <Card session={session} isLast={isLast} /> : null;
}

function Card({ session, isLast }: { session: TrainingSession; isLast: boolean }) {
  const card = useSessionCard(session);
  const { prescribedBlocks, addedBlocks } = useBlocks(session.id);
  const editableTitleRef = useRef<ComponentRef<typeof TextInput>>(null);
  const { notes, comments } = session;
  return (
    <AthleteCalendarContext value={card.isAthleteCalendar}>
      <View style={styles.card}>
        <SessionListHeader
          session={session}
          isAthleteCalendar={card.isAthleteCalendar}
          launchSession={card.launchSession}
          editableTitleRef={editableTitleRef}
        />
        <View style={styles.menu}>
          <SessionMenuWrapper
            session={session}
            isAthleteCalendar={card.isAthleteCalendar}
            // The closing menu gives the focus back to its button first.
            onRenameTitleFrom3Dot={() => setTimeout(() => editableTitleRef.current?.focus())}
          />
        </View>
        {/* Notes shared with the team stand among the comments. */}
        {notes && notes !== comments?.content ? <SessionNotes notes={notes} /> : null}
        <SessionSummaryBar session={session} launchSessionWithTimer={card.launchSessionWithTimer} />
        <FeedBubble session={session} />
        <View style={styles.rollup}>
          <CoachInstructions
            instructions={session.instruction}
            launchCoachInstructionsBlock={card.launchCoachInstructionsBlock}
          />
          <Blocks
            prescribedBlocks={prescribedBlocks}
            addedBlocks={addedBlocks}
            launchBlock={card.launchBlock}
          />
        </View>
        <AddExerciseButton session={session} isAthleteCalendar={card.isAthleteCalendar} />
        <View style={[styles.gap, !isLast && styles.band]} />
        {session.isLocalToDevice && (
          <View
            style={styles.cover}
            testID="loading-indicator"
            role="status"
            aria-label="Creating the session"
          >
            <ActivityIndicator color={COLORS.BLACK} />
          </View>
        )}
      </View>
    </AthleteCalendarContext>
  );
}

const styles = StyleSheet.create({
  card: { backgroundColor: COLORS.WHITE },
  menu: { position: 'absolute', top: 2 * PADDING_INCREMENT, right: PADDING_INCREMENT },
  rollup: { paddingHorizontal: 2 * PADDING_INCREMENT },
  gap: { height: 10 },
  band: { height: 26, borderBottomWidth: 16, borderBottomColor: COLORS.BACKGROUND_GRAY },
  cover: {
    ...StyleSheet.absoluteFill,
    ...Layout.columnJustifyCenter,
    backgroundColor: COLORS.SLIGHTLY_TRANSPARENT_BACKGROUND,
  },
});
