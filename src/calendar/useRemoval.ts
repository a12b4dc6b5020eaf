/*
 * Runs a removal that the caller supplies, with a flag that stays up until the session is loaded
 * again.
 */
import { useState } from 'react';
import { isGood } from '@/core/client';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import type { removeAddedExerciseFromSession } from './api';
import { reloadSession } from './reloadSession';

/** Takes something out of a session on the server, and shows what is left. */
export function useRemoval(sessionId: number) {
  const dispatch = useAppDispatch();
  const [isRemoving, setIsRemoving] = useState(false);

  async function remove(call: () => ReturnType<typeof removeAddedExerciseFromSession>) {
    setIsRemoving(true);
    try {
      const reply = await call().catch(() => undefined);
      if (!isGood(reply)) dispatch(reportFailure('Not Deleted'));
      // Also after a failure, so that the screen follows the server either way.
      await dispatch(reloadSession(sessionId));
    } finally {
      // In finally, so that a reload that throws does not leave the flag up.
      setIsRemoving(false);
    }
  }

  return { isRemoving, remove };
}
