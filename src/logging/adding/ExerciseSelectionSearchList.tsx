import { useEffect, useEffectEvent, useState } from 'react';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { useBusy } from '@/common/useBusy';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import type { ExerciseListItem } from '@/library/api';
import {
  BaseExerciseSelectionSearchList,
  type SelectedItem,
} from '@/library/lists/BaseExerciseSelectionSearchList';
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
  const blockCount = useAppSelector(
    ({ training }) => find(training.sessionLookup, sessionId)?.blocks.length ?? 0,
  );
  const [selected, setSelected] = useState<SelectedItem[]>([]);
  const { isBusy, run } = useBusy();
  useTimeSpent(sessionId, selected.length);

  function selectExercise({ id, isCircuit }: ExerciseListItem, searchTerms = '', discoveryMethod?: string) {
    const others = selected.filter((item) => item.id !== id);
    setSelected(others.length < selected.length ? others : [...selected, { id, isCircuit }]);
    EventTrackingService.track('ExerciseList-SearchList-Selected', {
      searchTerms,
      exerciseId: id,
      discoveryMethod: searchTerms ? 'Search' : discoveryMethod,
    });
  }

  const add = (isSuperset: boolean) =>
    run(async () => {
      const failure = await dispatch(
        addExercises(sessionId, selected, { isSuperset, turnsPage: navigateToLoggingView }),
      );
      if (failure) dispatch(reportFailure('Exercises Not Added', failure));
      else if (navigation.isFocused()) navigation.goBack();
    });

  return (
    <BaseExerciseSelectionSearchList
      selectedExercises={selected}
      selectExercise={selectExercise}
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
  const [openedAt] = useState(Date.now);
  const track = useEffectEvent(() => {
    const totalDuration = Date.now() - openedAt;
    EventTrackingService.track('ExerciseList-SearchList-AverageTimeSpent', {
      numberOfSelectedExercises,
      averageDurationPerExercise: totalDuration / (numberOfSelectedExercises || 1),
      totalDuration,
      sessionId,
    });
  });
  useEffect(() => () => track(), []);
}
