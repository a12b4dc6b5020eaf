/*
 * Draws the given notes in a grey box beside a message icon, with no state of its own.
 */
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/layout';
import { MessagingIcon } from '@/common/MessagingIcon';
import { Paragraph } from '@/common/Paragraph';
import { COLORS } from '@/common/theme';

/** What the athlete wrote about the session as a whole. */
export function SessionNotes({ notes }: { notes: string }) {
  // There is no check for empty notes here: an empty text still draws the icon and the box, so the
  // caller decides whether there is anything to show.
  return (
    <View style={styles.row}>
      <MessagingIcon fillColor={COLORS.BLACK} height={20} />
      <Paragraph style={styles.notes}>{notes}</Paragraph>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 2 * PADDING_INCREMENT,
    paddingBottom: PADDING_INCREMENT,
  },
  notes: {
    flex: 1,
    marginLeft: PADDING_INCREMENT,
    padding: 1.5 * PADDING_INCREMENT,
    borderRadius: 8,
    backgroundColor: COLORS.BACKGROUND_GRAY,
    color: COLORS.FOREGROUND,
    fontSize: 14,
  },
});
