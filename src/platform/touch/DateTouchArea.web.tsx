import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { addStyles } from '@/platform/device/addStyles.web';
import { useFocusOccupation } from '@/platform/windows/useFocusOccupation';
import type { DateTouchAreaProps } from './dateTouchAreaProps';

// The browser's date field lies unseen over the text: all of it opens the calendar, and it takes typed dates.
addStyles(`
  .date-field { position: absolute; inset: -12px 0; box-sizing: border-box; opacity: 0; cursor: pointer; font-size: 16px; }
  .date-field::-webkit-calendar-picker-indicator { position: absolute; inset: 0; width: auto; height: auto; cursor: pointer; }
  :has(> .date-field:focus-within) { outline: auto; }
`);

// While a year is typed, the field passes through the years 1, 19 and 199.
const EARLIEST = '1900-01-01';

export function DateTouchArea({ value, onChange, 'aria-label': label, children }: DateTouchAreaProps) {
  const field = useRef<HTMLInputElement>(null);
  const focusListeners = useFocusOccupation({});

  useEffect(() => {
    if (field.current && field.current.value !== value) field.current.value = value;
  }, [value]);

  return (
    <View>
      {children}
      <input
        {...focusListeners}
        ref={field}
        type="date"
        className="date-field"
        aria-label={label}
        defaultValue={value}
        // Not every browser opens its calendar by a click on the date itself.
        onClick={({ currentTarget }) => currentTarget.showPicker?.()}
        onChange={({ target }) => {
          if (target.value >= EARLIEST) onChange(target.value);
        }}
      />
    </View>
  );
}
