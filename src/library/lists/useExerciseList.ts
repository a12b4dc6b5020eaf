import { useAppSelector } from '@/core/hooks';
import { libraryData } from '@/library/api';
import { selectIsOwnCalendar, selectViewedAthleteId } from '@/training/coachContext';

const FRESH_SECONDS = 60;

type Selection = {
  exercisesOnly?: boolean;
  completedOnly?: boolean;
  /** Whosever calendar is in view: for what is made of the person's own library. */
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
    // Thousands are a long answer for a gym's network: windows that open over a list go by what it has.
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
