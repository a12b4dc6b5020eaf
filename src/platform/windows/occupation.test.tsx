/*
 * Checks on a fake clock when `onQuietMoment` calls back: not while a field has the focus or a
 * window is open, but a full second after that ends. Each test starts with one waiter, and `pass`
 * moves the time.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { TextInput } from '@/platform/text/TextInput';
import { noteActivity, onQuietMoment } from './occupation';
import { SlidingModal } from './SlidingModal';

const open = jest.fn();
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

let stop: () => void;
beforeEach(() => {
  jest.useFakeTimers();
  open.mockClear();
  stop = onQuietMoment(open, 1000);
});
afterEach(() => {
  // The set of waiters outlives a test: one left in it would be started anew by the next.
  stop();
  jest.useRealTimers();
});

test.each([
  ['a field with the focus', () => fireEvent.blur(screen.getByLabelText('Title'))],
  ['a field that goes with the focus', ({ rerender }) => rerender(<SlidingModal />)],
  ['an open window', ({ rerender }) => rerender(<SlidingModal visible={false} />)],
] satisfies [string, (app: ReturnType<typeof render>) => void][])(
  'nothing opens by itself over %s, nor right after it',
  async (what, end) => {
    const isWindow = what === 'an open window';
    const app = render(isWindow ? <SlidingModal visible /> : <TextInput aria-label="Title" />);
    if (!isWindow) fireEvent.focus(screen.getByLabelText('Title'));
    await pass(60_000);
    expect(open).not.toHaveBeenCalled();

    // The end counts as activity, so a whole new wait of 1000 ms begins here.
    end(app);
    await pass(999);
    expect(open).not.toHaveBeenCalled();
    await pass(1);
    expect(open).toHaveBeenCalledTimes(1);
  },
);

test('of two that wait the second sees what the first has opened; a touch ends the quiet moment', async () => {
  const openToo = jest.fn();
  const stopToo = onQuietMoment(openToo, 1000);
  // Both are due at 1000 ms, but the first to fire puts the other off until 2000.
  await pass(1000);
  expect([open, openToo].map((each) => each.mock.calls.length)).toEqual([1, 0]);

  const [isStillQuiet] = open.mock.calls[0];
  expect(isStillQuiet()).toBe(true);
  noteActivity();
  expect(isStillQuiet()).toBe(false);
  stopToo();
});
