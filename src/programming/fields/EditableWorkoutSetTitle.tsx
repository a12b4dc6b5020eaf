/*
 * Lets the user edit a block's title in place. The stored title feeds the editor text hook, whose
 * handlers drive the input, and the trimmed text goes back to the store when the hook saves it.
 */
import { StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles, QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { setWorkoutSetProperties } from '@/planning/writing/writePlan';
import { TextInput } from '@/platform/text/TextInput';
import { useBlockLetter } from '@/programming/editor/editSessionItems';
import { useEditorText } from './useEditorText';

/** The title of a block, shown in capitals. */
export function EditableWorkoutSetTitle({ workoutSetId }: { workoutSetId: number }) {
  const dispatch = useAppDispatch();
  // A missing block gives an empty title, which shows the placeholder.
  const title = useAppSelector(({ template }) => template.workoutSetLookup[workoutSetId]?.title ?? '');
  const letter = useBlockLetter(workoutSetId);
  // Unlike the name of a template, an emptied title is saved: a block may go without one.
  const { hasFocus, fieldProps } = useEditorText(title, (typed) =>
    dispatch(setWorkoutSetProperties(workoutSetId, { title: typed.trim() })),
  );
  // The capitals come from the style and, while typing, from the keyboard. Text that arrives in
  // lower case, for example by pasting, is stored that way and only looks capitalised.
  return (
    <TextInput
      {...fieldProps}
      aria-label={`Title of block ${letter}`}
      placeholder="Block Title"
      placeholderTextColor={QUIET_TEXT_COLOR}
      autoCapitalize="characters"
      selectTextOnFocus
      maxLength={120}
      maxFontSizeMultiplier={2}
      style={[styles.field, hasFocus && styles.focused]}
    />
  );
}

/**
 * Focus thickens the line from 1 to 2 and cuts the padding from 2 to 1. The sum stays 3, so the
 * text doesn't move.
 */
const styles = StyleSheet.create({
  field: {
    flexShrink: 1,
    minWidth: 120,
    minHeight: 32,
    padding: 0,
    paddingBottom: 2,
    borderBottomWidth: 1,
    borderBottomColor: COLORS.LIGHT_GRAY,
    fontFamily: FontStyles.mediumFont,
    fontSize: 14,
    textTransform: 'uppercase',
    color: COLORS.FOREGROUND,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  focused: { paddingBottom: 1, borderBottomWidth: 2, borderBottomColor: COLORS.BLUE },
});
