import { useNavigation } from '@react-navigation/native';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useUserId } from '@/core/user/useUserId';
import type { HistoryScreen } from '@/history/routes';

/** Opens what a person has done of an exercise before: the user, or an athlete whom the user looks at. */
export function useGoToExerciseHistory(exerciseId: number, athleteId?: number) {
  const open = useOpenHistory(exerciseId, athleteId, true);
  const userId = useUserId();
  return () => {
    EventTrackingService.track(SEGMENT_EVENTS.ExerciseHistoryViewed.key, { exerciseId, userId });
    open();
  };
}

export function useGoToCircuitHistory(circuitId: number, athleteId?: number) {
  const open = useOpenHistory(circuitId, athleteId, false);
  const userId = useUserId();
  return () => {
    EventTrackingService.track(SEGMENT_EVENTS.CircuitHistoryViewed.key, { circuitId, userId });
    open();
  };
}

function useOpenHistory(exerciseId: number, athleteId: number | undefined, isExercise: boolean) {
  const navigation = useNavigation();
  return () => {
    // A new object each time: the navigator takes each only once.
    const screen: HistoryScreen = {
      screen: 'HistoryView',
      params: { exerciseId, isExercise, useAthleteContext: athleteId !== undefined },
    };
    navigation.navigate('HistoryNavModal', screen);
  };
}
