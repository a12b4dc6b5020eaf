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

/** Loads a session, which this device may lack. Where it is not there then, `failure` says why. */
export function useSessionLoad({ teamId, programWorkoutId, athleteId }: LoadedSession) {
  const dispatch = useAppDispatch();
  const [failure, setFailure] = useState<Failure>();
  const [tries, setTries] = useState(1);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each try loads it once more
  useEffect(() => {
    let isWanted = true;
    dispatch(getProgramWorkout(teamId, programWorkoutId, athleteId)).then((error) => {
      // What is not among what came has been deleted, or planned anew.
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
