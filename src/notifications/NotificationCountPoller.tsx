/*
 * Provides the counts of unseen notifications to everything below it and keeps them fresh by
 * polling while someone is signed in. A change of user ends the old polling, sets the counts back
 * to zero and starts again with an immediate poll.
 */
import { useEffect, useState } from 'react';
import { isGood } from '@/core/client';
import { useUserId } from '@/core/useUserId';
import { getNotificationCounts } from './api';
import { DEFAULT_COUNT_CONTEXT, NotificationCountContext } from './NotificationCountContext';

const POLL_EVERY_MS = 60_000;

/** Asks the server once a minute what the user has not seen yet. */
export function NotificationCountPoller({ children }: { children: React.ReactNode }) {
  const userId = useUserId();
  const [counts, setCounts] = useState(DEFAULT_COUNT_CONTEXT);

  useEffect(() => {
    if (!userId) return;
    let isCurrentUser = true;
    const poll = async () => {
      // Without an answer the counts stay; the next poll asks again.
      const reply = await getNotificationCounts().catch(() => undefined);
      // A reply that arrives after the user has changed is dropped here, as clearing the interval
      // does not stop a request under way.
      if (!isCurrentUser || !isGood(reply)) return;
      setCounts({
        notificationUnviewedCount: reply.countNotificationNotViewed,
        messagingNotificationsUnviewedCount: reply.countMessagingNotViewed,
      });
    };
    poll();
    const polling = setInterval(poll, POLL_EVERY_MS);
    return () => {
      isCurrentUser = false;
      clearInterval(polling);
      setCounts(DEFAULT_COUNT_CONTEXT);
    };
  }, [userId]);

  return <NotificationCountContext value={counts}>{children}</NotificationCountContext>;
}
