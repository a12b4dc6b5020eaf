/*
 * Lays out one session of a day from top to bottom: header, notes, summary, latest comment,
 * coach's instructions, blocks and the buttons for adding exercises. The outer component looks the
 * session up by id and the inner one does the rest, so the hooks of the inner one can count on a
 * session. What pressing does comes from useSessionCard and is handed down to the parts. The
 * header and the menu share one ref, through which the menu can start a rename in the header's
 * title field.
 */
import { type ComponentRef, useEffect, useRef } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { LocalizedStrings } from '@/calendar/calendarStrings';
import { SessionMenu } from '@/calendar/sessionMenu/SessionMenu';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { nameOfSession } from '@/common/text';
import { useAppDispatch } from '@/core/hooks';
import { askWhatIsCompared } from '@/leaderboard/standing/askWhatIsCompared';
import { focusField } from '@/platform/text/focusField';
import type { TextInput } from '@/platform/text/TextInput';
import type { TrainingSession } from '@/training/trainingTransform';
import { useSession } from '@/training/useSession';
import { AddExerciseButtons } from './AddExerciseButtons';
import { Blocks } from './Blocks';
import { LatestComment } from './LatestComment';
import { NotesBubble } from './NotesBubble';
import { rollupRowStyles } from './rollupRowStyles';
import { SessionCardHeader } from './SessionCardHeader';
import { SessionSummaryBar } from './SessionSummaryBar';
import { useBlocks } from './useBlocks';
import { useSessionCard } from './useSessionCard';

type SessionCardProps = {
  /** Among the cards of its day, from 1. */
  place: number;
  /**
   * The last card leaves out the grey band that separates it from the next.
   */
  isLast: boolean;
};

/** One session of a day. */
export function SessionCard({ sessionId, ...props }: SessionCardProps & { sessionId: number }) {
  // Empty when the store has no such session, for example after it was removed; the card then
  // draws nothing.
  const session = useSession(sessionId);
  return session ? <Card session={session} {...props} /> : null;
}

/**
 * Kept apart from SessionCard because hooks may not follow an early return.
 */
function Card({ session, place, isLast }: SessionCardProps & { session: TrainingSession }) {
  const card = useSessionCard(session);
  const { prescribedBlocks, addedBlocks } = useBlocks(session.id);
  // Filled by the title field in the header and read only when Rename is chosen, so it may still
  // be null on a calendar where the title cannot be edited.
  const editableTitleRef = useRef<ComponentRef<typeof TextInput>>(null);
  const { id, blocks, notes, comments } = session;
  // Passed to the controls of the card, where it lets a screen reader tell the same button on two
  // cards apart.
  const name = nameOfSession(session.title, session.dateString, place);
  const dispatch = useAppDispatch();
  // biome-ignore lint/correctness/useExhaustiveDependencies: other blocks may hold other lifts
  useEffect(() => void dispatch(askWhatIsCompared(id)), [dispatch, id, blocks]);
  return (
    <View style={styles.card}>
      <SessionCardHeader
        session={session}
        isAthleteCalendar={card.isAthleteCalendar}
        launchSession={card.launchSession}
        editableTitleRef={editableTitleRef}
      />
      <View style={styles.menu}>
        <SessionMenu
          session={session}
          name={name}
          isAthleteCalendar={card.isAthleteCalendar}
          onRenameTitleFrom3Dot={() => focusField(editableTitleRef)}
        />
      </View>
      {/* Notes shared with the team stand among the comments. */}
      {notes && notes !== comments?.content ? <SessionNotes notes={notes} /> : null}
      <SessionSummaryBar session={session} name={name} launchSessionWithTimer={card.launchSessionWithTimer} />
      {!session.isClosedToComments && <LatestComment session={session} name={name} />}
      <View style={styles.rollup}>
        <CoachInstructions
          instructions={session.instruction}
          launchCoachInstructionsBlock={card.launchCoachInstructionsBlock}
        />
        <Blocks
          prescribedBlocks={prescribedBlocks}
          addedBlocks={addedBlocks}
          launchBlock={card.launchBlock}
          isAthleteCalendar={card.isAthleteCalendar}
        />
      </View>
      <AddExerciseButtons session={session} name={name} isAthleteCalendar={card.isAthleteCalendar} />
      <View style={[styles.gap, !isLast && styles.band]} />
      {session.isLocalToDevice && (
        <View style={styles.cover} testID="loading-indicator" role="status" aria-label="Creating the session">
          <ActivityIndicator color={COLORS.BLACK} />
        </View>
      )}
    </View>
  );
}

/** What the athlete wrote about the session as a whole. */
function SessionNotes({ notes }: { notes: string }) {
  // The padding sits inside this component, so a session without notes leaves no gap.
  return (
    <View style={{ paddingHorizontal: 2 * PADDING_INCREMENT, paddingBottom: PADDING_INCREMENT }}>
      <NotesBubble notes={notes} iconHeight={20} />
    </View>
  );
}

type CoachInstructionsProps = { instructions?: string; launchCoachInstructionsBlock: () => void };

/**
 * Without instructions the whole row is left out, including its press target.
 */
function CoachInstructions({ instructions, launchCoachInstructionsBlock }: CoachInstructionsProps) {
  if (!instructions) return null;
  return (
    <Pressable
      role="button"
      onPress={launchCoachInstructionsBlock}
      style={({ pressed }) => [rollupRowStyles.row, pressed && styles.pressed]}
    >
      <View style={styles.icon}>
        <Icon name="information-variant" size={20} color={COLORS.FOREGROUND} />
      </View>
      <View style={rollupRowStyles.text}>
        <H3>{LocalizedStrings.CoachInstructions}</H3>
        <Paragraph style={styles.instructions}>{instructions}</Paragraph>
      </View>
    </Pressable>
  );
}

/**
 * The menu is placed absolutely over the top right corner, in the room the header keeps free.
 * Between cards, band overrides the height of gap: of its 26, the bottom border takes 16 in grey
 * and 10 stay white, the same 10 that the last card has. The cover is drawn last and fills the
 * card, so it takes the presses while a session exists only on the device.
 */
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
  pressed: { opacity: 0.6 },
  // As wide as the letters below it.
  icon: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
  instructions: { fontSize: 14, marginBottom: PADDING_INCREMENT },
});
