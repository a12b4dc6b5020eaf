import { useUserId } from '@/core/user/useUserId';
import { useNotificationCountsQuery } from './api';

const POLL_EVERY_MS = 60_000;

/** What the signed-in user has not seen yet, asked for once a minute. Without an answer the last counts stay. */
export function useNotificationCounts() {
  const userId = useUserId();
  const { data } = useNotificationCountsQuery(undefined, {
    pollingInterval: POLL_EVERY_MS,
    skipPollingIfUnfocused: true,
    refetchOnFocus: true,
    skip: !userId,
  });
  return {
    notificationUnviewedCount: data?.countNotificationNotViewed ?? 0,
    messagingNotificationsUnviewedCount: data?.countMessagingNotViewed ?? 0,
  };
}
