import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ParagraphInput } from '@/common/kit/fields/ParagraphInput';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';

type NumberInputProps = {
  label: string;
  value: number;
  onChange: (value: number) => void;
  onBlur?: () => void;
  max?: number;
  unit?: string;
  /** Writes 7 as 07. */
  hasTwoDigits?: boolean;
};

/** A large field for up to two digits. */
export function NumberInput({
  label,
  value,
  onChange,
  onBlur,
  max = 99,
  unit,
  hasTwoDigits = false,
}: NumberInputProps) {
  // The leading zero goes with the first typed digit, not with the focus: an iPhone would no longer have the text selected,
  // and append what is typed.
  const [isTyping, setIsTyping] = useState(false);

  function onChangeText(text: string) {
    // Not every keyboard has digits only.
    const typed = Number(text.replace(/\D/g, ''));
    if (typed > max) return;
    setIsTyping(true);
    onChange(typed);
  }

  return (
    <View style={styles.frame}>
      <ParagraphInput
        aria-label={label}
        value={String(value).padStart(hasTwoDigits && !isTyping ? 2 : 1, '0')}
        onChangeText={onChangeText}
        onBlur={() => {
          setIsTyping(false);
          onBlur?.();
        }}
        keyboardType="number-pad"
        returnKeyType="done"
        maxLength={2}
        selectTextOnFocus
        contextMenuHidden
        allowFontScaling={false}
        underlineColorAndroid={COLORS.TRANSPARENT}
        style={styles.input}
      />
      {unit && (
        <Paragraph allowFontScaling={false} style={styles.unit}>
          {unit}
        </Paragraph>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    width: 70,
    margin: PADDING_INCREMENT / 2,
    paddingHorizontal: PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT / 2,
    borderWidth: 2,
    borderRadius: PADDING_INCREMENT,
    borderColor: COLORS.BLUE,
  },
  input: {
    width: '100%',
    padding: 0,
    fontSize: 24,
    fontWeight: '500',
    textAlign: 'center',
    color: COLORS.FOREGROUND,
  },
  unit: { position: 'absolute', right: PADDING_INCREMENT, bottom: PADDING_INCREMENT, fontWeight: 'bold' },
});
