import type { removeAddedExerciseFromSession } from '@/calendar/api';
import { useBusy } from '@/common/useBusy';
import { isGood } from '@/core/client';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { reloadSession } from './reloadSession';

/** Takes something out of a session on the server, and shows what is left. */
export function useRemoval(sessionId: number) {
  const dispatch = useAppDispatch();
  const { isBusy, run } = useBusy();

  const remove = (call: () => ReturnType<typeof removeAddedExerciseFromSession>) =>
    run(async () => {
      const reply = await call().catch(() => undefined);
      if (!isGood(reply)) dispatch(reportFailure('Not Deleted'));
      await dispatch(reloadSession(sessionId));
    });

  return { isRemoving: isBusy, remove };
}
