/*
 * Renders the calculator against a fake server and checks one order of events: the unit is
 * switched to kg while the request for the working max is still open, and the answer arrives in
 * pounds afterwards. Both stores are provided, since the screen reads the training data from one
 * and server answers through the other.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { userInitialized } from '@/core/user/user';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { ACTIONS } from '@/training/training';
import { TrainingTransform } from '@/training/trainingTransform';
import { Calculator } from './Calculator';

const server = fakeServer();

test('a working max that comes after another unit was chosen is shown in that', async () => {
  const { dispatch } = getStore();
  dispatch(userInitialized({ id: 7, use_metric: false }));
  const payload = sessionPayload({ id: 100, blocks: [{ id: 10, exercises: [{ id: 11 }] }] });
  const records = flattenSessions(TrainingTransform.deserializeSessions([payload]));
  dispatch({ type: ACTIONS.REPLACE_EXISTING_SESSIONS, ...records });
  // The answer is held back until resolve() is called, which puts the tap on kg before the arrival
  // of the max.
  const { promise, resolve } = Promise.withResolvers<void>();
  const max = { value: 220, isMetric: false, hasReferenceMaxExercise: false, referenceMaxExercise: null };
  server.answer('GET v5/users/7/workingMaxes/31', { body: max, after: promise });
  const props = { route: { params: { exerciseId: 11 } } } as React.ComponentProps<typeof Calculator>;
  render(
    <Provider store={getStore()}>
      <Provider store={serverDataStore} context={ServerDataContext}>
        <Calculator {...props} />
      </Provider>
    </Provider>,
  );
  fireEvent.click(screen.getByRole('radio', { name: /kg/i }));
  resolve();
  // 220 lb / 2.20462 is 99.79, which rounds to 100 kg.
  expect(await screen.findByDisplayValue('100')).toBeTruthy();
});
