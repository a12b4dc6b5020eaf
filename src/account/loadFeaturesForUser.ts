/*
 * A thunk that fetches the features of one user and hands them to the store.
 */
import type { AppDispatch } from '@/app/store';
import { setFeatures } from '@/core/features';
import { getFeaturesForUserId } from './api';

export const loadFeaturesForUser = (userId: number) => async (dispatch: AppDispatch) => {
  const { data } = await getFeaturesForUserId(userId);
  // An answer without features leaves those in the store as they are.
  if (data?.features) dispatch(setFeatures(data.features));
};
