import { authenticatedFetch } from '@/core/client';

export type NotificationSettingEntry = {
  title: string;
  email: { key: string; enabled: boolean };
  push: { key: string; enabled: boolean };
};

export type NotificationCountsReply = {
  countNotificationNotViewed: number;
  countMessagingNotViewed: number;
  messaging?: { countDirectNotViewed: number; countTeamNotViewed: number };
};

export const getNotificationSettings = () => {
  const zone = Intl.DateTimeFormat().resolvedOptions().timeZone;
  return authenticatedFetch<NotificationSettingEntry[]>(
    `v5/notifications/settings?tzName=${encodeURIComponent(zone)}`,
  );
};

export const getNotificationCounts = () =>
  authenticatedFetch<NotificationCountsReply>('v5/notifications/counts');
