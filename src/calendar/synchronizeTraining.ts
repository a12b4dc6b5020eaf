import type { AppDispatch, RootState } from '@/app/store';
import { saveAll } from '@/training/saving';
import { getUnsavedItems, type UnsavedItems } from '@/training/unsavedItems';

/** Sends what is unsaved, and then runs the load that waits for it; without a server answers why not. */
export const synchronizeTraining =
  (items: UnsavedItems, onDone: () => unknown) => async (dispatch: AppDispatch) => {
    const failure = await dispatch(saveAll(items));
    if (!failure) await onDone();
    return failure;
  };

/** Goes before every load of days that may hold what the server has not heard yet. */
export const checkForUnsavedDataAndRefresh =
  (load: () => unknown) => (dispatch: AppDispatch, getState: () => RootState) =>
    dispatch(synchronizeTraining(getUnsavedItems(getState().training), load));
