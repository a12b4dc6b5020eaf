/*
 * Keeps a draft date apart from the caller's `value`. A press on the children copies `value` into
 * the draft and shows the sheet, turning the spinner changes the draft alone, and Done hands it
 * out as a string. As each opening sets the draft anew, what was turned before a cancel is gone
 * the next time.
 */
import DateTimePicker from '@react-native-community/datetimepicker';
import dayjs from 'dayjs';
import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/platform/text/Text';
import { SlidingModal } from '@/platform/windows/SlidingModal';
import type { DateTouchAreaProps } from './dateTouchAreaProps';
import { TouchArea } from './TouchArea';

/** Opens a sheet with the date spinner. "Cancel" reports nothing. */
export function DateTouchArea({
  value,
  onChange,
  'aria-label': label,
  children,
  theme,
  sheetStyles,
}: DateTouchAreaProps) {
  // Only a start value: `open` replaces it before the sheet shows.
  const [heldDate, setHeldDate] = useState(() => new Date());
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  const open = () => {
    // An empty `value` must become undefined, which dayjs takes as now; from an empty string it
    // would make an invalid date.
    setHeldDate(dayjs(value || undefined).toDate());
    setIsOpen(true);
  };
  return (
    <>
      <TouchArea aria-label={label} onPress={open}>
        {children}
      </TouchArea>
      <SlidingModal visible={isOpen} aria-label={label} onRequestClose={close}>
        <View style={sheetStyles.pickerModal}>
          <View style={sheetStyles.pickerBackground}>
            <View style={sheetStyles.buttonRow}>
              <TouchArea onPress={close}>
                <Text style={sheetStyles.cancelButton}>Cancel</Text>
              </TouchArea>
              <TouchArea
                onPress={() => {
                  close();
                  // Formatted in local time, as it was parsed, so an untouched "2024-03-05" comes
                  // back as the same day.
                  onChange(dayjs(heldDate).format('YYYY-MM-DD'));
                }}
              >
                <Text style={sheetStyles.doneButton}>Done</Text>
              </TouchArea>
            </View>
            <DateTimePicker
              mode="date"
              display="spinner"
              // The spinner stands on the app's own ground, whatever the device's theme.
              themeVariant={theme}
              value={heldDate}
              onValueChange={(_event, turnedTo) => setHeldDate(turnedTo)}
            />
          </View>
        </View>
      </SlidingModal>
    </>
  );
}
