import type { AppDispatch } from '@/app/store';
import { isGood } from '@/core/client';
import { setFeatures } from '@/core/features';
import { getFeaturesForUserId } from './api';

export const loadFeaturesForUser = (userId: number) => async (dispatch: AppDispatch) => {
  const reply = await getFeaturesForUserId(userId);
  if (isGood(reply) && reply.features) dispatch(setFeatures(reply.features));
};
