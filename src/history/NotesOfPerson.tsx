/*
 * Shows an athlete's notes as a bubble beside their picture.
 */
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { Paragraph } from '@/common/kit/text/Paragraph';

type NotesOfPersonProps = { notes: string | null; imageProfile?: string | null };

/** What the athlete wrote about a performance. */
export function NotesOfPerson({ notes, imageProfile }: NotesOfPersonProps) {
  // Null and an empty text both show nothing, not even the picture, so callers need not check
  // first.
  if (!notes) return null;
  return (
    <View style={styles.row}>
      <Avatar url={imageProfile} diameter={40} />
      <View style={styles.bubble}>
        <Paragraph style={styles.text}>{notes}</Paragraph>
      </View>
    </View>
  );
}

/**
 * `flexShrink` lets the bubble give way to the picture, so that long notes wrap instead of running
 * out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: PADDING_INCREMENT, marginTop: 2 * PADDING_INCREMENT },
  bubble: {
    flexShrink: 1,
    paddingVertical: PADDING_INCREMENT,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: COLORS.BACKGROUND_GRAY,
  },
  text: { fontSize: 14 },
});
