import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { DateSelector } from '@/common/kit/fields/DateSelector';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';

type ProgramDateRangePickerProps = {
  /** The program's name, on a screen that has the dates of several programs: it tells them apart for screen readers. */
  program?: string;
  startDate: string;
  endDate: string;
  onStartDateChange: (date: string) => void;
  onEndDateChange: (date: string) => void;
  buttonStyle?: StyleProp<ViewStyle>;
};

/** When a program begins and ends. Dates are texts like "2024-03-05", or empty. */
export function ProgramDateRangePicker({
  program,
  startDate,
  endDate,
  onStartDateChange,
  onEndDateChange,
  buttonStyle,
}: ProgramDateRangePickerProps) {
  return (
    <View style={styles.row}>
      <ProgramDatePickerButton
        placeholder="Set Start Date"
        program={program}
        date={startDate}
        onDateChange={onStartDateChange}
        buttonStyle={buttonStyle}
      />
      <Paragraph aria-hidden allowFontScaling={false} style={styles.dash}>
        -
      </Paragraph>
      <ProgramDatePickerButton
        placeholder="Set End Date"
        program={program}
        date={endDate}
        onDateChange={onEndDateChange}
        buttonStyle={buttonStyle}
      />
    </View>
  );
}

type ProgramDatePickerButtonProps = {
  /** "YYYY-MM-DD", or empty. */
  date: string;
  onDateChange: (date: string) => void;
  /** Shown while there is no date, and what the date is. */
  placeholder: string;
  program?: string;
  buttonStyle?: StyleProp<ViewStyle>;
};

function ProgramDatePickerButton({
  date,
  onDateChange,
  placeholder,
  program,
  buttonStyle,
}: ProgramDatePickerButtonProps) {
  return (
    <View style={[styles.frame, buttonStyle]}>
      <DateSelector
        value={date}
        displayValue={date || placeholder}
        onDateChange={onDateChange}
        aria-label={program ? `${placeholder} of ${program}` : placeholder}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...Layout.rowRowSpaceBetween, flexWrap: 'wrap' },
  dash: { fontSize: 36, fontWeight: 'bold' },
  frame: {
    padding: PADDING_INCREMENT,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: COLORS.GRAY,
    borderRadius: 8,
  },
});
