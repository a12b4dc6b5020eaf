/*
 * Shows a note in a grey bubble beside a message icon, and takes no room when there is no note.
 */
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { MessagingIcon } from '@/common/kit/pictures/MessagingIcon';
import { Paragraph } from '@/common/kit/text/Paragraph';

/** What the athlete noted on an exercise or circuit. */
export function NotesBubble({ notes, iconHeight = 18 }: { notes: string | null; iconHeight?: number }) {
  // An empty string counts as no note, just like null.
  if (!notes) return null;
  return (
    <View style={styles.row}>
      <MessagingIcon fillColor={COLORS.BLACK} height={iconHeight} />
      <Paragraph style={styles.bubble}>{notes}</Paragraph>
    </View>
  );
}

/**
 * The bubble has flexShrink so that a long note wraps within the row; without it the text could
 * run past the edge. The top margin belongs to the row, so it goes away together with the note.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: PADDING_INCREMENT / 2 },
  bubble: {
    flexShrink: 1,
    marginLeft: PADDING_INCREMENT,
    paddingHorizontal: 1.5 * PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT / 2,
    borderRadius: 12,
    backgroundColor: COLORS.BACKGROUND_GRAY,
    color: COLORS.FOREGROUND,
    fontSize: 14,
  },
});
