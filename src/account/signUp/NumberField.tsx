import { type Ref, useImperativeHandle } from 'react';
import { StyleSheet, View } from 'react-native';
import { ParagraphInput } from '@/common/kit/fields/ParagraphInput';
import { useFocusManager } from '@/common/kit/fields/useFocusManager';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';

type NumberFieldProps = {
  ref?: Ref<{ focus: () => void }>;
  /** What it is, for screen readers. */
  'aria-label': string;
  /** The form of the number: "MM". */
  pattern: string;
  value: string;
  maxValue?: number;
  hasError: boolean;
  onChange: (text: string) => void;
};

/** Takes a whole number of as many digits as its pattern has letters. */
export function NumberField({
  ref,
  'aria-label': label,
  pattern,
  value,
  maxValue = Number.POSITIVE_INFINITY,
  hasError,
  onChange,
}: NumberFieldProps) {
  const { inputRef, hasFocus, handleFocusChange } = useFocusManager();
  useImperativeHandle(ref, () => ({ focus: () => inputRef.current?.focus() }));

  function change(text: string) {
    if (/^\d*$/.test(text) && Number(text) <= maxValue) onChange(text);
    // A single character that is refused was typed over the whole selected number: the field is empty then.
    else if (text.length === 1) onChange('');
  }

  return (
    <View style={styles.field}>
      <Paragraph aria-hidden style={styles.label}>
        {hasFocus || value ? pattern : ' '}
      </Paragraph>
      <ParagraphInput
        ref={inputRef}
        aria-label={label}
        aria-invalid={hasError}
        keyboardType="number-pad"
        maxLength={pattern.length}
        maxFontSizeMultiplier={2}
        placeholder={hasFocus ? '' : pattern}
        value={value}
        onChangeText={change}
        onFocus={() => handleFocusChange(true)}
        onBlur={() => handleFocusChange(false)}
        style={styles.input}
      />
      <View
        style={[
          styles.underline,
          hasFocus && { backgroundColor: COLORS.BLUE },
          hasError && { backgroundColor: COLORS.RED },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { flex: 1 },
  label: { fontSize: 12 },
  input: { minHeight: 40, fontSize: 16, color: COLORS.BLACK, outlineStyle: 'solid', outlineWidth: 0 },
  underline: { height: 1, backgroundColor: COLORS.FOREGROUND },
});
