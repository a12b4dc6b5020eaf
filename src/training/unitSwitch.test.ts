/** @jest-environment ./src/training/journey/environment.ts */
import { PARAM_TYPE_WEIGHT } from '@/common/parameterTypes';
import { getToday } from '@/common/weeks';
import { typeOnKeypad } from './journey/entering';
import { openApp } from './journey/phone';
import { createRandom } from './journey/random';
import type { Server } from './journey/server';
import { seconds } from './journey/time';
import { entries, find } from './lookup';

declare const server: Server;

test('after a change of units everything is in the new one, also what had not been sent', async () => {
  const person = server.join(false, getToday());
  const phone = await openApp(new Map(), createRandom(1), person, false);
  const { connection, dispatch, getState, ...app } = phone;
  dispatch(app.getWeek());
  await seconds(10);
  const loaded = entries(getState().training.exerciseLookup);
  // The weight has to be the second parameter, because the cell opened below is the one of
  // parameter 2.
  const [id] = loaded.find(([, { param_2_type }]) => param_2_type === PARAM_TYPE_WEIGHT) ?? [0];
  // The connection goes before anything is typed, so the save stays on the phone until it returns.
  connection.weather = 'none';
  dispatch(app.openCell({ exerciseId: id, set: 1, param: 2 }));
  typeOnKeypad(phone, '220.5');
  dispatch(app.saveValue({ marksSet: true }));
  await seconds(10);

  const { session_id } = person.session;
  // The unit is changed by a direct call to the server: the phone takes no part in it and still
  // holds pounds.
  await server.call({
    method: 'PUT',
    path: `/v5/users/${person.session.id}`,
    headers: { 'session-token': session_id, 'content-type': 'application/json' },
    body: '{"use_metric":true}',
    time: Date.now(),
  });
  connection.weather = 'fine';
  await seconds(60);
  // 220.5 lb times 0.45359237 is 100.017, which rounds to 100.0 kg at one decimal; an unconverted
  // value would still read 220.5.
  expect(find(getState().training.exerciseLookup, id)).toMatchObject({ isMetric: true, param_2_data_1: 100 });
});
