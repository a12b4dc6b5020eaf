import type { AppDispatch, RootState } from '@/app/store';
import { saveAll } from '@/training/saving';
import { getUnsavedItems, type UnsavedItems } from '@/training/unsavedItems';

/** Sends what is unsaved, and then runs the load that waits for it. Without a connection both fail. */
export const synchronizeTraining =
  (items: UnsavedItems, onDone: () => unknown) => async (dispatch: AppDispatch) => {
    await dispatch(saveAll(items));
    await onDone();
  };

/** Goes before every load of days that may hold what the server has not heard yet. */
export const checkForUnsavedDataAndRefresh =
  (load: () => unknown) => (dispatch: AppDispatch, getState: () => RootState) =>
    dispatch(synchronizeTraining(getUnsavedItems(getState().training), load));
