import { useEffect, useEffectEvent } from 'react';

type Answered<Reply> = { currentData?: Reply; isSuccess: boolean; isFetching: boolean };

/** Hands on what the server has just answered to a query, not what was kept of an earlier answer. */
export function useAnswer<Reply>(
  { currentData, isSuccess, isFetching }: Answered<Reply>,
  keep: (reply: Reply) => void,
) {
  const handOn = useEffectEvent(keep);
  useEffect(() => {
    if (currentData && isSuccess && !isFetching) handOn(currentData);
  }, [currentData, isSuccess, isFetching]);
}
