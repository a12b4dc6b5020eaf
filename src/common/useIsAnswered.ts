import { useEffect, useState } from 'react';

/**
 * Whether the query that a screen makes when it opens has been answered, or has failed. `isFetching` alone does not tell: a
 * query begins after the screen was drawn for the first time, and until then its last answer seems to be the new one.
 */
export function useIsAnswered({ isFetching }: { isFetching: boolean }) {
  const [isAsked, setIsAsked] = useState(false);
  const [isAnswered, setIsAnswered] = useState(false);
  useEffect(() => setIsAsked(true), []);
  if (isAsked && !isFetching && !isAnswered) setIsAnswered(true);
  return isAnswered;
}
