/*
 * Exercises `track` with `fetch` replaced by a mock, so that nothing leaves the machine and each
 * request body can be read back as JSON. The cases share that mock and its recorded calls, which
 * are emptied before each one.
 */
import { EventTrackingService } from './EventTrackingService';
import { SEGMENT_EVENTS } from './usageEvents';

const fetchMock = jest.fn(async (_address: string, _options: { body: string }) => new Response('{}'));
globalThis.fetch = fetchMock as unknown as typeof fetch;
const sent = () => fetchMock.mock.calls.map(([, { body }]) => JSON.parse(body));

// Forgets the recorded calls but keeps the implementation, so the mock still answers with `{}`.
beforeEach(() => fetchMock.mockClear());

test('events of the table go to the server, under their own key', () => {
  const { FeatureViewed, OnboardingNotificationScreenExited } = SEGMENT_EVENTS;
  expect(EventTrackingService.track(FeatureViewed.key, { feature: 'streaks' })).toBe(true);
  // This entry's key is the name of another entry, and `track` finds that one.
  expect(EventTrackingService.track(OnboardingNotificationScreenExited.key)).toBe(true);
  expect(sent()).toEqual([
    { value: { feature: 'streaks' }, key: 'Feature Viewed', source: 'mobile', sendToSegment: true },
    { value: {}, key: 'OnboardingCommitScreenExited', source: 'mobile', sendToSegment: true },
  ]);
});

// Every object inherits `toString`, so the lookup must ask for own properties; the last name
// differs from an entry only in case.
test.each(['Unknown', '', 'toString', 'featureviewed'])('"%s" is no event', (key) => {
  expect(EventTrackingService.track(key)).toBe(false);
  expect(sent()).toEqual([]);
});

test('an event tells that a session has notes, not what they say', () => {
  EventTrackingService.track('SessionFinished', { intensity: 7, notes: 'My knee hurts' });
  EventTrackingService.track('SessionFinished', { notes: null });
  expect(sent().map(({ value }) => value)).toEqual([{ intensity: 7, notes: true }, { notes: false }]);
});

test('a network that fails is nobody’s concern', async () => {
  fetchMock.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  expect(EventTrackingService.track('TestEvent')).toBe(true);
  // Waits one timer turn, so that the rejected request settles while the test still runs.
  await new Promise((resolve) => setTimeout(resolve));
});
