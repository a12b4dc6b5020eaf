/*
 * Runs the nutrition hook against a fake server and a made-up health store. The long test goes
 * through one story in order: unknown connection, permission, a partly failed reading, a complete
 * one that is reported, and finally a second user on the same device. The steps build on each
 * other, since store and device storage keep their state between them. The short tests cover the
 * two helper functions.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ACTIONS as FEATURE_ACTIONS, FEATURES } from '@/core/features';
import { ACTIONS as USER_ACTIONS } from '@/core/user/user';
import type { Nutrient } from '@/platform/services/HealthStore';
import { ACTIONS } from '@/training/training';
import { accumulateNutritionValues, createDateRange, useNutritionCard } from './useNutritionCard';

const DAY = '2024-03-05';

const server = fakeServer();
const { dispatch } = getStore();
const wrapper = ({ children }: { children: ReactNode }) => <Provider store={getStore()}>{children}</Provider>;
const signIn = (id: number) => dispatch({ type: USER_ACTIONS.INITIALIZED, value: { id } });

jest.spyOn(console, 'warn').mockImplementation(() => {});

test('what was eaten is read for the user who has connected the device, and reported when it is complete', async () => {
  dispatch({
    type: FEATURE_ACTIONS.FEATURES_SET,
    features: { [FEATURES.MOBILE_PERSIST_USER_NUTRITION_V1]: true },
  });
  // Switched on halfway, so the same health store first fails for one nutrient and later succeeds.
  let isFatReadable = false;
  const eaten: Record<Nutrient, number> = { energy: 2100.4, protein: 120, carbohydrates: 0, fat: 70 };
  const store = {
    requestAuthorization: async () => true,
    readSamples: jest.fn(async (nutrient: Nutrient) => {
      if (nutrient === 'fat' && !isFatReadable) throw new Error('Locked');
      return [{ value: eaten[nutrient] }];
    }),
  };
  // Picks the bodies of the nutrition requests out of all calls the server has received.
  const reports = () =>
    server.calls.filter(({ call }) => call.endsWith('/nutrition')).map(({ body }) => JSON.parse(body ?? ''));

  signIn(1);
  const { result, unmount } = renderHook(() => useNutritionCard(DAY, store), { wrapper });
  await waitFor(() => expect(result.current.hasNutritionDeviceConnected).toBe(false));
  // Without a stored connection the health store must not be touched.
  expect(store.readSamples).not.toHaveBeenCalled();

  // Granting access stores user 1 as the connected one and starts the first reading.
  await act(() => result.current.requestAuthorization());
  // Energy is rounded from 2100.4 to 2100. The failed fat stays at 0 and does not hold up the
  // others or the end of loading.
  await waitFor(() =>
    expect(result.current).toMatchObject({ energy: 2100, protein: 120, fat: 0, isLoading: false }),
  );
  // With fat missing, the day must not reach the server as if it were complete.
  expect(reports()).toEqual([]);

  isFatReadable = true;
  // The loaded calendar is what makes the hook read again; no sessions are needed for that.
  act(() => {
    dispatch({
      type: ACTIONS.SESSIONS_LOADED,
      sessionsById: {},
      sessionsByDate: {},
      blocks: {},
      exercises: {},
    });
  });
  // Zero carbohydrates are a valid result of a complete reading and are sent along; energy goes
  // out under the name calories.
  const report = { date: DAY, protein: 120, totalFat: 70, carbohydrates: 0, calories: 2100 };
  await waitFor(() => expect(reports()).toEqual([report]));

  // The storage still holds the id of user 1 here, which must not count as a connection for user
  // 2.
  unmount();
  signIn(2);
  const next = renderHook(() => useNutritionCard(DAY, store), { wrapper });
  await waitFor(() => expect(next.result.current.hasNutritionDeviceConnected).toBe(false));
  expect(next.result.current.energy).toBe(0);
});

// The last case has a sample without a value, which adds 0 and does not turn the sum into NaN.
test.each([
  [[], 0],
  [[{ value: 0.2 }, { value: 0.3 }], 1],
  [[{ value: 0.4 }, {}], 0],
])('the samples %j make %s', (samples, sum) => expect(accumulateNutritionValues(samples)).toBe(sum));

test('a day lasts from its first to its last moment where the device is', () => {
  // The expected dates carry no zone suffix, so they are read as local time, like those of the
  // function.
  const { startDate, endDate } = createDateRange('2024-03-05');
  expect(startDate).toEqual(new Date('2024-03-05T00:00:00.000'));
  expect(endDate).toEqual(new Date('2024-03-05T23:59:59.999'));
});
