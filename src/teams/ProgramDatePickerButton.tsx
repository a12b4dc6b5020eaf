/*
 * Frames a DateSelector for a single day. The caller holds the date: it comes in as a text, and a
 * change goes out through onDateChange without being kept here.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { DateSelector } from '@/common/kit/fields/DateSelector';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';

type ProgramDatePickerButtonProps = {
  /** "YYYY-MM-DD", or empty. */
  date: string;
  onDateChange: (date: string) => void;
  /** Shown while there is no date, and what the date is. */
  placeholder: string;
  buttonStyle?: StyleProp<ViewStyle>;
};

/**
 * An empty date is falsy, so `date || placeholder` shows the placeholder, while "2024-03-05" shows
 * as it is. buttonStyle comes after the frame's own style and wins where both set the same
 * property.
 */
export function ProgramDatePickerButton({
  date,
  onDateChange,
  placeholder,
  buttonStyle,
}: ProgramDatePickerButtonProps) {
  return (
    <View style={[styles.frame, buttonStyle]}>
      <DateSelector
        value={date}
        displayValue={date || placeholder}
        onDateChange={onDateChange}
        aria-label={placeholder}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    padding: PADDING_INCREMENT,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: COLORS.GRAY,
    borderRadius: 8,
  },
});
