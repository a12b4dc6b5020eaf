/*
 * Checks what a person is told when notes they wrote give way to a later text, whether the answer
 * to their own save says so or a later load does. Edits and reloads run through the store against
 * a fake server, and fake time then brings up the alert. The tests share one store, so session 1
 * is put back with empty notes before each.
 */
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { reloadSession } from '@/calendar/session/reloadSession';
import { alerts } from '@/platform/windows/dialog';
import { updateSession } from './editing';
import { find } from './lookup';
import { flattenSessions } from './schemas';
import { sessionPayload } from './testing';
import { ACTIONS } from './training';
import { TrainingTransform } from './trainingTransform';

jest.mock('@/core/logger');
jest.useFakeTimers();

const server = fakeServer();
const { dispatch, getState } = getStore();
const withNotes = (notes: string) => sessionPayload({ id: 1, saved: { notes }, blocks: [] });

/** What the person reads once there is a moment for it. */
async function told() {
  // The alert waits for a quiet moment of 1000 ms, which 5000 ms of fake time covers. It is
  // removed once read, so that the next call does not find it again.
  await jest.advanceTimersByTimeAsync(5000);
  const alert = alerts.current();
  if (alert) alerts.remove(alert.key);
  return alert?.message;
}

beforeEach(() => {
  const records = flattenSessions(TrainingTransform.deserializeSessions([withNotes('')]));
  dispatch({ type: ACTIONS.RESTORED, payload: { training: {} } });
  dispatch({ type: ACTIONS.REPLACE_EXISTING_SESSIONS, ...records });
});

test('whoever writes too late is told, and reads the text that stands', async () => {
  server.answer('PUT 1.0/athlete/savedworkout/1', { body: { stands: { notes: 'No squats!' } } });
  await dispatch(updateSession({ id: 1, notes: 'Go easy' }));
  expect(find(getState().training.sessionLookup, 1)).toMatchObject({ notes: 'No squats!', saved: true });
  expect(await told()).toBe('There is a later text:\n“No squats!”\n\nYours were:\n“Go easy”');
});

test.each([
  [
    'has another one in its place',
    'Go easy',
    'There is a later text:\n“Go easy”\n\nYours were:\n“No squats!”',
  ],
  ['has been added to', 'No squats! Rows are fine.', undefined],
])('a text that %s', async (_case, notes, message) => {
  server.answer('PUT 1.0/athlete/savedworkout/1', { body: {} });
  await dispatch(updateSession({ id: 1, notes: 'No squats!' }));
  server.answer(
    'GET 3.0/athlete/savedWorkout/1',
    { body: [withNotes('No squats!')] },
    { body: [withNotes(notes)] },
  );
  await dispatch(reloadSession(1));
  expect(await told()).toBeUndefined();
  await dispatch(reloadSession(1));
  // “No squats! Rows are fine.” still contains the written “No squats!”, so that case stays
  // silent; “Go easy” does not.
  expect(await told()).toBe(message);
  await dispatch(reloadSession(1));
  expect(await told()).toBeUndefined();
});
