/*
 * Collects a session's blocks, exercises and readiness score, lets getSessionProgress work out the
 * progress from them, and returns its fields flat beside the way to the full summary.
 */
import { useNavigation } from '@react-navigation/native';
import type { CalendarNavigation } from '@/calendar/routes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { setCurrentSession } from '@/core/ui';
import type { TrainingSession } from '@/training/trainingTransform';
import { getSessionProgress } from './sessionProgress';
import { useBlockLookup } from './useBlockLookup';
import { useExerciseLookup } from './useExerciseLookup';

export function useSessionSummaryBar(session: TrainingSession) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<CalendarNavigation>();
  const blocks = useBlockLookup(session.id);
  const exercises = useExerciseLookup(session.id);
  const averageReadinessScore = useAppSelector(
    ({ training }) => training.surveyLookup[session.id]?.averageReadinessScore,
  );

  function showFullSummary() {
    // Dispatched before navigating, so that the store holds the whole session when the screen
    // opens; the route carries only its id.
    dispatch(setCurrentSession(session));
    navigation.navigate('SessionSummaryScreen', { sessionId: session.id });
  }

  return {
    ...getSessionProgress({ session, blocks, exercises, averageReadinessScore }),
    showFullSummary,
  };
}
