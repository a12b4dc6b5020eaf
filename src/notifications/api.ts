import { ask } from '@/core/ask';
import { serverData } from '@/core/serverData';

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
  return ask<NotificationSettingEntry[]>(`v5/notifications/settings?tzName=${encodeURIComponent(zone)}`);
};

export const { useNotificationCountsQuery } = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    notificationCounts: query<NotificationCountsReply, void>({
      query: () => ({ path: 'v5/notifications/counts' }),
    }),
  }),
});
