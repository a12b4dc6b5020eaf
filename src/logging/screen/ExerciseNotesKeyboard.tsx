/*
 * Edits the note held in the store: the field shows its text, and each change is dispatched and
 * comes back as the new value. There is no local copy, so other code can save the note at any
 * moment by dispatching saveNotes. Leaving the field and pressing Done both end in that same save.
 * The heading is looked up from the record that the note belongs to.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RootState } from '@/app/store';
import { AbstractButton } from '@/common/kit/buttons/AbstractButton';
import { MultipleLineTextInput } from '@/common/kit/fields/MultipleLineTextInput';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { useRoomBelow } from '@/common/kit/screens/useRoomBelow';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { saveNotes, typeNotes } from '@/logging/editedNotes';
import { focusField } from '@/platform/text/focusField';
import type { TextInput } from '@/platform/text/TextInput';
import { find } from '@/training/lookup';

/** The longest note that the server takes. A longer one would be refused together with the sets of its exercise. */
const LONGEST_NOTE = 10_000;

/** Where the notes of an exercise or a circuit are written, on top of the keyboard. */
export function ExerciseNotesKeyboard() {
  const dispatch = useAppDispatch();
  const roomBelow = useRoomBelow();
  const text = useAppSelector(({ editedNotes }) => editedNotes?.text);
  // Null while no note is edited, which gives the exercise wording.
  const isCircuit = useAppSelector(({ editedNotes }) => editedNotes && 'blockId' in editedNotes.subject);
  const title = useAppSelector(selectTitle);
  const field = useRef<React.ComponentRef<typeof TextInput>>(null);
  // Runs once per mount. LoggingModal mounts this bar only while a note is being edited, so each
  // opening focuses the field.
  useEffect(() => focusField(field), []);
  // One press of Done may also blur the field, so this has to bear being called twice.
  const finish = () => dispatch(saveNotes());

  return (
    <View style={[styles.bar, { paddingBottom: PADDING_INCREMENT + roomBelow }]}>
      <Paragraph style={styles.title}>{title}</Paragraph>
      <View style={styles.row}>
        <View style={styles.box}>
          <MultipleLineTextInput
            ref={field}
            placeholder={isCircuit ? 'Add circuit note' : 'Add exercise note'}
            value={text}
            maxLength={LONGEST_NOTE}
            onChangeText={(next) => dispatch(typeNotes(next))}
            onBlur={finish}
          />
        </View>
        <AbstractButton text="Done" onPress={finish} buttonStyle={styles.done} textStyle={styles.doneText} />
      </View>
    </View>
  );
}

/**
 * Returns a string, not the record, so the bar renders again only when the title itself changes.
 * Without a note it is empty; if the lookup finds no record, it is undefined and the heading stays
 * blank.
 */
function selectTitle({ editedNotes, training }: RootState) {
  if (!editedNotes) return '';
  const { subject } = editedNotes;
  // The key present in the subject decides the lookup: blockId means a circuit, otherwise it is an
  // exercise.
  const record =
    'blockId' in subject
      ? find(training.blockLookup, subject.blockId)
      : find(training.exerciseLookup, subject.exerciseId);
  return record?.title.trim();
}

/**
 * The row aligns its children at the lower end, so Done stays at the bottom edge when a long note
 * makes the box taller than the button.
 */
const styles = StyleSheet.create({
  bar: {
    padding: PADDING_INCREMENT,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: COLORS.LIGHT_GRAY,
    backgroundColor: COLORS.BACKGROUND,
  },
  title: { marginBottom: PADDING_INCREMENT / 2, fontSize: 12, fontWeight: 'bold', color: COLORS.FOREGROUND },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: PADDING_INCREMENT },
  box: {
    flex: 1,
    paddingHorizontal: 1.5 * PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT / 2,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: COLORS.BLUE,
    backgroundColor: COLORS.WHITE,
  },
  done: { minWidth: 64, minHeight: 44, justifyContent: 'center' },
  doneText: { fontWeight: 'bold', color: COLORS.BLUE },
});
