/*
 * Lists the screens the calendar adds to three groups of routes. The components sit behind import
 * functions, so their modules load when such a function is called.
 */
import { screen } from '@/common/kit/screens/screen';

const DateAndCalendarPicker = screen(
  () => import('./adding/DateAndCalendarPicker'),
  'DateAndCalendarPicker',
  { presentation: 'modal', animation: 'slide_from_bottom', title: 'ADD TO CALENDAR' },
);

/**
 * The library's picker shares the component, but its options are replaced whole, not merged.
 */
export const calendarScreens = {
  calendar: {
    Calendar: screen(() => import('./CalendarScreen'), 'CalendarScreen', { headerShown: false }),
    CalendarDatePicker: screen(() => import('./monthPicker/MonthPicker'), 'MonthPicker', {
      presentation: 'modal',
      headerShown: false,
    }),
    Filter: screen(() => import('./TeamFilter'), 'TeamFilter', {
      presentation: 'modal',
      headerShown: false,
    }),
    DateAndCalendarPicker,
  },
  library: {
    DateAndCalendarPicker: { ...DateAndCalendarPicker, options: { title: 'ADD TO CALENDAR' } },
  },
  account: { DateAndCalendarPicker },
};
