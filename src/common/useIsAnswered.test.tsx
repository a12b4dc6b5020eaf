/*
 * Opens the same screen three times on one shared store and checks the first data that it accepts
 * each time. The store keeps the last answer between openings, so the hook must hold that back
 * until the new request has ended.
 */
import { renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { useLiftPersonalRecordsQuery } from '@/analytics/api';
import { fakeServer } from '@/app/fakeServer';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { useIsAnswered } from './useIsAnswered';

jest.mock('@/core/logger');

test('a screen that opens again waits for the new answer, or for a failure', async () => {
  const server = fakeServer();
  server.answer(
    'GET v5/savedWorkouts/4/liftPersonalRecords',
    { body: ['old'] },
    { body: ['new'] },
    { isLost: true },
  );
  const open = async () => {
    const answers: unknown[] = [];
    const { unmount } = renderHook(
      () => {
        const query = useLiftPersonalRecordsQuery(4);
        // Only accepted data is recorded; a cached answer let through too early would come first
        // in the list.
        if (useIsAnswered(query)) answers.push(query.data);
      },
      {
        wrapper: ({ children }) => (
          <Provider store={serverDataStore} context={ServerDataContext}>
            {children}
          </Provider>
        ),
      },
    );
    await waitFor(() => expect(answers).not.toEqual([]));
    unmount();
    return answers[0];
  };
  expect(await open()).toEqual(['old']);
  expect(await open()).toEqual(['new']);
  // The third request is lost, which also ends the wait, and the data of the second is still
  // there.
  expect(await open()).toEqual(['new']);
});
