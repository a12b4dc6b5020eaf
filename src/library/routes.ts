import type { DateAndCalendarPickerParams } from '@/calendar/routes';

export type LibraryRoutes = {
  Library: { isInCalendarFabContext: boolean };
  DateAndCalendarPicker: DateAndCalendarPickerParams;
};
