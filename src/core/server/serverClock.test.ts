/**
 * Checks that server time stays right on a wrong clock, through clock changes and slow answers.
 * Each test starts fresh modules under fake timers, feeds `compareClocks` a date and a sending
 * time, and reads `serverNow`.
 */
const MINUTE = 60_000;
const NOON = Date.UTC(2027, 0, 1, 12);

/** Starts the app on a device whose clock is wrong, and which has known the server's to be ahead by so much. */
function start(wrongByMs: number, serverAheadMs = 0) {
  jest.useFakeTimers({ now: NOON + wrongByMs });
  // The clock's offset lives in module variables and the store, so modules are loaded anew, and
  // only after this reset.
  jest.resetModules();
  const app = {
    ...(require('./serverClock') as typeof import('./serverClock')),
    ...(require('@/core/device/clock') as typeof import('@/core/device/clock')),
  };
  const { ACTIONS, getRequestStore } = require('./requestStore') as typeof import('./requestStore');
  getRequestStore().dispatch({ type: ACTIONS.CLOCKS_COMPARED, serverAheadMs });
  return app;
}

test.each([
  ['an hour behind', 0, -60 * MINUTE],
  ['a day ahead', 0, 24 * 60 * MINUTE],
  ['put right since the last reply', 60 * MINUTE, 0],
])('a clock that is %s is seen through', (_case, serverAheadMs, wrongByMs) => {
  const { compareClocks, now, serverNow } = start(wrongByMs, serverAheadMs);
  compareClocks(new Date(NOON).toUTCString(), now() - 200);
  // The limits lie 999 + 200 = 1199 ms apart. A day ahead, the estimate stops at the upper one,
  // 1.199 s past noon.
  expect(Math.abs(serverNow() - NOON / 1000)).toBeLessThan(1.3);
});

test('a clock that is set while the app is open changes no moment, with or without a signal', () => {
  const { compareClocks, now, serverNow } = start(0);
  const sentAt = now();
  for (const setByMs of [-90 * MINUTE, 60 * MINUTE]) {
    jest.setSystemTime(Date.now() + setByMs);
    expect(serverNow()).toBe(NOON / 1000);
    // The call was sent before the clock was set, yet its limits, 0 to 999 ms, still hold the
    // known 0.
    compareClocks(new Date(NOON).toUTCString(), sentAt);
    expect(serverNow()).toBe(NOON / 1000);
  }
});

test('what was entered in turn stays in its order, however long the answers take', () => {
  const { compareClocks, now, serverNow } = start(0);
  let last = 0;
  for (let call = 0; call < 50; call += 1) {
    const sentAt = now();
    const date = new Date(sentAt + 70).toUTCString();
    // Answers take 130 to 1930 ms.
    jest.advanceTimersByTime(130 + (call % 7) * 300);
    compareClocks(date, sentAt);
    expect(serverNow()).toBeGreaterThan(last);
    last = serverNow();
  }
});
