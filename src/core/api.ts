import { stopPush } from '@/platform/push';
import type { SessionRecord } from './authStore';
import { authenticatedFetch, unauthenticatedFetch } from './client';
import type { PrivacyPreferences } from './privacyPreferences';
import type { MembershipRecord, UserRecord, UserState } from './user';

/** The account record; `status` 426 inside it means that this version of the app is too old. */
export type AccountReply = UserState & { status?: number };

/** Memberships and rights of the signed-in user. */
export type MobileUserReply = {
  teams: MembershipRecord[];
  programs: MembershipRecord[];
  roles: ('COACH' | 'ADMIN')[];
  onesignal_push: boolean;
  date_created: string;
  onetoone: UserRecord['oneToOne'];
  orgIds: number[];
};

/** Figures of the dashboard's header, whatever the server puts there. */
export type UserStats = Record<string, unknown>;

const send = (method: 'POST' | 'PUT', body: unknown) => ({ method, body: JSON.stringify(body) });

/** One account by its id; the signed-in user's memberships come with `getMobileUser`. */
export const getUser = (userId: number) => authenticatedFetch<AccountReply>(`v5/users/${userId}`);

// A fresh address each time, or a cache may answer.
export const getMobileUser = () => authenticatedFetch<MobileUserReply>(`user/mobile?t=${Date.now()}`);

export const getUserInfo = () => authenticatedFetch<UserState>('1.0/user/userInfo');

export const updateUserSettings = (user: UserState, changes: Partial<UserRecord>) =>
  authenticatedFetch<UserState>(`v5/users/${user.id}`, send('PUT', changes));

export const setUser = (info: Partial<UserRecord>) =>
  authenticatedFetch('1.0/user/userInfo', send('PUT', { info }));

export const setUserEmail = (newEmail: string) =>
  authenticatedFetch('1.0/user/email', send('PUT', { newEmail }));

export const setUsername = (record: { username: string }) =>
  authenticatedFetch('1.0/user/username', send('PUT', record));

export const fetchUserStats = (userId: number) => authenticatedFetch<UserStats>(`dashboard/header/${userId}`);

/** A session of another user, for administrators. */
export const adminLogin = (userId: number | string) =>
  authenticatedFetch<SessionRecord>(`1.0/admin/user/${encodeURIComponent(userId)}`);

export const sendFeedback = (body: string) =>
  authenticatedFetch('2.0/feedback', send('POST', { app: 'mobile', subject: 'Mobile Feedback', body }));

/** Sends this user's notifications to this device. */
export const setOneSignalId = async (onesignalPlayerId?: string) =>
  onesignalPlayerId
    ? authenticatedFetch('v5/userPushTokens', send('POST', { onesignalPlayerId }))
    : undefined;

export async function clearOneSignalId(onesignalPlayerId: string) {
  stopPush();
  const query = `onesignalPlayerId=${encodeURIComponent(onesignalPlayerId)}`;
  return authenticatedFetch(`v5/userPushTokens?${query}`, { method: 'DELETE' });
}

export const getHasSeenList = () => authenticatedFetch<Record<string, true>>('v5/users/features/hasSeen/');

export const getPrivacyPreferences = () => authenticatedFetch<PrivacyPreferences>('1.0/athlete/prefs');

export const savePrivacyPreferences = (preferences: PrivacyPreferences) =>
  authenticatedFetch('1.0/athlete/prefs', send('PUT', preferences));

export const forgotPassword = (username: string) =>
  unauthenticatedFetch<{ status: number }>(`sendPasswordReset?username=${encodeURIComponent(username)}`, {
    method: 'POST',
  });

export const validateResetSecret = (secret: string) =>
  unauthenticatedFetch<{ status: number }>(`verifyPasswordReset/${encodeURIComponent(secret)}`);

export const resetPassword = (secret: string, password: string) =>
  unauthenticatedFetch<{ status: number }>('resetPassword', send('POST', { secret, password }));
