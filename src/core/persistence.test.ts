import { AppReady } from './AppReady';
import { getState } from '@/app/store';
test('starts', async () => {
  await AppReady.getInstance().ready();
  expect(getState().user).toEqual({});
});
