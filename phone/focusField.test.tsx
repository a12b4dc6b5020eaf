import { focusField } from '@/platform/focusField';
import { setCovered } from '@/platform/windowsAbove';

test('a field has the focus once the menu above it is gone, and the last one asked for wins', () => {
  jest.useFakeTimers();
  const [first, last] = [{ focus: jest.fn() }, { focus: jest.fn() }];
  setCovered(true);
  focusField({ current: first });
  focusField({ current: last });
  jest.advanceTimersByTime(500);
  expect(last.focus).not.toHaveBeenCalled();
  setCovered(false);
  expect(last.focus).toHaveBeenCalledTimes(1);

  // A window that never says that it has closed.
  setCovered(true);
  focusField({ current: last });
  jest.advanceTimersByTime(1000);
  expect(last.focus).toHaveBeenCalledTimes(2);
  // Closing it later takes the focus from nobody.
  setCovered(false);
  expect(last.focus).toHaveBeenCalledTimes(2);
  expect(first.focus).not.toHaveBeenCalled();
});
