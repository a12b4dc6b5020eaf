/*
 * Shows an exercise in tabs: its history, its instruction and, where allowed, a board to compare
 * lifts on. Details and history are requested together, but only the details hold the screen back;
 * the history goes to its tab as a whole answer. A tap on a record in the first tab runs
 * navigateToRevevOv, which stores the reps and moves to the board.
 */
import { useEffect, useState } from 'react';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { TabListView } from '@/common/kit/screens/TabListView';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { useAppSelector } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useExerciseDetailQuery, useExerciseHistoryQuery } from '@/history/api';
import { useHeaderTitle } from '@/history/useHeaderTitle';
import type { ViewedUser } from '@/history/viewedUser';
import { LiftBoard } from '@/leaderboard/boards/LiftLeaderboardView';
import { useDismissKeyboard } from '@/logging/keypad/useDismissKeyboard';
import { selectViewedAthleteId } from '@/training/coachContext';
import { ExerciseHistoryWithStats } from './ExerciseHistoryWithStats';
import { Instruction } from './Instruction';

/**
 * The board must stay last: without comparison the list is cut before it, and the indexes of the
 * other tabs must not shift.
 */
const TABS = [
  { key: 'history_with_stats', title: 'History', feature: 'HistoryTab' },
  { key: 'instruction', title: 'Instruction', feature: 'InstructionTab' },
  { key: 'revevov', title: 'RevevOv', feature: 'RevevOvTab' },
] as const;

/**
 * The board's index in TABS, used both to open it and to cut it off.
 */
const COMPARISON = 2;

type ExerciseHistoryTabViewProps = { exerciseId: number; user: ViewedUser };

export function ExerciseHistoryTabView({ exerciseId, user }: ExerciseHistoryTabViewProps) {
  const { currentData: exercise, error, refetch } = useExerciseDetailQuery({ userId: user.id, exerciseId });
  // Asked for here, not by the first tab, which shows it: so both answers are on their way at once.
  const history = useExerciseHistoryQuery({ userId: user.id, exerciseId });
  useHeaderTitle(exercise?.title);
  const dismissKeyboard = useDismissKeyboard();
  const [tab, setTab] = useState(0);
  // Each tap on a record opens the comparison anew, at its reps: in the last one the person may have chosen others.
  const [comparison, setComparison] = useState({ reps: 1, taps: 0 });
  const hasComparison = useFeatureFlag()(FEATURES.EXERCISE_HISTORY_REVEVOV_V2);
  const isOfAthlete = useAppSelector(selectViewedAthleteId) !== undefined;
  // The board is withheld while an athlete is being viewed, even if the feature is on.
  const canCompare = hasComparison && !isOfAthlete;
  // Runs for the first tab too, and again when the exercise changes. It stands before the early
  // return, so a view is tracked even if the details are still loading.
  useEffect(() => {
    const { feature } = TABS[tab];
    const event = { feature, location: 'Exercise History', details: exerciseId };
    EventTrackingService.track(SEGMENT_EVENTS.FeatureViewed.key, event);
  }, [tab, exerciseId]);

  if (!exercise) {
    return error ? (
      <LoadFailed what="History" error={error} retry={refetch} />
    ) : (
      <LoadingState customText="history" />
    );
  }

  function navigateToRevevOv(reps: number) {
    // With 5 reps tapped twice, reps stays 5 but taps goes from 1 to 2, so the state still
    // differs.
    setComparison(({ taps }) => ({ reps, taps: taps + 1 }));
    setTab(COMPARISON);
  }

  function renderScene(key: (typeof TABS)[number]['key']) {
    // The check above does not narrow the type inside a function declaration, so it is repeated
    // here.
    if (!exercise) return null;
    switch (key) {
      case 'history_with_stats':
        return (
          <ExerciseHistoryWithStats
            exercise={exercise}
            user={user}
            answer={history}
            navigateToRevevOv={canCompare ? navigateToRevevOv : undefined}
          />
        );
      case 'instruction':
        return <Instruction exercises={[exercise]} />;
      case 'revevov':
        // A new key makes React discard the old board with its state and mount another. Changing
        // tabs by hand leaves the key as it is.
        return <LiftBoard key={comparison.taps} exerciseId={exerciseId} reps={comparison.reps} isEmbedded />;
    }
  }
  return (
    <TabListView
      routes={canCompare ? TABS : TABS.slice(0, COMPARISON)}
      navigationIndex={tab}
      onIndexChange={(index) => {
        dismissKeyboard();
        setTab(index);
      }}
      renderScene={({ route }) => renderScene(route.key)}
    />
  );
}
