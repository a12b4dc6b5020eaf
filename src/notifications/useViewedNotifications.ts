import { useIsFocused } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';
import { OnlineContext } from '@/common/OnlineContext';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { outdate } from '@/core/server/serverData';
import { type NotificationItem, setNotificationsAsViewed, useNotificationsQuery } from './api';
import { isMessagingNotificationType } from './types';
import { useNotificationCounts } from './useNotificationCounts';

/** Where a notification shows: those of messages in the chat, all others in the list; without the chat, all there. */
export function useNotificationsOf(place: 'chat' | 'list') {
  const hasChat = useFeatureFlag()(FEATURES.MOBILE_MESSAGING_V1);
  const { data, ...query } = useNotificationsQuery();
  const notifications = data?.filter(({ notificationEvent }) => {
    const isMessage = hasChat && isMessagingNotificationType(notificationEvent.notificationEventEnum);
    return isMessage === (place === 'chat');
  });
  return { ...query, notifications };
}

/** Whoever has the screen in front has seen the notifications that it lists: the counts go down, on every device. */
export function useViewedNotifications(place: 'chat' | 'list', notifications: NotificationItem[] = []) {
  const isInFront = useIsFocused();
  const { online } = use(OnlineContext);
  const { refetch } = useNotificationsQuery();
  const counts = useNotificationCounts();
  const count =
    place === 'chat' ? counts.messagingNotificationsUnviewedCount : counts.notificationUnviewedCount;
  const reload = useEffectEvent(refetch);
  useEffect(() => {
    // Something new has come while the list was open.
    if (isInFront && count > 0) reload();
  }, [isInFront, count]);
  const unseen = notifications
    .filter(({ timestampViewed }) => !timestampViewed)
    .map(({ id }) => id)
    .join();
  useEffect(() => {
    // What somebody looks at without a signal is told to the server when the signal is back.
    if (!isInFront || !online || !unseen) return;
    setNotificationsAsViewed(unseen.split(',').map(Number)).then(
      ({ error }) => !error && outdate('Notifications'),
    );
  }, [isInFront, online, unseen]);
}
