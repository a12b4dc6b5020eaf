/**
 * Checks that `send` holds its fetch back until the first frame is drawn or the longest wait is
 * over, with fake timers driving both.
 */
const fetchMock = jest.fn(async () => new Response('{}'));
globalThis.fetch = fetchMock as typeof fetch;

beforeEach(() => {
  jest.useFakeTimers();
  // The gate and the wait live in module state, so each test loads fresh copies through the
  // `require` calls in `start`.
  jest.resetModules();
  fetchMock.mockClear();
});

/** An app whose stores are back, and which has a call to make. */
async function start() {
  const { awaitFirstFrame, endFirstFrame } = require('./firstFrame');
  const { AppReady } = require('./AppReady');
  awaitFirstFrame();
  AppReady.getInstance().authLoaded();
  AppReady.getInstance().dataLoaded();
  require('@/core/server/client').send('v5/users', {});
  await jest.advanceTimersByTimeAsync(1000);
  expect(fetchMock).not.toHaveBeenCalled();
  return endFirstFrame;
}

test('a call waits until the first screen is drawn', async () => {
  const endFirstFrame = await start();
  endFirstFrame();
  await jest.advanceTimersByTimeAsync(50);
  expect(fetchMock).toHaveBeenCalledTimes(1);
});

test('in a page that draws nothing it goes out all the same', async () => {
  await start();
  // With the 1000 ms spent in `start` this makes 2500, past the limit of 2000.
  await jest.advanceTimersByTimeAsync(1500);
  expect(fetchMock).toHaveBeenCalledTimes(1);
});
