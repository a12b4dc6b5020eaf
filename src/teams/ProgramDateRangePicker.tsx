import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { ProgramDatePickerButton } from './ProgramDatePickerButton';

type ProgramDateRangePickerProps = {
  startDate: string;
  endDate: string;
  onStartDateChange: (date: string) => void;
  onEndDateChange: (date: string) => void;
  buttonStyle?: StyleProp<ViewStyle>;
};

/** When a program begins and ends. Dates are texts like "2024-03-05", or empty. */
export function ProgramDateRangePicker({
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
        date={startDate}
        onDateChange={onStartDateChange}
        buttonStyle={buttonStyle}
      />
      <Paragraph aria-hidden style={styles.dash}>
        -
      </Paragraph>
      <ProgramDatePickerButton
        placeholder="Set End Date"
        date={endDate}
        onDateChange={onEndDateChange}
        buttonStyle={buttonStyle}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...Layout.rowRowSpaceBetween, flexWrap: 'wrap' },
  dash: { fontSize: 36, fontWeight: 'bold' },
});
