/*
 * Checks the week offsets that goToDate and recountWeekOffsets put into the store, under a fake
 * clock. The first weekday is a setting outside the store, so it is put back to Sunday after each
 * test.
 */
import { getStore } from '@/app/store';
import { formatDate } from '@/common/time';
import { setCalendarStartsOnMonday } from '@/common/weeks';
import { setVisibleDate } from '@/core/ui';
import { goToDate, recountWeekOffsets } from './goToDate';

const { dispatch, getState } = getStore();

const getCursor = () => {
  const { displayedOffset, weekOffset, selectedDate } = getState().ui.trainingView;
  return [displayedOffset, weekOffset, formatDate(selectedDate)];
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  setCalendarStartsOnMonday(false);
});

// Offsets count whole weeks between week starts. From Sunday 2024-12-29 back to Sunday 2013-12-29
// is 4018 days, or 574 weeks.
test.each([
  ['2024-11-02', '2024-11-06', 1], // the clocks change in between
  ['2024-12-31', '2025-01-04', 0],
  ['2024-12-31', '2014-01-01', -574],
])('on %s, %s lies %i weeks away', (today, day, offset) => {
  jest.setSystemTime(new Date(`${today}T23:30:00`));
  dispatch(goToDate(day));
  expect(getCursor()).toEqual([offset, offset, day]);
});

// On Saturday the 9th the selected day has offset 0 and the strip 1. Sunday the 10th begins a new
// week, giving -1 and 0. Counted from Monday, the 10th still belongs to the week of the 4th, so
// the strip's 13th is 1 again.
test('neither midnight nor a new first weekday turns the page', () => {
  jest.setSystemTime(new Date('2024-11-09T23:59:00'));
  dispatch(goToDate('2024-11-03'));
  dispatch(setVisibleDate(1, new Date('2024-11-13T12:00:00')));

  jest.setSystemTime(new Date('2024-11-10T00:01:00'));
  dispatch(recountWeekOffsets());
  expect(getCursor()).toEqual([-1, 0, '2024-11-03']);

  setCalendarStartsOnMonday(true);
  dispatch(recountWeekOffsets());
  expect(getCursor()).toEqual([-1, 1, '2024-11-03']);
});
