import { Picker } from '@react-native-picker/picker';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles, Typography } from '@/common/kit/look/typography';
import { scaledToPerson } from '@/platform/text/textScale';
import { useFocusOccupation } from '@/platform/windows/useFocusOccupation';

type PickerOption<Value extends string | number> = { label: string; value: Value; color?: string };

type OptionPickerProps<Value extends string | number> = {
  /** Each has a value of its own: for a list that names something twice, take the places as values. */
  options: PickerOption<Value>[];
  selectedValue: Value;
  onChange: (value: Value) => void;
  /** What is chosen, for screen readers. */
  'aria-label': string;
  enabled?: boolean;
  testID?: string;
  style?: StyleProp<TextStyle>;
};

/** The platform's own choice of one among several: a wheel, or a drop-down list. */
export function OptionPicker<Value extends string | number>({
  options,
  selectedValue,
  onChange,
  'aria-label': label,
  style,
  ...props
}: OptionPickerProps<Value>) {
  const focusListeners = useFocusOccupation({});
  return (
    <Picker
      {...props}
      {...focusListeners}
      // Phones know the name of a picker by this only.
      accessibilityLabel={label}
      selectedValue={selectedValue}
      // By its place: a browser hands every value back as text.
      onValueChange={(_value, index) => onChange(options[index].value)}
      itemStyle={Typography.basicText}
      dropdownIconColor={COLORS.FOREGROUND}
      style={scaledToPerson([styles.picker, style], { maxFontSizeMultiplier: 1.5 })}
    >
      {options.map(({ label, value, color = COLORS.BLACK }) => (
        <Picker.Item
          key={value}
          label={label}
          value={value}
          color={color}
          // Android shows the options in the device's theme, which may not be the app's.
          style={{ backgroundColor: COLORS.WHITE }}
        />
      ))}
    </Picker>
  );
}

const styles = StyleSheet.create({
  picker: {
    minHeight: 48,
    paddingHorizontal: PADDING_INCREMENT,
    borderRadius: 4,
    // Browsers draw a frame, phones none.
    borderColor: COLORS.GRAY,
    fontFamily: FontStyles.regularFont,
    fontSize: 16,
    color: COLORS.BLACK,
    backgroundColor: COLORS.WHITE,
  },
});
