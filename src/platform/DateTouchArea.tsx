/*
 * Keeps the date dialog mounted only while `isOpen` is true. Pressing the children opens it;
 * confirming closes it and reports the day as text, while dismissing only closes it.
 */
import DateTimePicker from '@react-native-community/datetimepicker';
import dayjs from 'dayjs';
import { useState } from 'react';
import type { DateTouchAreaProps } from './dateTouchAreaProps';
import { useOccupation } from './occupation';
import { TouchArea } from './TouchArea';

/** Opens the platform's date dialog; only a confirmed date is reported. */
export function DateTouchArea({ value, onChange, 'aria-label': label, children }: DateTouchAreaProps) {
  // An empty `value` becomes undefined, which dayjs reads as now; an empty string would give an
  // invalid date.
  const [heldDate] = useState(() => dayjs(value || undefined).toDate());
  const [isOpen, setIsOpen] = useState(false);
  useOccupation(isOpen);
  return (
    <>
      <TouchArea aria-label={label} onPress={() => setIsOpen(true)}>
        {children}
      </TouchArea>
      {isOpen && (
        <DateTimePicker
          mode="date"
          display="spinner"
          value={heldDate}
          onDismiss={() => setIsOpen(false)}
          onValueChange={(_event, chosen) => {
            setIsOpen(false);
            // Formatted in local time: `toISOString` could name the day before or after.
            onChange(dayjs(chosen).format('YYYY-MM-DD'));
          }}
        />
      )}
    </>
  );
}
