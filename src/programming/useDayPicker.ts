import { type ComponentProps, useState } from 'react';
import type { DatePickerModal } from '@/common/DatePickerModal';
import { formatDate } from '@/common/time';

/** The state behind one `DatePickerModal`, which stays open until `choose` is done or says that it failed. */
export function useDayPicker(choose: (day: string) => Promise<boolean>, firstDay = formatDate(new Date())) {
  const [isDatePickerDisplayed, setIsDisplayed] = useState(false);
  const [addToCalendarDate, setAddToCalendarDate] = useState(firstDay);
  const closeDatePicker = () => setIsDisplayed(false);
  const props: ComponentProps<typeof DatePickerModal> = {
    isDatePickerDisplayed,
    closeDatePicker,
    addToCalendarDate,
    setAddToCalendarDate,
    onSelect: async () => {
      if (await choose(addToCalendarDate)) closeDatePicker();
    },
  };
  return { open: () => setIsDisplayed(true), props };
}
