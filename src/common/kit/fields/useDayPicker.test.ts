/*
 * Checks which day `useDayPicker` offers at each opening, and that its modal stays open while a
 * choice is pending. The hook runs without any modal: the tests call the props that it would get.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { useDayPicker } from './useDayPicker';

test('a picker opens on today, also after a night, until a day is chosen', () => {
  // Months count from 0, so this is 31 December, an hour before midnight.
  jest.useFakeTimers({ now: new Date(2026, 11, 31, 23) });
  const { result } = renderHook(() => useDayPicker(() => true));
  const openedOn = () => {
    act(() => result.current.open());
    return result.current.props.addToCalendarDate;
  };
  expect(openedOn()).toBe('2026-12-31');
  jest.setSystemTime(new Date(2027, 0, 1, 7));
  expect(openedOn()).toBe('2027-01-01');
  act(() => result.current.props.setAddToCalendarDate('2027-01-05'));
  expect(openedOn()).toBe('2027-01-05');
  jest.useRealTimers();
});

test('a picker does not close while the choice is carried out, as if that were called off', async () => {
  // Settled by hand below, which holds the choice open for as long as the test needs.
  const copied = Promise.withResolvers<boolean>();
  const { result } = renderHook(() => useDayPicker(() => copied.promise));
  act(() => result.current.open());
  // The braces return nothing to `act`, which would wait for a promise.
  act(() => {
    result.current.props.onSelect();
  });
  act(() => result.current.props.closeDatePicker());
  expect(result.current.props.isDatePickerDisplayed).toBe(true);
  copied.resolve(true);
  await waitFor(() => expect(result.current.props.isDatePickerDisplayed).toBe(false));
});
