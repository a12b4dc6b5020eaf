/*
 * Shows the coach's instructions for a session as a scrolling page, one linked text for each line,
 * with the team's logo beside the heading if there is one. Its only way on is the button at the
 * end, which records the instructions as viewed and then calls the parent's `goForward`.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { H2 } from '@/common/kit/text/H2';
import { LinkedText } from '@/common/kit/text/LinkedText';
import { useAppDispatch } from '@/core/hooks';
import { BEHIND_CARD, SMALL_HEIGHT } from '@/logging/screen/BottomCard';
import { ACTIONS } from '@/training/training';
import { useSession } from '@/training/useSession';

type SessionInstructionsCardProps = { sessionId: number; goForward: () => void };

/** What the coach wants to have read before the first block. */
export function SessionInstructionsCard({ sessionId, goForward }: SessionInstructionsCardProps) {
  const dispatch = useAppDispatch();
  // The empty object lets the destructuring work while there is no session, and the default text
  // keeps `trim` below from failing on undefined.
  const { instruction = '', teamLogo } = useSession(sessionId) ?? {};

  // The dispatch comes first, so the store has been told of the viewing before the parent moves
  // on.
  function finish() {
    dispatch({ type: ACTIONS.INSTRUCTIONS_VIEWED, id: sessionId });
    goForward();
  }

  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <View style={styles.header}>
        {teamLogo ? <Avatar url={teamLogo} /> : null}
        <H2 allowFontScaling>Coach Instructions</H2>
      </View>
      {instruction
        .trim()
        .split('\n')
        .map((line, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a line is its place
          <LinkedText key={index} text={line} style={styles.line} />
        ))}
      <PrimaryButton text="Got It" onPress={finish} />
    </ScrollView>
  );
}

/**
 * The bottom padding adds 40 to the small height of the bottom card, so that the button can be
 * scrolled clear of it.
 */
const styles = StyleSheet.create({
  page: { ...BEHIND_CARD, flex: 1, backgroundColor: COLORS.WHITE },
  content: { padding: 20, paddingBottom: SMALL_HEIGHT + 40 },
  header: { ...Layout.rowRowJustifiedLeft, gap: PADDING_INCREMENT, marginBottom: 20 },
  line: { marginBottom: 20, color: COLORS.FOREGROUND },
});
