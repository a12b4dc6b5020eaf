import { useCallback } from 'react';
import { shallowEqual } from 'react-redux';
import { useAppSelector } from '@/core/hooks';

/** A look-up of the user's flags by their server key (`FEATURES`); one that the server never sent is off. */
export function useFeatureFlag() {
  const flags = useAppSelector((state) => state.features, shallowEqual);
  // Effects depend on the look-up, so it changes with the flags only.
  return useCallback((key: string) => Boolean(flags[key]), [flags]);
}
