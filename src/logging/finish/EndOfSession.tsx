/*
 * Ends a session or leads on to adding exercises, through the same two actions in both layouts.
 * Whether the session has blocks decides the picture, the order of the buttons and which of them
 * is the primary one. `finish` marks the session as completed and opens the reflection page, while
 * `addExercise` only navigates and leaves the session's record as it is.
 */
import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Fist } from '@/common/kit/art/Fist';
import { Lifter } from '@/common/kit/art/Lifter';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch } from '@/core/hooks';
import { serverNow } from '@/core/server/serverClock';
import type { LoggingNavigation } from '@/logging/routes';
import { BEHIND_CARD, SMALL_HEIGHT } from '@/logging/screen/BottomCard';
import { updateSession } from '@/training/editing';
import { useSession } from '@/training/useSession';
import { getEnd } from './duration';

/** The last page: people are done, or add more exercises. In an empty session adding comes first. */
export function EndOfSession({ sessionId }: { sessionId: number }) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<LoggingNavigation>();
  const session = useSession(sessionId);
  // A session that isn't there counts as one without blocks, so the page then offers adding first.
  const hasBlocks = (session?.blocks.length ?? 0) > 0;

  function finish() {
    // The spread turns a missing session into an empty object, so `getEnd` is given an object in
    // either case. The current time comes from the server clock, not straight from the device.
    const endedAt = getEnd({ ...session }, serverNow());
    // `endedAt` is left out of the update when `getEnd` gives none. Passing it as undefined would
    // put the key into the patch, where it could replace an end that is already recorded.
    dispatch(updateSession({ id: sessionId, completed: true, ...(endedAt && { endedAt }) }));
    // Follows at once, without waiting for the dispatched update to finish.
    navigation.navigate('SessionReflection', { sessionId });
  }
  const addExercise = () =>
    navigation.navigate('AddExerciseSelectionList', { sessionId, navigateToLoggingView: true });

  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <View style={styles.picture}>
        {hasBlocks ? <Fist width={128} height={96} /> : <Lifter width={128} height={96} />}
      </View>
      {hasBlocks ? (
        <>
          <PrimaryButton text="Done Training" onPress={finish} style={styles.button} />
          <Or />
          <Prompt text="Want to add more?" />
          <SecondaryButton text="Add Exercise" onPress={addExercise} style={styles.second} />
        </>
      ) : (
        <>
          <Prompt text="Start Building Your Session" />
          <PrimaryButton text="Add Exercise" onPress={addExercise} style={styles.button} />
          <Or />
          <SecondaryButton text="Done Training" onPress={finish} style={styles.second} />
        </>
      )}
    </ScrollView>
  );
}

/**
 * The text grows with the system's font size, but to no more than twice its own size.
 */
function Prompt({ text }: { text: string }) {
  return (
    <Paragraph maxFontSizeMultiplier={2} style={styles.prompt}>
      {text}
    </Paragraph>
  );
}

/**
 * Both rules have `flex: 1`, so they share the width that the word leaves over and keep it centred
 * at any font size.
 */
function Or() {
  return (
    <View style={styles.or}>
      <View style={styles.rule} />
      <Paragraph maxFontSizeMultiplier={2} style={styles.orText}>
        OR
      </Paragraph>
      <View style={styles.rule} />
    </View>
  );
}

/**
 * `flexGrow` stretches the content to at least the height of the page, which gives the centring
 * room to work, while taller content can still scroll. The bottom padding keeps the last button
 * clear of the bottom card at its small height.
 */
const styles = StyleSheet.create({
  page: { ...BEHIND_CARD, flex: 1, backgroundColor: COLORS.WHITE },
  content: { ...Layout.columnJustifyCenter, flexGrow: 1, paddingBottom: SMALL_HEIGHT },
  picture: { marginBottom: 7 * PADDING_INCREMENT },
  button: { width: '90%' },
  second: { marginTop: PADDING_INCREMENT / 2 },
  prompt: { fontWeight: 'bold' },
  or: { ...Layout.rowJustifiedCentered, width: '90%', marginVertical: 2 * PADDING_INCREMENT },
  orText: { marginHorizontal: PADDING_INCREMENT, fontSize: 12, fontWeight: 'bold', color: COLORS.FOREGROUND },
  rule: { flex: 1, height: StyleSheet.hairlineWidth, backgroundColor: COLORS.DARK_GRAY },
});
