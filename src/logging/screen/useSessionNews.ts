import { useEffect } from 'react';
import { reloadSession } from '@/calendar/session/reloadSession';
import { useAppDispatch } from '@/core/hooks';
import { getRequestState } from '@/core/server/requestStore';
import { currentAppState } from '@/platform/device/appState';
import { useSession } from '@/training/useSession';

const ASK_EVERY_MS = 20_000;

/** While a session is logged, shows what a coach or another device logs in it meanwhile. */
export function useSessionNews(sessionId: number) {
  const dispatch = useAppDispatch();
  const session = useSession(sessionId);
  // A session that was just made on this device has no id of the server yet, and nobody else can log in it.
  const id = session?.isLocalToDevice ? undefined : session?.id;
  useEffect(() => {
    if (id === undefined) return;
    let isAsking = false;
    const asking = setInterval(async () => {
      if (isAsking || !getRequestState().connectivity || currentAppState() !== 'active') return;
      isAsking = true;
      await dispatch(reloadSession(id, { isAskedFor: false }));
      isAsking = false;
    }, ASK_EVERY_MS);
    return () => clearInterval(asking);
  }, [dispatch, id]);
}
