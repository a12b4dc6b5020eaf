import { type ComponentProps, useState } from 'react';
import type { DatePickerModal } from '@/common/DatePickerModal';
import { formatDate } from '@/common/time';

/** The state behind one `DatePickerModal`, which stays open until `choose` is done or says that it failed. */
export function useDayPicker(
  choose: (day: string) => boolean | Promise<boolean>,
  firstDay = formatDate(new Date()),
) {
  const [isDatePickerDisplayed, setIsDisplayed] = useState(false);
  const [addToCalendarDate, setAddToCalendarDate] = useState(firstDay);
  const [isBusy, setIsBusy] = useState(false);
  const closeDatePicker = () => setIsDisplayed(false);

  async function onSelect() {
    // A second tap would copy or move a second time.
    if (isBusy) return;
    setIsBusy(true);
    try {
      if (await choose(addToCalendarDate)) closeDatePicker();
    } finally {
      setIsBusy(false);
    }
  }

  const props: ComponentProps<typeof DatePickerModal> = {
    isDatePickerDisplayed,
    closeDatePicker,
    addToCalendarDate,
    setAddToCalendarDate,
    onSelect,
    isBusy,
  };
  return { open: () => setIsDisplayed(true), props };
}
