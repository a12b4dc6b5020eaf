/*
 * A labelled text box of several lines for the instructions of an exercise or a circuit, whose
 * text is kept by the form around it.
 */
import { StyleSheet } from 'react-native';
import { ParagraphInput } from '@/common/kit/fields/ParagraphInput';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FieldLabel } from './EditorCard';

type InstructionsFieldProps = {
  value: string;
  onChangeText: (text: string) => void;
  placeholder: string;
};

export function InstructionsField(props: InstructionsFieldProps) {
  return (
    <>
      <FieldLabel text="Instructions" />
      <ParagraphInput
        {...props}
        aria-label="Instructions"
        multiline
        maxFontSizeMultiplier={2}
        style={styles.box}
      />
    </>
  );
}

/**
 * The box starts at a fixed least height, and without the vertical alignment Android would put a
 * short text in the middle of it.
 */
const styles = StyleSheet.create({
  box: {
    minHeight: 80,
    marginVertical: PADDING_INCREMENT,
    padding: PADDING_INCREMENT,
    borderWidth: 1,
    borderColor: COLORS.GRAY,
    borderRadius: 4,
    fontSize: 14,
    textAlignVertical: 'top',
    color: COLORS.BLACK,
  },
});
