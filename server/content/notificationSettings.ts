import type { NotificationSettingEntry } from '@/notifications/api';
import type { Database } from '../database.ts';

type Kind = {
  key: string;
  title: string;
  /** The kinds of notifications (`notificationEventEnum`) that it governs. */
  events: number[];
  email: boolean;
  push: boolean;
};

/** What people can be told about, in the order of the settings screen, with the values of a new account. */
export const NOTIFICATION_KINDS: Kind[] = [
  { key: 'session_published', title: 'New sessions', events: [1, 2, 17, 18], email: true, push: true },
  { key: 'direct_message', title: 'Direct messages', events: [4], email: true, push: true },
  { key: 'team_message', title: 'Team messages', events: [3], email: false, push: true },
  { key: 'reply', title: 'Replies', events: [5, 6, 7, 11, 27], email: false, push: true },
  {
    key: 'session_comment',
    title: 'Session comments',
    events: [10, 13, 14, 26, 28],
    email: false,
    push: true,
  },
  { key: 'like', title: 'Reactions and likes', events: [8, 9, 12, 15, 16], email: false, push: true },
  { key: 'session_reminder', title: 'Session reminders', events: [20], email: false, push: true },
  { key: 'coaching', title: 'Athletes and their programming', events: [19, 22], email: true, push: true },
];

export type Channel = 'email' | 'push';

/** Both channels of a kind have a key of their own, such as `reply_push`. */
export const settingKey = ({ key }: Kind, channel: Channel) => `${key}_${channel}`;

export function notificationSettingsOf(db: Database, userId: number): NotificationSettingEntry[] {
  const changed = new Map(
    db.all<{
      key: string;
      enabled: number;
    }>`SELECT key, enabled FROM notification_setting WHERE user_id = ${userId}`.map(({ key, enabled }) => [
      key,
      Boolean(enabled),
    ]),
  );
  const setting = (kind: Kind, channel: Channel) => {
    const key = settingKey(kind, channel);
    return { key, enabled: changed.get(key) ?? kind[channel] };
  };
  return NOTIFICATION_KINDS.map((kind) => ({
    title: kind.title,
    email: setting(kind, 'email'),
    push: setting(kind, 'push'),
  }));
}

/** Whether the person wants notifications of this type (`notificationEventEnum`) by mail, or as a push. */
export function wants(db: Database, userId: number, channel: Channel, type: number) {
  const kind = NOTIFICATION_KINDS.find(({ events }) => events.includes(type));
  if (!kind) return false;
  const changed = db.get<{ enabled: number }>`
    SELECT enabled FROM notification_setting WHERE user_id = ${userId} AND key = ${settingKey(kind, channel)}`;
  return Boolean(changed?.enabled ?? kind[channel]);
}

export const changeNotificationSetting = (db: Database, userId: number, key: string, enabled: boolean) =>
  db.run`INSERT INTO notification_setting (user_id, key, enabled) VALUES (${userId}, ${key}, ${enabled})
         ON CONFLICT DO UPDATE SET enabled = excluded.enabled`;
