import { ACTIONS, getRequestStore } from './requestStore';
import { compareClocks, serverNow } from './serverClock';

const MINUTE = 60_000;

test.each([
  ['an hour behind', 0, -60 * MINUTE],
  ['a day ahead', 0, 24 * 60 * MINUTE],
  ['put right since the last reply', 60 * MINUTE, 0],
])('a clock that is %s is seen through', (_case, serverAheadMs, wrongByMs) => {
  const noon = Date.UTC(2027, 0, 1, 12);
  jest.useFakeTimers({ now: noon + wrongByMs });
  getRequestStore().dispatch({ type: ACTIONS.CLOCKS_COMPARED, serverAheadMs });
  compareClocks(new Date(noon).toUTCString(), Date.now() - 200);
  expect(Math.abs(serverNow() - noon / 1000)).toBeLessThan(1.3);
});

test('what was entered in turn stays in its order, however long the answers take', () => {
  jest.useFakeTimers({ now: Date.UTC(2027, 0, 1, 12) });
  getRequestStore().dispatch({ type: ACTIONS.CLOCKS_COMPARED, serverAheadMs: 0 });
  let last = 0;
  for (let call = 0; call < 50; call += 1) {
    const sentAt = Date.now();
    const date = new Date(sentAt + 70).toUTCString();
    jest.setSystemTime(sentAt + 130 + (call % 7) * 300);
    compareClocks(date, sentAt);
    expect(serverNow()).toBeGreaterThan(last);
    last = serverNow();
  }
});
