import type { AppDispatch } from '@/app/store';
import { saveAll } from '@/training/saving';

/**
 * Sends what is unsaved, and then runs the load that waits for it; without a server answers why not. It goes before every
 * load of days that may hold what the server has not heard yet.
 */
export const synchronizeTraining = (load: () => unknown) => async (dispatch: AppDispatch) => {
  const failure = await dispatch(saveAll);
  if (!failure) await load();
  return failure;
};
