/*
 * Holds the day, the visibility and the busy state of a date dialog and hands them over as its
 * props.
 */
import { type ComponentProps, useState } from 'react';
import type { DatePickerModal } from '@/common/DatePickerModal';
import { formatDate } from '@/common/time';
import { useBusy } from '@/common/useBusy';

/** The state behind one `DatePickerModal`, which stays open until `choose` is done or says that it failed. */
export function useDayPicker(
  choose: (day: string) => boolean | Promise<boolean>,
  firstDay = formatDate(new Date()),
) {
  const [isDatePickerDisplayed, setIsDisplayed] = useState(false);
  // `firstDay` counts on the first render only; opened again, the picker shows the day last
  // chosen.
  const [addToCalendarDate, setAddToCalendarDate] = useState(firstDay);
  const { isBusy, run } = useBusy();
  const closeDatePicker = () => setIsDisplayed(false);

  const onSelect = () =>
    run(async () => {
      // After false the picker stays open on the same day, ready for another try.
      if (await choose(addToCalendarDate)) closeDatePicker();
    });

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
