import { act, renderHook } from '@testing-library/react';
import { useDayPicker } from './useDayPicker';

test('a picker opens on today, also after a night, until a day is chosen', () => {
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
});
