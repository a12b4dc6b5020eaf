/*
 * Checks that telemetry deletes old events when a new minute begins.
 */
import { testServer } from '../testing.ts';

test('of what apps report, the newest ten thousand events are kept', async () => {
  const { db, as } = testServer();
  db.transaction(() => {
    for (let index = 0; index < 10_100; index += 1) {
      db.insert('usage_event', { created_at: index, key: `event ${index}`, value: '{}' });
    }
  });
  expect((await as(null).post('v5/telemetry/track', { key: 'the newest' })).status).toBe(200);
  // The cleanup runs before the insert: events 0 to 99 go, 10,000 stay, and the new one makes
  // 10,001.
  expect(
    db.get`SELECT count(*) AS count, min(created_at) AS oldest, max(key) AS last FROM usage_event`,
  ).toEqual({ count: 10_001, oldest: 100, last: 'the newest' });
});
