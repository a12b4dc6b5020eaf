/*
 * Runs the actions of the calendar's dates through the app's real store and checks which day is
 * open and which week the strip shows. The tests share that store, so each one first dispatches
 * what it depends on. Those about today set a fake clock, since the reducer reads the current day
 * itself.
 */
import { getStore } from '@/app/store';
import { getWeekDays } from '@/common/weeks';
import { goToDate, leaveEarlierDay, setDate, setVisibleDate } from './calendarDates';

const { dispatch, getState } = getStore();

afterEach(() => jest.useRealTimers());

// The columns are the steps, the selected day, and the first day of the strip's week counted from
// Sunday and from Monday. 2024-11-03 is a Sunday: it begins its own week in the one count and ends
// that of 2024-10-28 in the other.
test.each([
  ['a day is opened', [goToDate('2024-11-03')], '2024-11-03', '2024-11-03', '2024-10-28'],
  [
    'the days are turned',
    [goToDate('2024-11-04'), setDate('2024-11-03')],
    '2024-11-03',
    '2024-11-03',
    '2024-10-28',
  ],
  [
    'the strip is paged away, and the days are turned',
    [goToDate('2024-11-04'), setVisibleDate('2024-12-04'), setDate('2024-11-03')],
    '2024-11-03',
    '2024-12-01',
    '2024-12-02',
  ],
  [
    'a day of the strip’s week is opened',
    [setVisibleDate('2025-01-01'), goToDate('2025-01-04')],
    '2025-01-04',
    '2024-12-29',
    '2024-12-30',
  ],
])(
  'when %s, the strip goes with it in weeks from Sunday and from Monday',
  (_, steps, selected, sunday, monday) => {
    for (const step of steps) dispatch(step);
    const { selectedDate, visibleDate } = getState().calendarDates;
    expect(selectedDate).toBe(selected);
    expect([getWeekDays(visibleDate, false)[0], getWeekDays(visibleDate, true)[0]]).toEqual([sunday, monday]);
  },
);

// The clock passes midnight between the last choice and the reset, so a day remembered from before
// would fail here.
test('a new user begins on today', () => {
  jest.useFakeTimers({ now: new Date('2024-12-31T23:59:00') });
  dispatch(goToDate('2024-11-03'));
  jest.setSystemTime(new Date('2025-01-01T00:01:00'));
  dispatch({ type: 'RESET_ALL' });
  expect(getState().calendarDates).toMatchObject({ selectedDate: '2025-01-01', visibleDate: '2025-01-01' });
});

test('the first look at the calendar finds today, or the day that led there', () => {
  jest.useFakeTimers({ now: new Date('2024-12-23T18:00:00') });
  dispatch({ type: 'RESET_ALL' });
  jest.setSystemTime(new Date('2025-01-01T09:00:00'));
  dispatch(leaveEarlierDay());
  expect(getState().calendarDates).toMatchObject({ selectedDate: '2025-01-01', visibleDate: '2025-01-01' });
  // This choice is made on 2025-01-01, which is still today, so leaveEarlierDay has to keep the
  // 20th although that is another day.
  dispatch(goToDate('2025-01-20'));
  dispatch(leaveEarlierDay());
  expect(getState().calendarDates.selectedDate).toBe('2025-01-20');
});
