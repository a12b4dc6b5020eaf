import { tzName } from '@/core/device/timeZone';
import { ask, askAgain } from '@/core/server/ask';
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
  /** The other person of a conversation. */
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

export const notificationData = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    /** The newest first, those of the chat among them. */
    notifications: query<NotificationItem[], void>({
      query: () => ({ path: 'v5/notifications' }),
      providesTags: ['Notifications'],
    }),
    notificationCounts: query<NotificationCountsReply, void>({
      query: () => ({ path: 'v5/notifications/counts' }),
      providesTags: ['Notifications'],
    }),
    notificationSettings: query<NotificationSettingEntry[], void>({
      query: () => ({ path: `v5/notifications/settings?${tzName()}` }),
      providesTags: ['NotificationSettings'],
    }),
    /** Teams and athletes with too little planned from a day on. */
    lowProgramming: query<LowProgrammingEntry[], string>({
      query: (day) => ({ path: `v5/lowProgramming/teams?dateToday=${day}` }),
    }),
    /** Whether the user has answered the question about the new settings. */
    notificationReset: query<{ resetDate?: string | null }, void>({
      query: () => ({ path: 'v5/notifications/settings/getReset' }),
      providesTags: ['NotificationSettings'],
    }),
  }),
});

export const {
  useNotificationsQuery,
  useNotificationCountsQuery,
  useNotificationSettingsQuery,
  useLowProgrammingQuery,
  useNotificationResetQuery,
} = notificationData;

const put = <Reply = object>(path: string, body?: object) => askAgain<Reply>(path, { method: 'PUT', body });

export const setNotificationsAsViewed = (ids: number[]) =>
  put('v5/notifications/viewed', { notificationIds: ids.join() });

export const setNotificationsAsRead = (ids: number[]) =>
  put('v5/notifications/read', { notificationIds: ids.join() });

/** The day on which the session stands now that a notification is about. */
export const fetchNotificationSessionDate = (id: number) =>
  ask<NotificationSessionDateReply>(`v5/notifications/${id}/sessionDate`);

export const setNotificationSetting = (key: string, enabled: boolean) =>
  put('v5/notifications/settings', { key, enabled });

const CHANNEL_PATHS = { email: 'Email', push: 'Push' };

export const setAllNotificationSettings = (channel: keyof typeof CHANNEL_PATHS, enabled: boolean) =>
  put(`v5/notifications/settings/setAll${CHANNEL_PATHS[channel]}`, { enabled });

/** For people who have just begun, or take over the settings that the server proposes. */
export const setOnboardingNotificationSettings = (channel: keyof typeof CHANNEL_PATHS, enabled: boolean) =>
  put<NotificationSettingEntry[]>(`v5/notifications/settings/setOnBoarding${CHANNEL_PATHS[channel]}`, {
    enabled,
  });

export const answerNotificationReset = () => put<{ resetDate: string }>('v5/notifications/settings/setReset');
