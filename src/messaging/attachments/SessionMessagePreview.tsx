/*
 * Draws a card for the session attached to a message, with a button to take it off again.
 * `metadata` brings the session's id and date, `useSession` looks up the names and the logo, and
 * `onRemove` leaves the removal itself to the parent.
 */
import { StyleSheet, View } from 'react-native';
import { formatDay } from '@/common/dates';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { TeamLogo } from '@/common/kit/pictures/TeamLogo';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useSession } from '@/training/useSession';
import type { SessionPreviewData } from '../messageBody';

type SessionMessagePreviewProps = { metadata: SessionPreviewData; onRemove: () => void };

/** The session that goes with the message that is being written. */
export function SessionMessagePreview({ metadata, onRemove }: SessionMessagePreviewProps) {
  // May be undefined, so the parts have their own fallbacks: no logo, the word "Session" for the
  // team and the day from `metadata` for the title. The card can thus be read and removed without
  // the session's data.
  const session = useSession(metadata.sessionId);
  // A session with an `athleteId` gets a round logo. `round` follows `logo` in the list because
  // the later `borderRadius` wins.
  return (
    <View style={styles.frame}>
      {session && (
        <TeamLogo url={session.teamLogo} style={[styles.logo, session.athleteId ? styles.round : null]} />
      )}
      <View style={styles.titles}>
        <Paragraph maxFontSizeMultiplier={1.2} numberOfLines={1} style={styles.team}>
          {session?.teamName ?? 'Session'}
        </Paragraph>
        <Paragraph maxFontSizeMultiplier={1.2} numberOfLines={1} style={styles.title}>
          {session?.title ?? formatDay(metadata.date)}
        </Paragraph>
      </View>
      <IconButton
        iconKey="close"
        aria-label="Remove the session"
        onPress={onRemove}
        overrideButtonStyle={styles.remove}
        overrideIconStyle={styles.removeIcon}
      />
    </View>
  );
}

/**
 * `round` takes half of this as its radius, 16 of 32, which makes a full circle. Size and radius
 * stay in step when this changes.
 */
const LOGO_SIZE = 32;

/**
 * `remove` is positioned absolutely and so takes no room in the row. It covers 10 + 20 = 30 from
 * the right edge, and the padding of 36 leaves 6 between it and the text. `titles` may shrink, so
 * a long name is cut off within that space.
 */
const styles = StyleSheet.create({
  frame: {
    ...Layout.rowJustifiedCentered,
    minHeight: 60,
    marginTop: PADDING_INCREMENT,
    // As much room on the left as the button takes on the right.
    paddingHorizontal: 36,
    borderRadius: 20,
    backgroundColor: COLORS.LIGHT_GRAY,
  },
  logo: { width: LOGO_SIZE, height: LOGO_SIZE, borderRadius: 6 },
  round: { borderRadius: LOGO_SIZE / 2 },
  titles: { flexShrink: 1, marginLeft: PADDING_INCREMENT },
  team: { fontSize: 14, fontFamily: FontStyles.boldFont, textTransform: 'uppercase' },
  title: { fontSize: 12 },
  remove: {
    position: 'absolute',
    top: 6,
    right: 10,
    width: 20,
    height: 20,
    margin: 0,
    borderWidth: StyleSheet.hairlineWidth,
    backgroundColor: COLORS.WHITE,
  },
  removeIcon: { fontSize: 10 },
});
