import { skipToken } from '@reduxjs/toolkit/query';
import { useEffect } from 'react';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { ACTIONS } from '@/core/user/user';
import { useAthleteSummaryQuery } from './api';
import type { AthleteSummaryStats } from './athleteSummaryStats';

/** What the user has logged in all; undefined until it is known. */
export function useAthleteSummary(): AthleteSummaryStats | undefined {
  const dispatch = useAppDispatch();
  const { id: userId, use_metric } = useCurrentUser();
  const useMetric = use_metric === true;
  const kept = useAppSelector((state) => state.athleteSummaryStats);
  const { currentData } = useAthleteSummaryQuery(userId ? { userId, useMetric } : skipToken);
  useEffect(() => {
    if (!currentData) return;
    dispatch({ type: ACTIONS.LOAD_ATHLETE_SUMMARY_STATS, stats: { ...currentData, useMetric } });
  }, [currentData, useMetric, dispatch]);
  // The stored summary only stands in if its volume is in the account's present unit.
  return currentData ?? (kept.useMetric === useMetric ? kept : undefined);
}
