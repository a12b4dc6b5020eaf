/*
 * One state tells both whether the dialog is open and on which date it begins: a press fills it
 * from `value`, and dismissing or confirming empties it, which unmounts the picker.
 */
import DateTimePicker from '@react-native-community/datetimepicker';
import dayjs from 'dayjs';
import { useState } from 'react';
import { useOccupation } from '@/platform/windows/occupation';
import type { DateTouchAreaProps } from './dateTouchAreaProps';
import { TouchArea } from './TouchArea';

/** Opens the platform's date dialog; only a confirmed date is reported. */
export function DateTouchArea({ value, onChange, 'aria-label': label, children }: DateTouchAreaProps) {
  /** What the dialog begins on, while it is open. */
  const [firstDate, setFirstDate] = useState<Date>();
  const close = () => setFirstDate(undefined);
  // True for just as long as the picker is mounted.
  useOccupation(firstDate !== undefined);
  return (
    <>
      <TouchArea aria-label={label} onPress={() => setFirstDate(dayjs(value || undefined).toDate())}>
        {children}
      </TouchArea>
      {firstDate && (
        <DateTimePicker
          mode="date"
          display="spinner"
          value={firstDate}
          onDismiss={close}
          onValueChange={(_event, chosen) => {
            // The picker stays mounted while a date is held, so confirming has to clear it too.
            close();
            onChange(dayjs(chosen).format('YYYY-MM-DD'));
          }}
        />
      )}
    </>
  );
}
