/*
 * Checks that the hook gets a working max anew when a reloaded session brings a changed load that
 * follows it, and that an unchanged session causes no request. The session lives in the app store
 * and the max in the store of server data, so the hook is rendered inside both providers.
 */
import { renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { reloadSession } from '@/calendar/session/reloadSession';
import { PARAM_TYPE_WEIGHT_PERCENT } from '@/common/parameterTypes';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { sessionPayload } from '@/training/testing';
import { useWorkingMax } from './useWorkingMax';

const SQUAT = 31;
const server = fakeServer();
const { dispatch } = getStore();

/**
 * Builds a session with one load that follows the max; null is that load while there is no max to
 * work it out of.
 */
const answerWithLoad = (load: number | null) =>
  server.answer('GET 3.0/athlete/savedWorkout/1', {
    body: [
      sessionPayload({
        id: 1,
        blocks: [
          {
            id: 10,
            exercises: [
              {
                id: 100,
                param_2_type: PARAM_TYPE_WEIGHT_PERCENT,
                param_2_data_1: load,
                followsMax: ['param_2_data_1'],
              },
            ],
          },
        ],
      }),
    ],
  });

test('a working max that somebody entered elsewhere shows with the loads that follow from it', async () => {
  const max = `GET v5/users/12/workingMaxes/${SQUAT}`;
  // The first request finds no max, which comes as 0, and the second finds 200.
  server.answer(max, { body: { value: 0, isMetric: false } }, { body: { value: 200, isMetric: false } });
  answerWithLoad(null);
  await dispatch(reloadSession(1));
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={getStore()}>
      <Provider store={serverDataStore} context={ServerDataContext}>
        {children}
      </Provider>
    </Provider>
  );
  const { result } = renderHook(() => useWorkingMax(12, SQUAT), { wrapper });
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  // The load is null as before, so the max must not be asked for a second time.
  await dispatch(reloadSession(1));
  expect(server.callsOf(max)).toHaveLength(1);

  // The load goes from null to 160, and this change is what leads to the second request.
  answerWithLoad(160);
  await dispatch(reloadSession(1));
  await waitFor(() => expect(result.current.workingMax).toBe(200));
});
