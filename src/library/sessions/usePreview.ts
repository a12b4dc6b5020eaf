import { useState } from 'react';
import type { Addition } from '@/calendar/adding/addToCalendar';
import { useAddToCalendarPicker } from '@/calendar/adding/useAddToCalendarPicker';
import { useIsCoach } from '@/core/user/useIsCoach';
import { afterWindows } from '@/platform/windows/windows';

export type Preview = ReturnType<typeof usePreview>;

/** For something that can be looked at and put on a calendar. Its `PreviewModal` draws all that opens. */
export function usePreview(title: string, addition: Addition, lengthWeeks?: number) {
  const isCoach = useIsCoach();
  const [isOpen, setIsOpen] = useState(false);
  const [isAddingFromInside, setIsAddingFromInside] = useState(false);
  const close = () => setIsOpen(false);

  const { openAddToCalendarPicker, datePicker } = useAddToCalendarPicker(title, addition, lengthWeeks, close);

  return {
    title,
    isOpen,
    open: () => setIsOpen(true),
    close,
    addToCalendar() {
      setIsAddingFromInside(isOpen);
      if (!isCoach) return openAddToCalendarPicker();
      // A coach chooses on a screen of its own, which the window would cover.
      close();
      afterWindows(openAddToCalendarPicker);
    },
    datePicker,
    /** Whether the window with the days opens from the preview, and not from what stands below it. */
    isAddingFromInside,
  };
}
