import { useSyncExternalStore } from 'react';
import { getRequestState, getRequestStore, type RequestState } from '@/core/server/requestStore';

/** A value of the request store, which no provider hands down. */
export const useRequestState = <Value>(select: (state: RequestState) => Value) =>
  useSyncExternalStore(getRequestStore().subscribe, () => select(getRequestState()));
