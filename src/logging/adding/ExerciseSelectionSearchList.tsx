/*
 * Lets a person choose exercises and adds them to an existing session, separately or as a
 * superset. The selection lives in `useSelectedItems` and is spread into the base list, whose two
 * add actions both end in `add`. That dispatches the change, then reports a failure or goes back.
 * Independently of the outcome, `useTimeSpent` sends a usage event when the screen unmounts.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { useBusy } from '@/common/useBusy';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { BaseExerciseSelectionSearchList } from '@/library/lists/BaseExerciseSelectionSearchList';
import { useSelectedItems } from '@/library/lists/useSelectedItems';
import { find } from '@/training/lookup';
import { isOnOwnCalendar } from '@/training/saving';
import { addExercises } from './changeExercises';

/** Opened from the calendar and from logging. */
type Props = ScreenProps<{
  sessionId: number;
  /** Shows the new block in the logging screen behind it. */
  navigateToLoggingView: boolean;
  /** 1 for the circuits. */
  defaultNavigationIndex?: number;
}>;

/** Adds exercises, and on the own calendar circuits, to a session that is planned already. */
export function ExerciseSelectionSearchList({ route, navigation }: Props) {
  const { sessionId, navigateToLoggingView, defaultNavigationIndex } = route.params;
  const dispatch = useAppDispatch();
  const isOwn = useAppSelector(({ training, user }) =>
    isOnOwnCalendar(find(training.sessionLookup, sessionId), user),
  );
  // Falls back to 0 when the session is not in the lookup.
  const blockCount = useAppSelector(
    ({ training }) => find(training.sessionLookup, sessionId)?.blocks.length ?? 0,
  );
  const selection = useSelectedItems();
  const { selectedExercises } = selection;
  const { isBusy, run } = useBusy();
  useTimeSpent(sessionId, selectedExercises.length);

  const add = (isSuperset: boolean) =>
    run(async () => {
      const failure = await dispatch(
        addExercises(sessionId, selectedExercises, { isSuperset, turnsPage: navigateToLoggingView }),
      );
      // After a failure the screen stays open with its selection, so the person can try again.
      // Going back requires focus: if the person left while the request ran, `goBack` could close
      // a different screen.
      if (failure) dispatch(reportFailure('Exercises Not Added', failure));
      else if (navigation.isFocused()) navigation.goBack();
    });

  return (
    <BaseExerciseSelectionSearchList
      {...selection}
      addExercises={() => add(false)}
      addSuperset={() => add(true)}
      isAdding={isBusy}
      blockCount={blockCount}
      showCircuits={isOwn}
      defaultNavigationIndex={defaultNavigationIndex}
      isCoach={false}
    />
  );
}

/** Tells, when the list is left, how long the choice took. */
function useTimeSpent(sessionId: number, numberOfSelectedExercises: number) {
  // `Date.now` is passed, not called, so React runs it once for the first render and the opening
  // time stays fixed.
  const [openedAt] = useState(Date.now);
  // An effect event reads the latest props when called. A plain closure in the effect below would
  // keep the selection count of the first render.
  const track = useEffectEvent(() => {
    // In milliseconds. After 60000 with 3 exercises selected the average is 20000; with none
    // selected the divisor becomes 1, which gives 60000 instead of a division by zero.
    const totalDuration = Date.now() - openedAt;
    EventTrackingService.track('ExerciseList-SearchList-AverageTimeSpent', {
      numberOfSelectedExercises,
      averageDurationPerExercise: totalDuration / (numberOfSelectedExercises || 1),
      totalDuration,
      sessionId,
    });
  });
  // Does nothing on mount; the returned cleanup sends the event, and the empty dependency list
  // keeps it from running at each change of the selection.
  useEffect(() => () => track(), []);
}
