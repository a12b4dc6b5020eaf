import { ask } from '@/core/server/ask';
import { serverData } from '@/core/server/serverData';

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

type NotificationMetadata = {
  teamId?: number;
  /** The other one of a conversation. */
  userId?: number;
  streamId?: number;
  athleteId?: number;
  workoutId?: number;
  programWorkoutId?: number;
  commentId?: number;
  savedWorkoutId?: number;
  savedWorkoutSetId?: number;
  sessionDate?: string;
  programWorkoutTimestamp?: number;
};

/** Moments are epoch seconds, null until the notification was read or seen in the list. */
export type NotificationItem = {
  id: number;
  timestampRead: number | null;
  timestampViewed: number | null;
  notificationEvent: {
    notificationEventEnum: number;
    timestampCreated: number;
    title: string;
    body: string;
    referenceId: number | null;
    actor: { imageProfile?: string };
    metadata: NotificationMetadata;
  };
};

export type NotificationSessionDateReply = { sessionDate: string };

/** A team, or an athlete who is coached one to one, with too little planned. */
export type LowProgrammingEntry = {
  teamId: number;
  userId?: number;
  isTeam: boolean;
  teamName: string;
  athleteFullName: string;
  teamLogo: string;
  profileImage: string;
  hasWarningStatus: boolean;
  statusText: string;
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
