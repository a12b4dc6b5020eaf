/*
 * Draws a labelled input of several lines, with either an error or the number of characters left
 * below it. The text belongs to the parent: it comes in as `value` and goes back through
 * `onChangeText`. Only the focus is tracked here, to turn the border blue.
 */
import { StyleSheet, View } from 'react-native';
import { ParagraphInput } from '@/common/kit/fields/ParagraphInput';
import { useFocusManager } from '@/common/kit/fields/useFocusManager';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';

type TextAreaProps = {
  label: string;
  placeholder: string;
  value: string;
  onChangeText: (text: string) => void;
  /**
   * Counted in UTF-16 units, as JavaScript measures text, so many an emoji takes two. A value that
   * is already too long gives a negative count: 145 units with a limit of 140 show -5.
   */
  maxLength: number;
  /**
   * Takes the place of the count. Only a missing one falls back to it: an empty text would leave
   * the line blank.
   */
  errorText?: string;
};

/** A few lines of text, with the number of characters that still fit. */
export function TextArea({ label, value, maxLength, errorText, ...props }: TextAreaProps) {
  const { inputRef, hasFocus, handleFocusChange } = useFocusManager();
  return (
    <View style={styles.area}>
      <Paragraph style={styles.label}>{label}</Paragraph>
      <ParagraphInput
        {...props}
        ref={inputRef}
        aria-label={label}
        multiline
        submitBehavior="blurAndSubmit"
        returnKeyType="done"
        maxFontSizeMultiplier={1.5}
        maxLength={maxLength}
        value={value}
        onFocus={() => handleFocusChange(true)}
        onBlur={() => handleFocusChange(false)}
        style={[styles.input, hasFocus && { borderColor: COLORS.BLUE }]}
      />
      <Paragraph style={styles.count}>{errorText ?? String(maxLength - value.length)}</Paragraph>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  label: { fontSize: 14, fontWeight: 'bold' },
  input: {
    minHeight: 80,
    padding: PADDING_INCREMENT,
    fontSize: 14,
    textAlignVertical: 'top',
    color: COLORS.BLACK,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: COLORS.LIGHT_GRAY,
  },
  count: { fontSize: 12, textAlign: 'right', color: QUIET_TEXT_COLOR },
});
