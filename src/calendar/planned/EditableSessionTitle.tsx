/*
 * A field for the title of a session that grows with its text. The text, the focus flag and the
 * saving belong to the parent; what is kept here is the measured height of the text.
 */
import { type ComponentRef, type RefObject, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { H3Styles } from '@/common/kit/look/typography';
import { useContentHeight } from '@/platform/scrolling/useContentHeight';
import { TextInput } from '@/platform/text/TextInput';

type EditableSessionTitleProps = {
  sessionTitle: string;
  setSessionTitle: (title: string) => void;
  /** Called when the field is left. */
  saveSessionTitle: () => void;
  editableTitleHasFocus: boolean;
  /**
   * Called here with true alone. Leaving the field calls just `saveSessionTitle`, so setting the
   * flag back is up to the parent.
   */
  setEditableTitleHasFocus: (hasFocus: boolean) => void;
  editableTitleRef: RefObject<ComponentRef<typeof TextInput> | null>;
};

export function EditableSessionTitle({
  sessionTitle,
  setSessionTitle,
  saveSessionTitle,
  editableTitleHasFocus,
  setEditableTitleHasFocus,
  editableTitleRef,
}: EditableSessionTitleProps) {
  // Undefined until the text is measured, and no height is set until then. A text of 22 makes the
  // field 25 high, with the room for its line.
  const [textHeight, setTextHeight] = useState<number>();
  const sizeProps = useContentHeight(editableTitleRef, sessionTitle, setTextHeight);
  // The return key leaves the field instead of adding a line, and leaving it is what saves. The
  // capitals of the style are for show: the title keeps the letters as they were typed.
  return (
    <View role="heading" aria-level={3}>
      <TextInput
        {...sizeProps}
        ref={editableTitleRef}
        aria-label="Session title"
        value={sessionTitle}
        onChangeText={setSessionTitle}
        onFocus={() => setEditableTitleHasFocus(true)}
        onBlur={saveSessionTitle}
        placeholder="SESSION TITLE"
        placeholderTextColor={COLORS.DISABLED_GRAY}
        maxLength={120}
        maxFontSizeMultiplier={2.5}
        autoCapitalize="characters"
        selectTextOnFocus
        multiline
        numberOfLines={1}
        submitBehavior="blurAndSubmit"
        style={[
          styles.field,
          textHeight !== undefined && { height: textHeight + ROOM_FOR_LINE },
          editableTitleHasFocus && styles.focused,
        ]}
      />
    </View>
  );
}

/** The height of the line below the text, with its distance from it. */
const ROOM_FOR_LINE = 3;

/**
 * Padding and border add up to 3 in both states, 2 + 1 at rest and 1 + 2 with focus, so that the
 * text does not jump when the line gets thicker. `ROOM_FOR_LINE` has to equal that sum.
 */
const styles = StyleSheet.create({
  field: {
    ...StyleSheet.flatten(H3Styles.text),
    textTransform: 'uppercase',
    padding: 0,
    paddingBottom: 2,
    borderBottomWidth: 1,
    borderBottomColor: COLORS.BLACK,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  focused: { borderBottomWidth: 2, paddingBottom: 1, borderBottomColor: COLORS.BLUE },
});
