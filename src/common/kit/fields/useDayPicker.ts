import { type ComponentProps, useState } from 'react';
import { useBusy } from '@/common/useBusy';
import { getToday } from '@/common/weeks';
import type { DatePickerModal } from './DatePickerModal';

/** The state behind one `DatePickerModal`, which stays open until `choose` is done or says that it failed. */
export function useDayPicker(choose: (day: string) => boolean | Promise<boolean>, firstDay?: string) {
  const [isDatePickerDisplayed, setIsDisplayed] = useState(false);
  const [today, setToday] = useState(getToday);
  const [chosenDay, setAddToCalendarDate] = useState<string>();
  const addToCalendarDate = chosenDay ?? firstDay ?? today;
  const { isBusy, run } = useBusy();
  const close = () => setIsDisplayed(false);

  const onSelect = () =>
    run(async () => {
      if (await choose(addToCalendarDate)) close();
    });

  const props: ComponentProps<typeof DatePickerModal> = {
    isDatePickerDisplayed,
    // A choice that is being carried out can't be called off. A sheet that closed now would look as if it had been.
    closeDatePicker: () => isBusy || close(),
    addToCalendarDate,
    setAddToCalendarDate,
    onSelect,
    isBusy,
  };
  function open() {
    // The screen may have been there since yesterday.
    setToday(getToday());
    setIsDisplayed(true);
  }
  return { open, props };
}
