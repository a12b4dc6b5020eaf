import { firstFrame } from '@/core/device/firstFrame';
import { tzName } from '@/core/device/timeZone';
import type { SessionRecord } from '@/core/user/authStore';
import type { PrivacyPreferences } from '@/core/user/privacyPreferences';
import type { MembershipRecord, UserRecord, UserState } from '@/core/user/user';
import { stopPush } from '@/platform/services/push';
import { ask, askAgain } from './ask';
import { callServer } from './client';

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

export const userPath = (userId: number | undefined) => `v5/users/${userId}`;

/** Not by `ask`, which drops the data of a refusal: an app that is too old gets the whole record, with status 426. */
export const getUser = (userId: number) => callServer<AccountReply>(userPath(userId));

export async function getMobileUser() {
  await firstFrame();
  // A fresh address each time, or a cache may answer.
  return ask<MobileUserReply>(`user/mobile?t=${Date.now()}&${tzName()}`);
}

export const getUserInfo = () => ask<UserState>('1.0/user/userInfo');

export const updateUserSettings = (user: UserState, changes: Partial<UserRecord>) =>
  askAgain<UserState>(userPath(user.id), { method: 'PUT', body: changes });

export const setUser = (info: Partial<UserRecord>) =>
  ask('1.0/user/userInfo', { method: 'PUT', body: { info } });

// For forms that change only the email address or the user name. The profile sends both with all its other fields.
export const setUserEmail = (newEmail: string) =>
  ask('1.0/user/email', { method: 'PUT', body: { newEmail } });

export const setUsername = (record: { username: string }) =>
  ask('1.0/user/username', { method: 'PUT', body: record });

/** A session of another user, for administrators. */
export const adminLogin = (userId: number | string) =>
  ask<SessionRecord>(`1.0/admin/user/${encodeURIComponent(userId)}`);

export const sendFeedback = (body: string) =>
  askAgain('2.0/feedback', {
    method: 'POST',
    body: { app: 'mobile', subject: 'Mobile Feedback', body },
    creates: true,
  });

/** Sends this user's notifications to this device. */
export const setOneSignalId = async (onesignalPlayerId?: string) =>
  onesignalPlayerId ? ask('v5/userPushTokens', { method: 'POST', body: { onesignalPlayerId } }) : undefined;

export async function clearOneSignalId(onesignalPlayerId: string) {
  stopPush();
  const query = `onesignalPlayerId=${encodeURIComponent(onesignalPlayerId)}`;
  return ask(`v5/userPushTokens?${query}`, { method: 'DELETE' });
}

export const getPrivacyPreferences = () => ask<PrivacyPreferences>('1.0/athlete/prefs');

export const savePrivacyPreferences = (preferences: PrivacyPreferences) =>
  ask('1.0/athlete/prefs', { method: 'PUT', body: preferences });

export const forgotPassword = (username: string) =>
  askAgain(`sendPasswordReset?username=${encodeURIComponent(username)}`, { method: 'POST', isOpen: true });

// The older paths for a reset link. Its screen uses those in `account/passwords/api.ts`, which do the same.
export const validateResetSecret = (secret: string) =>
  ask(`verifyPasswordReset/${encodeURIComponent(secret)}`, { isOpen: true });

export const resetPassword = (secret: string, password: string) =>
  ask('resetPassword', { method: 'POST', body: { secret, password }, isOpen: true });
