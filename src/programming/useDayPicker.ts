import { type ComponentProps, useRef, useState } from 'react';
import type { DatePickerModal } from '@/common/DatePickerModal';
import { formatDate } from '@/common/time';

/** The state behind one `DatePickerModal`, which stays open until `choose` is done or says that it failed. */
export function useDayPicker(
  choose: (day: string) => boolean | Promise<boolean>,
  firstDay = formatDate(new Date()),
) {
  const [isDatePickerDisplayed, setIsDisplayed] = useState(false);
  const [addToCalendarDate, setAddToCalendarDate] = useState(firstDay);
  const isChoosing = useRef(false);
  const closeDatePicker = () => setIsDisplayed(false);

  async function onSelect() {
    // A second tap would copy or move a second time.
    if (isChoosing.current) return;
    isChoosing.current = true;
    try {
      if (await choose(addToCalendarDate)) closeDatePicker();
    } finally {
      isChoosing.current = false;
    }
  }

  const props: ComponentProps<typeof DatePickerModal> = {
    isDatePickerDisplayed,
    closeDatePicker,
    addToCalendarDate,
    setAddToCalendarDate,
    onSelect,
  };
  return { open: () => setIsDisplayed(true), props };
}
