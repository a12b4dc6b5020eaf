import { useState } from 'react';
import { SelectSheet } from '@/common/kit/windows/SelectSheet';
import { DatePicker } from './DatePicker';

type DatePickerModalProps = {
  isDatePickerDisplayed: boolean;
  closeDatePicker: () => void;
  addToCalendarDate: string;
  /** Told of every turn of the wheel; the date stays there when the sheet is cancelled. */
  setAddToCalendarDate: (date: string) => void;
  onSelect: () => void;
  /** The choice is being carried out, and can't be called off any more. */
  isBusy?: boolean;
};

export function DatePickerModal(props: DatePickerModalProps) {
  // Every card of a calendar has such sheets, and few are ever opened: each is drawn with its first opening. From then on it
  // stays, so that it can slide out again.
  const [hasOpened, setHasOpened] = useState(false);
  if (props.isDatePickerDisplayed && !hasOpened) setHasOpened(true);
  return hasOpened ? <Sheet {...props} /> : null;
}

function Sheet({
  isDatePickerDisplayed,
  closeDatePicker,
  addToCalendarDate,
  setAddToCalendarDate,
  onSelect,
  isBusy = false,
}: DatePickerModalProps) {
  return (
    <SelectSheet
      isOpen={isDatePickerDisplayed}
      aria-label="Choose a date"
      close={closeDatePicker}
      onSelect={onSelect}
      isBusy={isBusy}
    >
      <DatePicker selectedDate={addToCalendarDate} onChange={setAddToCalendarDate} />
    </SelectSheet>
  );
}
