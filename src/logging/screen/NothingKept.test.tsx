/*
 * Checks that the warning comes when the server no longer has the session, stays during further
 * logging, and goes once saving works again. The fake server's answers are swapped between the
 * three logged values, and the store is the real one, shared by the test and the component.
 */
import { act, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { updateExerciseAction } from '@/training/editing';
import { getDay } from '@/training/loading';
import { sessionPayload } from '@/training/testing';
import { NothingKept } from './NothingKept';

jest.mock('@/core/logger');

const server = fakeServer();
const { dispatch, getState } = getStore();
const DAY = '2024-03-11';
const [range, save] = ['GET 3.0/athlete/programworkout/range', 'PUT 1.0/athlete/savedworkoutsetexercise/100'];
const session = { body: [sessionPayload({ id: 1, blocks: [{ id: 10, exercises: [{ id: 100 }] }] })] };

test('a session in which nothing can be kept says so until it can', async () => {
  // The session has to be in the store before the component renders and before an exercise in it
  // can be updated.
  server.answer(range, session);
  await dispatch(getDay(DAY));
  render(
    <Provider store={getStore()}>
      <NothingKept sessionId={1} />
    </Provider>,
  );
  const log = (reps: number) => act(() => dispatch(updateExerciseAction({ id: 100, param_1_data_1: reps })));

  // The server now refuses the save with a 404 and also lists no sessions for the day.
  server.answer(range, { body: [] });
  server.answer(save, { status: 404, body: { status: 404, message: 'Not found' } });
  await log(6);
  await screen.findByRole('alert');
  await log(7);
  screen.getByRole('alert');

  // Both answers are turned back together, so the next logged value is accepted and the session is
  // on its day again.
  server.answer(range, session);
  server.answer(save, { body: {} });
  await log(8);
  await waitFor(() => expect(screen.queryByRole('alert')).toBeNull());
  expect(getState().training.dateLookup[DAY]).toEqual([1]);
});
