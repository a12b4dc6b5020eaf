/*
 * Checks that addExercises answers undefined, its sign of success, when the first answer to the
 * PUT is lost. Session 1 is put into the store first, because addExercises answers 'gone' for a
 * session it can't find there.
 */
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { ACTIONS } from '@/training/training';
import { TrainingTransform } from '@/training/trainingTransform';
import { addExercises } from './changeExercises';

const server = fakeServer();
const { dispatch } = getStore();

jest.spyOn(console, 'warn').mockImplementation(() => {});

test('exercises are added though the first answer was lost', async () => {
  const payload = sessionPayload({ id: 1, blocks: [] });
  const { sessions, ...records } = flattenSessions(TrainingTransform.deserializeSessions([payload]));
  dispatch({ type: ACTIONS.REPLACE_EXISTING_SESSIONS, sessions, ...records });
  server.answer('PUT v5/savedWorkouts/1/addExercises', { isLost: true }, {});
  // addExercises reloads the session after the change, so this call needs an answer as well.
  server.answer('GET 3.0/athlete/savedWorkout/1', { body: [payload] });
  expect(await dispatch(addExercises(1, [{ id: 7 }]))).toBeUndefined();
});
