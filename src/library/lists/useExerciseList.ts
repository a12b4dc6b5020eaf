import { useAppSelector } from '@/core/hooks';
import { libraryData } from '@/library/api';
import { selectIsOwnCalendar, selectViewedAthleteId } from '@/training/coachContext';

const FRESH_SECONDS = 60;

type Selection = {
  exercisesOnly?: boolean;
  completedOnly?: boolean;
  /** Always the user's own library, also while a coach has an athlete's calendar in view. */
  isOwn?: boolean;
};

/**
 * Exercises and circuits, by title. For the athlete whose calendar a coach has in view, or for the person; with
 * `completedOnly` those that the person has logged.
 */
export function useExerciseList({
  exercisesOnly = false,
  completedOnly = false,
  isOwn = false,
}: Selection = {}) {
  const teamId = useAppSelector(({ user }) => user.personalTeam?.id);
  const userId = useAppSelector((state) => (!isOwn && selectViewedAthleteId(state)) || state.user.id);
  const { currentData, error, refetch } = libraryData.useExerciseListQuery(
    { teamId, userId, exercisesOnly, completedOnly },
    // Thousands of exercises are a long answer on a gym's network: a window that opens over a list uses what the list has
    // loaded.
    { refetchOnMountOrArgChange: FRESH_SECONDS },
  );
  return {
    exerciseList: currentData ?? NOTHING,
    isLoading: !currentData && !error,
    /** Why there is nothing to show. */
    error: currentData ? undefined : error,
    retry: refetch,
  };
}

/** What the person used lately. None while a coach looks at somebody else's calendar. */
export function useRecentExercises() {
  const { currentData } = libraryData.useRecentExercisesQuery(undefined, { skip: !useIsOwnCalendar() });
  return currentData ?? NOTHING;
}

export function useRecentCircuits(enabled = true) {
  const isOwnCalendar = useIsOwnCalendar();
  const { currentData } = libraryData.useRecentCircuitsQuery(undefined, { skip: !enabled || !isOwnCalendar });
  return currentData ?? NOTHING;
}

const useIsOwnCalendar = () => useAppSelector(selectIsOwnCalendar);

const NOTHING: never[] = [];
