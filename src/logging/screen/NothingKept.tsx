/*
 * Renders a red alert while the session in the store is marked as gone, and nothing otherwise.
 */
import { StyleSheet } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useSession } from '@/training/useSession';

/** Stands there for as long as the server refuses what is logged in a session. */
export function NothingKept({ sessionId }: { sessionId: number }) {
  const session = useSession(sessionId);
  // A session that isn't in the store gives no warning either, as the optional chaining makes the
  // condition true for it.
  if (!session?.isGone) return null;
  return (
    <Paragraph role="alert" style={styles.warning}>
      This session has been deleted. What you log here can’t be saved.
    </Paragraph>
  );
}

/**
 * The styles are built once, when the module loads, so the text colour is chosen then and not at
 * each render.
 */
const styles = StyleSheet.create({
  warning: {
    paddingVertical: PADDING_INCREMENT,
    paddingHorizontal: 2 * PADDING_INCREMENT,
    fontWeight: 'bold',
    textAlign: 'center',
    color: currentTheme === 'dark' ? COLORS.ALWAYS_BLACK : COLORS.ALWAYS_WHITE,
    backgroundColor: COLORS.RED,
  },
});
