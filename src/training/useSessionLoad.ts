import { useEffect, useState } from 'react';
import { useAppDispatch } from '@/core/hooks';
import type { Failure } from '@/core/server/ask';
import { getProgramWorkout } from './loading';

type LoadedSession = {
  teamId: number;
  programWorkoutId: number;
  /** Whose session it is, when a coach looks at it. */
  athleteId: number | null;
};

/** Loads a session that this device may not have. If it is still missing afterwards, `failure` says why. */
export function useSessionLoad({ teamId, programWorkoutId, athleteId }: LoadedSession) {
  const dispatch = useAppDispatch();
  const [failure, setFailure] = useState<Failure>();
  const [tries, setTries] = useState(1);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each try loads it once more
  useEffect(() => {
    let isWanted = true;
    dispatch(getProgramWorkout(teamId, programWorkoutId, athleteId)).then((error) => {
      // If the server has answered and the session is still missing, it was deleted, or planned anew.
      if (isWanted) setFailure(error ?? { reason: 'gone' });
    });
    return () => {
      isWanted = false;
    };
  }, [dispatch, teamId, programWorkoutId, athleteId, tries]);

  function retry() {
    setFailure(undefined);
    setTries(tries + 1);
  }
  return { failure, retry };
}
