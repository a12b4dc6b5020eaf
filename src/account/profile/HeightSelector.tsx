import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { OptionPicker } from '@/common/kit/fields/OptionPicker';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { SelectSheet } from '@/common/kit/windows/SelectSheet';
import { LabeledField } from './LabeledField';

const INCHES_PER_FOOT = 12;
const upTo = (last: number) =>
  Array.from({ length: last + 1 }, (_, value) => ({ label: String(value), value }));

type HeightSelectorProps = {
  /** In inches, as a text; empty for none. */
  height: string;
  setHeight: (height: string) => void;
  errorText?: string;
};

/** A height in feet and inches. */
export function HeightSelector({ height, setHeight, errorText }: HeightSelectorProps) {
  const [chosen, setChosen] = useState<number>();
  const text = height
    ? `${Math.floor(Number(height) / INCHES_PER_FOOT)}'${Number(height) % INCHES_PER_FOOT}"`
    : '';
  const total = chosen ?? 0;
  const [feet, inches] = [Math.floor(total / INCHES_PER_FOOT), total % INCHES_PER_FOOT];
  const close = () => setChosen(undefined);
  return (
    <LabeledField label="Height (ft/in)" errorText={errorText}>
      <Pressable
        role="button"
        aria-label={`Height: ${text || 'not set'}`}
        // Most people are near it.
        onPress={() => setChosen(Number(height) || 66)}
        style={styles.value}
      >
        <Paragraph maxFontSizeMultiplier={1.2}>{text}</Paragraph>
      </Pressable>
      <SelectSheet
        isOpen={chosen !== undefined}
        aria-label="Height"
        buttonText="Done"
        close={close}
        onSelect={() => {
          setHeight(total ? String(total) : '');
          close();
        }}
      >
        <View style={styles.columns}>
          <OptionPicker
            aria-label="Feet"
            options={upTo(8)}
            selectedValue={feet}
            onChange={(value) => setChosen(value * INCHES_PER_FOOT + inches)}
            style={styles.column}
          />
          <OptionPicker
            aria-label="Inches"
            options={upTo(11)}
            selectedValue={inches}
            onChange={(value) => setChosen(feet * INCHES_PER_FOOT + value)}
            style={styles.column}
          />
        </View>
      </SelectSheet>
    </LabeledField>
  );
}

const styles = StyleSheet.create({
  value: {
    minHeight: 45,
    // Large text grows away from the label.
    justifyContent: 'flex-end',
    paddingBottom: 6,
    borderBottomWidth: 1,
    borderBottomColor: COLORS.FOREGROUND,
  },
  columns: { flexDirection: 'row', gap: 8 },
  column: { flex: 1 },
});
