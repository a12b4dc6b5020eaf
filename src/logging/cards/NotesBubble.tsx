/*
 * Shows the notes of one exercise or block as a pressable bubble, or a pill that invites the
 * athlete to begin them when there are none. Pressing either one dispatches `writeNotes`, which
 * puts the subject into the `editedNotes` state. The component reads that same state back: while
 * the open subject equals its own it renders nothing, and it returns with the current `notes` prop
 * once the writing ends.
 */
import { type ComponentRef, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { isDeepEqual } from '@/common/equality';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { MessagingIcon } from '@/common/kit/pictures/MessagingIcon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { NotesSubject } from '@/logging/editedNotes';
import { useFocusReturn } from '@/platform/text/keypad';
import { writeNotes } from './writeNotes';

type NotesBubbleProps = { subject: NotesSubject; title: string; notes: string | null };

/** The athlete's notes, or a button to begin them. Hidden while they are written at the bottom of the screen. */
export function NotesBubble({ subject, title, notes }: NotesBubbleProps) {
  const dispatch = useAppDispatch();
  // Compared by content, because the subject in the store need not be the same object as the prop:
  // `{ blockId: 7 }` has to match another `{ blockId: 7 }`. With no notes open the left side is
  // undefined and nothing matches.
  const isEditing = useAppSelector(({ editedNotes }) => isDeepEqual(editedNotes?.subject, subject));
  const button = useRef<ComponentRef<typeof View>>(null);
  // Has to stay above the early return, since React needs the same hooks in the same order at each
  // render. Both buttons below attach this one ref, so it follows whichever is on screen.
  useFocusReturn(button, isEditing);
  if (isEditing) return null;
  const edit = () => dispatch(writeNotes(subject));

  if (!notes) {
    return (
      <Pressable ref={button} role="button" onPress={edit} style={styles.pill}>
        <Paragraph style={styles.prompt}>
          {'blockId' in subject ? 'Add circuit note' : 'Add exercise note'}
        </Paragraph>
      </Pressable>
    );
  }
  return (
    <Pressable
      ref={button}
      role="button"
      onPress={edit}
      style={({ pressed }) => [styles.row, pressed && { backgroundColor: COLORS.BACKGROUND }]}
    >
      <MessagingIcon fillColor={COLORS.BLACK} height={20} />
      <View style={styles.bubble}>
        <Paragraph style={styles.title}>{title.trim()}</Paragraph>
        <Paragraph style={styles.notes}>{notes}</Paragraph>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 2 * PADDING_INCREMENT,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 22,
    borderColor: COLORS.LIGHT_GRAY,
  },
  prompt: { fontSize: 14, color: QUIET_TEXT_COLOR },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  bubble: {
    flex: 1,
    marginLeft: PADDING_INCREMENT,
    padding: PADDING_INCREMENT,
    borderRadius: 5,
    backgroundColor: COLORS.BACKGROUND,
  },
  title: { fontWeight: 'bold' },
  notes: { fontSize: 14 },
});
