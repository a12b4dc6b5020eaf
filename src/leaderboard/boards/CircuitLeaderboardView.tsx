/*
 * Loads in a chain: the filters on offer, then the board for a selection, then the comparison for
 * somebody who is on that board. Each later query is skipped until what it needs is there. A new
 * choice in `BoardScreen` comes back through `setChosen` and runs the last two steps again for the
 * new selection.
 */
import { skipToken } from '@reduxjs/toolkit/query';
import { useState } from 'react';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { useUserId } from '@/core/user/useUserId';
import {
  type BoardSelection,
  useCircuitBoardFiltersQuery,
  useCircuitBoardQuery,
  useCircuitStandingQuery,
} from '@/leaderboard/api';
import { CircuitStanding } from '@/leaderboard/standing/CircuitStandingCard';
import { FiguresMissing } from '@/leaderboard/standing/FiguresMissing';
import { BoardScreen } from './BoardScreen';

/** Everybody's best result of a circuit. */
export function CircuitLeaderboardView({
  route,
}: ScreenProps<{ circuitId: number; filtersUsed?: BoardSelection }>) {
  const { circuitId, filtersUsed } = route.params;
  const userId = useUserId() ?? 0;
  const filterLoad = useCircuitBoardFiltersQuery({ circuitId, userId });
  const { currentData: offered } = filterLoad;
  const [chosen, setChosen] = useState(filtersUsed);
  // A selection from the route or the user goes before the proposed one. With `filtersUsed` given,
  // the board is asked for at once, alongside the filters.
  const selection = chosen ?? offered?.defaultFilters;
  const boardLoad = useCircuitBoardQuery(selection ? { circuitId, selection } : skipToken);
  const { currentData: board } = boardLoad;
  // Without an own row there is nothing to compare, so nothing is requested and no standing is
  // drawn.
  const standingLoad = useCircuitStandingQuery(
    board?.userRow && selection ? { circuitId, userId, selection } : skipToken,
  );
  const { currentData: standing } = standingLoad;

  // Only the filters can hold up the whole screen. The state of the board goes to `BoardScreen` as
  // `load`, and a missing comparison is left to `FiguresMissing`.
  if (!offered || !selection) {
    return filterLoad.error ? (
      <LoadFailed what="Leaderboard" error={filterLoad.error} retry={filterLoad.refetch} />
    ) : (
      <LoadingState />
    );
  }
  return (
    <BoardScreen
      filters={offered.filters}
      selection={selection}
      setSelection={setChosen}
      filterEvent="Altivo-Circuit-Leaderboard-Filter-Changed"
      board={board}
      load={boardLoad}
      standing={
        board?.userRow &&
        (standing ? <CircuitStanding standing={standing} /> : <FiguresMissing {...standingLoad} />)
      }
    />
  );
}
