/*
 * Lets a person set a height on two wheels in a sheet, while the parent keeps it as total inches
 * in a text. The wheels work on a draft, `chosen`, which also tells whether the sheet is open. A
 * tap on the field copies the stored height into the draft, "Done" hands the new total to the
 * parent, and closing drops the draft.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { OptionPicker } from '@/common/kit/fields/OptionPicker';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { SelectSheet } from '@/common/kit/windows/SelectSheet';
import { LabeledField } from './LabeledField';

const INCHES_PER_FOOT = 12;

/** The first entry of the wheels while no height is known: opening and closing them then does not set one. */
const NONE = { label: '', value: -1 };
const NO_HEIGHT = { feet: NONE.value, inches: NONE.value };

type HeightSelectorProps = {
  /** In inches, as a text; empty for none. */
  height: string;
  setHeight: (height: string) => void;
  errorText?: string;
};

/** A height in feet and inches. */
export function HeightSelector({ height, setHeight, errorText }: HeightSelectorProps) {
  // Splits the total: "70" gives 5 feet (70 / 12, rounded down) and the remaining 10 inches, shown
  // as 5'10".
  const stored = height
    ? { feet: Math.floor(Number(height) / INCHES_PER_FOOT), inches: Number(height) % INCHES_PER_FOOT }
    : undefined;
  const [chosen, setChosen] = useState<typeof NO_HEIGHT>();
  const { feet, inches } = chosen ?? NO_HEIGHT;
  const text = stored ? `${stored.feet}'${stored.inches}"` : '';
  const close = () => setChosen(undefined);
  // Counts from 0 to `last` inclusive, hence the + 1: `upTo(11)` gives twelve numbers. The blank
  // entry is offered only while no height is stored.
  const upTo = (last: number) => {
    const options = Array.from({ length: last + 1 }, (_, value) => ({ label: String(value), value }));
    return stored ? options : [NONE, ...options];
  };
  const select = () => {
    // A wheel left on the blank counts as 0: 5 feet with inches at -1 makes 60, where the plain
    // sum would be 59. A total of 0 goes out as an empty text, so 0 feet and 0 inches clear a
    // stored height, and two blanks leave an unset one unset.
    const total = Math.max(feet, 0) * INCHES_PER_FOOT + Math.max(inches, 0);
    setHeight(total ? String(total) : '');
    close();
  };
  return (
    <LabeledField label="Height (ft/in)" errorText={errorText}>
      <Pressable
        role="button"
        aria-label={`Height: ${text || 'not set'}`}
        onPress={() => setChosen(stored ?? NO_HEIGHT)}
        style={styles.value}
      >
        <Paragraph maxFontSizeMultiplier={1.2}>{text}</Paragraph>
      </Pressable>
      <SelectSheet
        isOpen={chosen !== undefined}
        aria-label="Height"
        buttonText="Done"
        close={close}
        onSelect={select}
      >
        <View style={styles.columns}>
          <OptionPicker
            aria-label="Feet"
            options={upTo(8)}
            selectedValue={feet}
            onChange={(value) => setChosen({ feet: value, inches })}
            style={styles.column}
          />
          <OptionPicker
            aria-label="Inches"
            options={upTo(11)}
            selectedValue={inches}
            onChange={(value) => setChosen({ feet, inches: value })}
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
