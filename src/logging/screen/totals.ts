import { createSelector } from '@reduxjs/toolkit';
import { processSession } from '@/analytics/sessionTotals';
import type { RootState } from '@/app/store';
import { selectOpenSession } from '@/logging/openSession';

/** What was lifted and done so far in the open session, in the user's unit. */
export const selectTotals = createSelector(
  [
    selectOpenSession,
    ({ training }: RootState) => training.blockLookup,
    ({ training }: RootState) => training.exerciseLookup,
    ({ user }: RootState) => user.use_metric === true,
  ],
  processSession,
);
