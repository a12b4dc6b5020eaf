/*
 * Shows the board of a lift, either as a screen of its own or inside another one. The filters
 * request brings the filters, the ways to sort and the defaults for both; only then can the board
 * be asked for. Filters and sort are chosen apart and merged for the request. The sort also
 * decides whether scaled results are shown, and the own row decides whether a standing is drawn
 * above or beside the board by `BoardScreen`.
 */
import { skipToken } from '@reduxjs/toolkit/query';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useUserId } from '@/core/user/useUserId';
import { type BoardSelection, useLiftBoardFiltersQuery, useLiftBoardQuery } from '@/leaderboard/api';
import { LiftStanding } from '@/leaderboard/standing/LiftStanding';
import { TouchArea } from '@/platform/touch/TouchArea';
import { BoardScreen } from './BoardScreen';

type LiftBoardProps = {
  exerciseId: number;
  /** The people to compare with at first; without it the server proposes some. */
  filtersUsed?: BoardSelection;
  /**
   * Sent with the filters request, 1 if left out. The board request gets only the exercise and the
   * merged selection.
   */
  reps?: number;
  /**
   * Only a component that renders `LiftBoard` directly can set this; the type of the route
   * parameters omits it.
   */
  isEmbedded?: boolean;
};

export function LiftLeaderboardView({ route }: ScreenProps<Omit<LiftBoardProps, 'isEmbedded'>>) {
  return <LiftBoard {...route.params} />;
}

/** Everybody's best of a lift at a count of repetitions. */
export function LiftBoard({ exerciseId, filtersUsed, reps = 1, isEmbedded }: LiftBoardProps) {
  const userId = useUserId() ?? 0;
  const filterLoad = useLiftBoardFiltersQuery({ exerciseId, userId, reps });
  const { currentData: offered } = filterLoad;
  // `filtersUsed` counts at the first render only; a later change of the prop does not replace
  // what is chosen.
  const [chosen, setChosen] = useState(filtersUsed);
  // Kept apart from the filters, so that a new filter leaves the sort as it is, and the other way
  // round.
  const [chosenSort, setChosenSort] = useState<BoardSelection>();
  const selection = chosen ?? offered?.defaultFilters;
  const sort = chosenSort ?? offered?.defaultSort;
  // The sort is spread last and wins if both hold the same key. Filters { a: '1' } and sort { b:
  // '2' } are sent as { a: '1', b: '2' }.
  const boardLoad = useLiftBoardQuery(
    selection && sort ? { exerciseId, selection: { ...selection, ...sort } } : skipToken,
  );
  const { currentData: board } = boardLoad;

  // The sort is needed as well as the filters: the code below reads `sort[key]` without a check.
  if (!offered || !selection || !sort) {
    return filterLoad.error ? (
      <LoadFailed what="Leaderboard" error={filterLoad.error} retry={filterLoad.refetch} />
    ) : (
      <LoadingState />
    );
  }

  const { key, options } = offered.sort;
  // The first option counts as the plain one, and every other shows scaled results. With options {
  // x: 'One', y: 'Two' }, a sort of 'x' is plain and 'y' is not. The order of the keys therefore
  // matters; JavaScript puts keys that look like whole numbers first, in ascending order.
  const isPlain = sort[key] === Object.keys(options)[0];
  function sortBy(option: string) {
    // The server names the field to sort by, so the key is computed. The new object replaces the
    // former sort and makes the board query run with other arguments.
    setChosenSort({ [key]: option });
    EventTrackingService.track(SEGMENT_EVENTS['Altivo-Lift-Leaderboard-Sort-Changed'].key, {
      sortKey: key,
      selectedSort: { [key]: option },
    });
  }

  // Undefined while the board loads or if the person is not on it; then there is no standing. The
  // standing compares at the repetitions of this row, not at the `reps` that came in, and takes
  // its value as a number.
  const own = board?.userRow;
  return (
    <BoardScreen
      filters={offered.filters}
      selection={selection}
      setSelection={setChosen}
      filterEvent="Altivo-Lift-Leaderboard-Filter-Changed"
      board={board}
      load={boardLoad}
      showsScaled={!isPlain}
      isEmbedded={isEmbedded}
      standing={
        own?.reps && (
          <LiftStanding
            exerciseId={exerciseId}
            userId={userId}
            selection={selection}
            reps={own.reps}
            weight={Number(own.value)}
          />
        )
      }
    >
      <View role="radiogroup" aria-label="Sort by" style={styles.sorts}>
        {Object.entries(options).map(([option, label]) => {
          // Compared with the sort in force, so the proposed option is checked before anybody has
          // tapped one.
          const isSelected = sort[key] === option;
          return (
            <TouchArea
              key={option}
              role="radio"
              aria-label={label}
              aria-checked={isSelected}
              onPress={() => sortBy(option)}
              style={styles.sort}
            >
              <Paragraph maxFontSizeMultiplier={1.5} style={[styles.label, isSelected && styles.selected]}>
                {label}
              </Paragraph>
            </TouchArea>
          );
        })}
      </View>
    </BoardScreen>
  );
}

const styles = StyleSheet.create({
  sorts: { flexDirection: 'row', justifyContent: 'flex-end', paddingHorizontal: 8 },
  sort: { paddingHorizontal: 12, paddingVertical: 8 },
  label: { fontSize: 14, color: COLORS.FOREGROUND },
  selected: { fontFamily: FontStyles.boldFont, color: COLORS.BLUE },
});
