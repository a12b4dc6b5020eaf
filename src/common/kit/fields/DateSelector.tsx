import { StyleSheet } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { ParagraphStyle, QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { DateTouchArea } from '@/platform/touch/DateTouchArea';

type DateSelectorProps = {
  /** A date like "2024-03-05" in the device's time zone, or empty. */
  value: string;
  displayValue: string;
  onDateChange: (date: string) => void;
  /** What the date is, for screen readers. */
  'aria-label'?: string;
};

/** A date in a form: shows its text, and opens the platform's date picker. */
export function DateSelector({
  value,
  displayValue,
  onDateChange,
  'aria-label': label = 'Date',
}: DateSelectorProps) {
  return (
    <DateTouchArea
      value={value}
      onChange={onDateChange}
      aria-label={label}
      theme={currentTheme}
      sheetStyles={PickerStyles}
    >
      {/* The text grows only so far that two dates fit beside each other on a small phone. */}
      <Paragraph maxFontSizeMultiplier={1.2} style={PickerStyles.displayValueText}>
        {displayValue}
      </Paragraph>
    </DateTouchArea>
  );
}

export const PickerStyles = StyleSheet.create({
  displayContainer: { top: -2 },
  labelContainer: { top: -5, color: COLORS.FOREGROUND },
  labelText: { fontSize: 12, color: COLORS.FOREGROUND },
  displayValueContainer: {
    height: 32,
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: COLORS.FOREGROUND,
  },
  // The field keeps its height without a date, so that a thumb finds it.
  displayValueText: { minHeight: 24, fontSize: 16, color: COLORS.BLACK },
  pickerModal: {
    flex: 1,
    justifyContent: 'flex-end',
    padding: 2 * PADDING_INCREMENT,
    backgroundColor: COLORS.SLIGHTLY_TRANSPARENT_BACKGROUND,
  },
  pickerBackground: {
    backgroundColor: COLORS.WHITE,
    borderRadius: 4 * PADDING_INCREMENT,
    padding: 2 * PADDING_INCREMENT,
    elevation: 6,
    shadowOffset: { width: 0, height: 0 },
    shadowOpacity: 0.1,
    shadowRadius: 6,
  },
  buttonRow: Layout.rowJustifySpaceApart,
  doneButton: { ...ParagraphStyle.text, color: COLORS.BLUE, fontWeight: '700' },
  btnTextConfirm: { color: COLORS.BLUE, fontWeight: '700' },
  cancelButton: { ...ParagraphStyle.text, color: QUIET_TEXT_COLOR },
});
