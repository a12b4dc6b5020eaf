/*
 * Runs the counter on fake timers and reads it twice: after its first step and when it has
 * arrived.
 */
import { act, render, screen } from '@testing-library/react';
import { TickerText } from './TickerText';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  [0, '0', '0'],
  [10, '1', '10'], // at least one a step
  [1000, '50', '1000'],
  [12.5, '1', '12.5'],
  [-3, '-3', '-3'],
])('%d starts with %s and ends on %s', (value, first, last) => {
  render(<TickerText value={value} testID="number" />);
  // One step: 1000 / 20 counts by 50, while 12.5 / 20 rounds to 1.
  act(() => jest.advanceTimersByTime(25));
  expect(screen.getByTestId('number').textContent).toBe(first);
  act(() => jest.advanceTimersByTime(2000));
  expect(screen.getByTestId('number').textContent).toBe(last);
});
