import { useEffect, useEffectEvent, useState } from 'react';

type Answered<Reply> = { currentData?: Reply; fulfilledTimeStamp?: number };

/** Hands on what the server answers to a query from now on, not what was kept of an earlier answer. */
export function useAnswer<Reply>(
  { currentData, fulfilledTimeStamp }: Answered<Reply>,
  keep: (reply: Reply) => void,
) {
  const [earlier] = useState(fulfilledTimeStamp);
  const handOn = useEffectEvent(keep);
  useEffect(() => {
    if (currentData && fulfilledTimeStamp !== earlier) handOn(currentData);
  }, [currentData, fulfilledTimeStamp, earlier]);
}
