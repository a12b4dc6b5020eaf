/*
 * Checks which day the hook shows and when it reports a new one, with a faked clock and a faked
 * page visibility. The shown day may change by the minute timer alone, but the callback waits for
 * a return from the background or for an hour without activity. Moving the system time does not
 * run timers, which is how a sleeping device is imitated.
 */
import { act, renderHook } from '@testing-library/react';
import { noteActivity, occupy } from '@/platform/windows/occupation';
import { useCurrentDate } from './useCurrentDate';

const MINUTE_MS = 60_000;

const show = (visibility: string) => {
  jest.spyOn(document, 'visibilityState', 'get').mockReturnValue(visibility as DocumentVisibilityState);
  document.dispatchEvent(new Event('visibilitychange'));
};

afterEach(() => {
  // The hook reads the app's state when it mounts, so the next test must start in the foreground.
  show('visible');
  jest.useRealTimers();
});

test.each([
  ['is open at midnight', '2024-11-03T00:00:30', false, []],
  ['sleeps into a new week with its page open', '2024-11-04T08:00:00', false, []],
  ['comes back the same day', '2024-11-02T23:59:59', true, []],
  ['comes back in a new week', '2024-11-04T08:00:00', true, ['2024-11-04']],
  ['comes back after the clock was set back', '2024-10-31T08:00:00', true, ['2024-10-31']],
])('an app that %s has the day of %s', (_, now, wasLeft, returns) => {
  jest.useFakeTimers({ now: new Date('2024-11-02T23:59:00') });
  const onReturn = jest.fn();
  const { result } = renderHook(() => useCurrentDate(onReturn));
  act(() => {
    if (wasLeft) show('hidden');
    // Timers stand still meanwhile.
    jest.setSystemTime(new Date(now));
    // Without a return, one tick of the minute timer has to bring the new day, and the callback
    // stays silent.
    if (wasLeft) show('visible');
    else jest.advanceTimersByTime(MINUTE_MS);
  });
  expect(result.current).toBe(now.slice(0, 10));
  expect(onReturn.mock.calls.flat()).toEqual(returns);
});

test('an app that was in hand at midnight comes back in the morning on the new day', () => {
  jest.useFakeTimers({ now: new Date('2024-11-02T23:59:00') });
  const onReturn = jest.fn();
  renderHook(() => useCurrentDate(onReturn));
  // The tick at midnight already turns the shown day to 2024-11-03, yet the day of the last
  // opening remains 2024-11-02. So the return at 07:00 is reported, and the one at 07:05 is not.
  act(() => jest.advanceTimersByTime(2 * MINUTE_MS));
  for (const time of ['07:00', '07:05']) {
    act(() => {
      show('hidden');
      jest.setSystemTime(new Date(`2024-11-03T${time}:00`));
      show('visible');
    });
  }
  expect(onReturn.mock.calls).toEqual([['2024-11-03']]);
});

test('a screen that never sleeps turns to the new day once nobody has logged, typed or touched anything for an hour', () => {
  jest.useFakeTimers({ now: new Date('2024-11-02T23:59:00') });
  const onNewDay = jest.fn();
  renderHook(() => useCurrentDate(onNewDay));
  const pass = (minutes: number) => act(() => jest.advanceTimersByTime(minutes * MINUTE_MS));
  const endSession = occupy();
  pass(180);
  endSession();
  // 59 minutes are one short of the limit, and the activity that follows starts the hour again.
  pass(59);
  noteActivity();
  pass(59);
  expect(onNewDay).not.toHaveBeenCalled();
  pass(1);
  expect(onNewDay.mock.calls).toEqual([['2024-11-03']]);

  // The same day is not told twice: whoever has opened another one since is not taken away from it.
  act(() => {
    show('hidden');
    show('visible');
  });
  // From 04:58 to 07:58 the date stays the same, so three more quiet hours have nothing new to
  // report.
  pass(180);
  expect(onNewDay).toHaveBeenCalledTimes(1);
});
