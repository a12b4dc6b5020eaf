/** @jest-environment ./src/training/journey/environment.ts */
import { PARAM_TYPE_WEIGHT } from '@/common/parameterTypes';
import { getToday } from '@/common/weeks';
import { openApp } from './journey/phone';
import { createRandom } from './journey/random';
import type { Server } from './journey/server';
import { seconds } from './journey/time';
import { entries, find } from './lookup';

declare const server: Server;

test('after a change of units everything is in the new one, also what had not been sent', async () => {
  const person = server.join(false, getToday());
  const { dispatch, getState, ...app } = await openApp(new Map(), createRandom(1), person, false);
  dispatch(app.getWeek());
  await seconds(10);
  const loaded = entries(getState().training.exerciseLookup);
  const [id] = loaded.find(([, { param_2_type }]) => param_2_type === PARAM_TYPE_WEIGHT) ?? [0];
  dispatch(app.updateExerciseView({ id, param_2_data_1: '220.5', param_1_made: 1 }));

  const { session_id } = person.session;
  await server.call({
    method: 'PUT',
    path: `/v5/users/${person.session.id}`,
    headers: { 'session-token': session_id, 'content-type': 'application/json' },
    body: '{"use_metric":true}',
    time: Date.now(),
  });
  dispatch({ type: 'user-updated', key: 'use_metric', value: true });
  dispatch(app.synchronizeTraining(() => dispatch(app.getWeek())));
  await seconds(60);
  expect(find(getState().training.exerciseLookup, id)).toMatchObject({ isMetric: true, param_2_data_1: 100 });
});
