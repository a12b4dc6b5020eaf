/*
 * Shows the closing form of a training session, where its intensity, length and notes are entered
 * before it is saved as completed. The outer component looks the session up by the id in the route
 * and hands it to the inner one, which holds the changes in local state and lays them over the
 * stored record for display. Pressing the finish button dispatches those changes, moves on to the
 * session's summary and then reports the finish.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch } from '@/core/hooks';
import { serverNow } from '@/core/server/serverClock';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { sessionFinished } from '@/logging/api';
import type { LoggingNavigation } from '@/logging/routes';
import { HapticGenerator } from '@/platform/touch/haptics';
import { updateSession } from '@/training/editing';
import type { TrainingSession } from '@/training/trainingTransform';
import { useSession } from '@/training/useSession';
import { getDuration, getTimes } from './duration';
import { IntensitySlider } from './IntensitySlider';
import { SessionDuration } from './SessionDuration';
import { SessionNotesInput } from './SessionNotesInput';

/** The last step: how it felt, how long it took, and what is to be said of it. */
export function SessionReflection({ route }: ScreenProps<{ sessionId: number }>) {
  const session = useSession(route.params.sessionId);
  // The form is mounted only with a session in hand, so its state and handlers need no check for a
  // missing one. If the record disappears, the form unmounts and what was entered in it is lost.
  return session ? <Reflection session={session} /> : null;
}

function Reflection({ session }: { session: TrainingSession }) {
  const navigation = useNavigation<LoggingNavigation>();
  const dispatch = useAppDispatch();
  // Stays undefined until a length is set by hand, which is how `finish` tells a correction from
  // the computed length.
  const [correctedDuration, setDuration] = useState<number>();
  // A corrected 0 still counts, because `??` passes over only null and undefined. Without a
  // correction the length follows the session's own times, and is undefined while the end is not
  // known.
  const duration = correctedDuration ?? getDuration(session);
  // Only what was changed here is saved: somebody else may change the rest meanwhile.
  const [entered, setEntered] = useState<Pick<Partial<TrainingSession>, 'rpe' | 'notes' | 'postToFeed'>>({});
  // Merging into the previous state keeps earlier entries: a rating followed by a note leaves both
  // in place.
  const enter = (changes: typeof entered) => setEntered((before) => ({ ...before, ...changes }));
  // The later spread wins, so a touched field shows the local value while an untouched one follows
  // the stored record.
  const { rpe, notes, postToFeed } = { ...session, ...entered };

  function finish() {
    const { id, teamId, dateString, programWorkoutId, publicNotes } = session;
    // Times go along only after a correction, since spreading `false` adds nothing. If the session
    // ended at 10:00, a correction to 45 minutes sends a start of 9:15 and no end; a correction to
    // 0 sends neither.
    dispatch(
      updateSession({
        id,
        completed: true,
        ...entered,
        ...(correctedDuration !== undefined && getTimes(session, correctedDuration, serverNow())),
      }),
    );
    HapticGenerator?.generate('impact');
    // `pop` returns to a Home that is already in the stack instead of adding a second one, and
    // `initial: false` keeps the calendar's first screen beneath the summary, so that going back
    // has somewhere to lead.
    navigation.navigate(
      'Home',
      {
        screen: 'CalendarNav',
        params: { screen: 'SessionSummaryScreen', initial: false, params: { sessionId: id } },
      },
      { pop: true },
    );
    EventTrackingService.track(SEGMENT_EVENTS.SessionFinished.key, {
      teamPrescribedId: teamId,
      dateSessionPrescribed: dateString,
      programWorkoutId,
      trainingTime: duration,
      notes,
      notesPublic: publicNotes,
      intensity: rpe,
    });
    // The server learns the same from the saved session, so it does no harm if this call is lost.
    sessionFinished(id);
  }

  // Until `postToFeed` has a value, the sharing choice shows the session's `publicNotes`; that
  // fallback is for display and is not saved by `finish`.
  return (
    <ScrollView
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      style={styles.page}
      contentContainerStyle={styles.content}
    >
      <View style={styles.intensity}>
        <H2 style={styles.centered}>Intensity</H2>
        <Paragraph style={styles.centered}>How did this session feel?</Paragraph>
        <IntensitySlider value={rpe} onChange={(value) => enter({ rpe: value })} />
      </View>
      <Separator />
      <SessionDuration duration={duration} setDuration={setDuration} />
      <Separator />
      <SessionNotesInput
        session={session}
        notes={notes ?? ''}
        setNotes={(text) => enter({ notes: text })}
        isShared={postToFeed ?? session.publicNotes}
        setIsShared={(isShared) => enter({ postToFeed: isShared })}
      />
      <Separator />
      <View style={styles.buttons}>
        <PrimaryButton text="Finish Session" testID="FinishSessionButton" onPress={finish} />
        <SecondaryButton text="Back to Training" onPress={() => navigation.goBack()} />
      </View>
    </ScrollView>
  );
}

const Separator = () => <View style={styles.separator} />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.WHITE },
  content: { paddingVertical: 2 * PADDING_INCREMENT },
  intensity: { paddingHorizontal: 20 },
  centered: { textAlign: 'center' },
  separator: { height: 1, marginVertical: 2 * PADDING_INCREMENT, backgroundColor: COLORS.LIGHT_GRAY },
  buttons: { paddingHorizontal: 20 },
});
