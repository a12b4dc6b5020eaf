/*
 * Checks that a component which mounts over a kept answer does not report it again, yet does
 * report the next one that arrives. Each mount runs the query and the hook together against a fake
 * server, and the reported records gather in one array that outlives the mounts.
 */
import { renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { outdate, ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { useCircuitStatsQuery } from './api';
import { useAnswer } from './useAnswer';

jest.mock('@/core/logger');

const server = fakeServer();
const heard: (number | undefined)[] = [];

const open = () =>
  renderHook(
    () => {
      const answer = useCircuitStatsQuery({ userId: 1, circuitId: 5, date: '2026-03-01', type: 3 });
      useAnswer(answer, ({ personalRecord }) => heard.push(personalRecord?.rawValue));
      return answer;
    },
    {
      wrapper: ({ children }) => (
        <Provider store={serverDataStore} context={ServerDataContext}>
          {children}
        </Provider>
      ),
    },
  );

test('what was answered earlier is no news to a screen that opens without a signal', async () => {
  const best = (rawValue: number) => ({ body: { personalRecord: { rawValue } } });
  server.answer('GET v5/circuits/5/stats', best(10), { isLost: true }, best(12));
  const first = open();
  await waitFor(() => expect(heard).toEqual([10]));
  first.unmount();

  // The second request is lost, so 10 stays in currentData beside the error and is not reported
  // again. Outdating circuit 5 then leads to a third request, whose 12 comes with a new time
  // stamp.
  const { result } = open();
  await waitFor(() => expect(result.current.isError).toBe(true));
  expect(result.current.currentData?.personalRecord?.rawValue).toBe(10);
  expect(heard).toEqual([10]);
  outdate({ type: 'Logged', id: 5 });
  await waitFor(() => expect(heard).toEqual([10, 12]));
});
