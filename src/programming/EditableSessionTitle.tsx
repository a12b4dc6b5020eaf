/*
 * A title field that grows with its text and keeps none of it: text, focus flag and saving all
 * belong to the parent. Focusing sets the flag through the setter, but leaving the field calls
 * only `saveSessionTitle`, so the parent has to clear the flag itself.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { COLORS } from '@/common/theme';
import { H3Styles } from '@/common/typography';
import { TextInput, type TextInputProps } from '@/platform/TextInput';

const LINE_HEIGHT = 16;

type EditableSessionTitleProps = {
  sessionTitle: string;
  setSessionTitle: (title: string) => void;
  /** Called when the field is left. */
  saveSessionTitle: () => void;
  editableTitleHasFocus: boolean;
  setEditableTitleHasFocus: (hasFocus: boolean) => void;
  editableTitleRef?: TextInputProps['ref'];
};

export function EditableSessionTitle({
  sessionTitle,
  setSessionTitle,
  saveSessionTitle,
  editableTitleHasFocus,
  setEditableTitleHasFocus,
  editableTitleRef,
}: EditableSessionTitleProps) {
  // Derived from the measured height: 40 gives floor(40 / 16) = 2 lines, while 10 would give 0 and
  // is raised to 1. An empty title is one line, whatever height is reported.
  const [lineCount, setLineCount] = useState(1);
  return (
    <TextInput
      ref={editableTitleRef}
      aria-label="Session title"
      value={sessionTitle}
      onChangeText={setSessionTitle}
      onFocus={() => setEditableTitleHasFocus(true)}
      onBlur={saveSessionTitle}
      onContentSizeChange={({ nativeEvent }) =>
        setLineCount(sessionTitle ? Math.max(1, Math.floor(nativeEvent.contentSize.height / LINE_HEIGHT)) : 1)
      }
      placeholder="SESSION TITLE"
      placeholderTextColor={COLORS.DISABLED_GRAY}
      maxLength={120}
      maxFontSizeMultiplier={2.5}
      autoCapitalize="characters"
      selectTextOnFocus
      multiline
      submitBehavior="blurAndSubmit"
      numberOfLines={lineCount}
      style={[styles.field, editableTitleHasFocus && styles.focused]}
    />
  );
}

/**
 * Padding and border add up to 3 in both states (2 + 1, focused 1 + 2), so the text doesn't jump
 * on focus.
 */
const styles = StyleSheet.create({
  field: {
    ...StyleSheet.flatten(H3Styles.text),
    textTransform: 'uppercase',
    padding: 0,
    paddingBottom: 2,
    borderBottomWidth: 1,
    borderBottomColor: COLORS.BLACK,
  },
  focused: { borderBottomWidth: 2, paddingBottom: 1, borderBottomColor: COLORS.BLUE },
});
