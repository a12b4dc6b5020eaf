import { useState } from 'react';
import type { TextInputProps } from '@/platform/text/TextInput';
import { ParagraphInput } from './ParagraphInput';

/** The whole number that a text begins with; nothing typed is 0. Undefined for what is no number. */
export function parseWhole(text: string) {
  const value = Number.parseInt(text || '0', 10);
  return Number.isNaN(value) ? undefined : Math.max(0, value);
}

type WholeNumberInputProps = Omit<TextInputProps, 'value' | 'onChangeText' | 'onBlur'> & {
  /** Undefined while nobody knows it. */
  value?: number;
  onChangeValue: (value: number) => void;
};

/**
 * A number of up to three digits. The field shows the text as it was typed, not its number: that would lose the point of
 * "92.", and the next digit would make it 925.
 */
export function WholeNumberInput({ value, onChangeValue, ...props }: WholeNumberInputProps) {
  const [typed, setTyped] = useState<string>();
  const isOwnText = typed !== undefined && parseWhole(typed) === value;
  return (
    <ParagraphInput
      inputMode="numeric"
      selectTextOnFocus
      maxLength={3}
      {...props}
      value={isOwnText ? typed : String(value ?? '')}
      onChangeText={(text) => {
        const next = parseWhole(text);
        if (next === undefined) return;
        setTyped(text);
        onChangeValue(next);
      }}
      onBlur={() => setTyped(undefined)}
    />
  );
}
