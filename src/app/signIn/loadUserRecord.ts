import { getState } from '@/app/store';
import { type AccountReply, getMobileUser, getUser, getUserInfo, type MobileUserReply } from '@/core/api';
import { HTTP_STATUS, isGood, isVerdict, type Reply } from '@/core/client';
import type { UserState } from '@/core/user';
import { getTeamForAthlete } from '@/teams/api';

const RETRY_DELAY_MS = 500;

async function getMobileRecord() {
  const reply = await getMobileUser();
  if (reply?.hasHttpError && 'status' in reply && reply.status === HTTP_STATUS.UNAUTHORIZED) {
    await new Promise((resolve) => setTimeout(resolve, RETRY_DELAY_MS));
    return getMobileUser();
  }
  return reply;
}

/** The server knows this user no longer. */
function isRefused(reply: Reply<MobileUserReply>) {
  if (!reply) return true;
  const { status, message } = reply as { status?: number; message?: string };
  const isNoUser = status === HTTP_STATUS.UNAUTHORIZED || status === HTTP_STATUS.INTERNAL_SERVER_ERROR;
  return (isNoUser && isVerdict(reply)) || message === 'Not Authenticated';
}

/** An account record also comes, complete, to an app that is too old. */
function accountIn(reply: Reply<AccountReply>): UserState | undefined {
  const isTooOld = reply?.status === HTTP_STATUS.UPGRADE_REQUIRED;
  if (!isTooOld && !isGood(reply)) return undefined;
  const { status, ...account } = reply as AccountReply;
  return account;
}

/** The fields that have another value than before. */
const changes = (before: UserState, after: UserState): UserState =>
  Object.fromEntries(
    Object.entries(after).filter(([field, value]) => value !== before[field as keyof UserState]),
  );

/**
 * Puts the signed-in user's record together. What the server fails to answer keeps its stored value: an error
 * is no part of a user. So does what was changed in the app meanwhile: the answer may be from before.
 */
export async function loadUserRecord(id: number) {
  const stored = getState().user;
  const [accountReply, mobile, info, personalTeam] = await Promise.all([
    getUser(id),
    getMobileRecord(),
    // Adds nothing to a whole account record.
    getUserInfo().catch(() => undefined),
    getTeamForAthlete(id),
  ]);
  const isTooOld = accountReply?.status === HTTP_STATUS.UPGRADE_REQUIRED;
  if (isRefused(mobile)) return { isRefused: true, isTooOld };
  if (!isGood(mobile)) return { isRefused: false, isTooOld };

  const account = accountIn(accountReply);
  const profile = { ...(!account && stored), ...(isGood(info) && info), ...account };
  const record = {
    ...profile,
    id,
    personalTeam: personalTeam.data ?? stored.personalTeam,
    profileThumb: profile.image_avatar?.thumb_full_path ?? '',
    teams: mobile.teams,
    programs: mobile.programs,
    oneSignalPush: mobile.onesignal_push,
    dateCreated: mobile.date_created,
    oneToOne: mobile.onetoone ?? [],
    orgIds: mobile.orgIds ?? [],
    isCoach: mobile.roles.includes('COACH'),
    isAdmin: mobile.roles.includes('ADMIN'),
    ...changes(stored, getState().user),
  };
  return { isRefused: false, isTooOld, record };
}
