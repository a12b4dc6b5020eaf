/*
 * Checks that the user state is empty once the app is ready.
 */
import { getState } from '@/app/store';
import { AppReady } from './AppReady';

test('starts', async () => {
  await AppReady.getInstance().ready();
  expect(getState().user).toEqual({});
});
