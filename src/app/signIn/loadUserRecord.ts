import { getState } from '@/app/store';
import { type AccountReply, getMobileUser, getUser, getUserInfo, userPath } from '@/core/server/api';
import type { Failure } from '@/core/server/ask';
import { HTTP_STATUS, isGood, type Reply } from '@/core/server/client';
import type { UserState } from '@/core/user/user';
import { getTeamForAthlete } from '@/teams/api';

const RETRY_DELAY_MS = 500;

async function getMobileRecord() {
  const answer = await getMobileUser();
  if (answer.error?.reason !== 'refused' || answer.error.status !== HTTP_STATUS.UNAUTHORIZED) return answer;
  await new Promise((resolve) => setTimeout(resolve, RETRY_DELAY_MS));
  return getMobileUser();
}

/** Whether the server refuses this user, and not just this call. */
function isRefused(error: Failure | undefined) {
  if (error?.reason !== 'refused') return error?.reason === 'signedOut';
  const { status, message } = error;
  return (
    status === HTTP_STATUS.UNAUTHORIZED ||
    status === HTTP_STATUS.INTERNAL_SERVER_ERROR ||
    message === 'Not Authenticated'
  );
}

/** The account record in a reply. An app that is too old gets it whole, too, under a status that says so. */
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

/** Settings that the person has changed and the server has not heard of yet. */
const unsentSettings = (id: number): UserState =>
  Object.assign(
    {},
    ...Object.values(getState().outbox)
      .sort((one, other) => one.order - other.order)
      .flatMap(({ call }) => (call.path === userPath(id) ? [call.body] : [])),
  );

/**
 * Puts the signed-in user's record together. What the server fails to answer keeps its stored value: an error
 * is no part of a user. So does what was changed in the app meanwhile: the answer may be from before.
 */
export async function loadUserRecord(id: number) {
  const stored = getState().user;
  const unsent = unsentSettings(id);
  const [accountReply, mobile, info, personalTeam] = await Promise.all([
    getUser(id).catch(() => undefined),
    getMobileRecord(),
    // Stands in where the account record does not come: a whole one has all of this.
    getUserInfo(),
    getTeamForAthlete(id),
  ]);
  const isTooOld = accountReply?.status === HTTP_STATUS.UPGRADE_REQUIRED;
  if (!mobile.data) return { isRefused: isRefused(mobile.error), isTooOld };

  const account = accountIn(accountReply);
  const profile = { ...(!account && stored), ...info.data, ...account };
  const { teams, programs, roles, ...rights } = mobile.data;
  const record = {
    ...profile,
    id,
    personalTeam: personalTeam.data ?? stored.personalTeam,
    profileThumb: profile.image_avatar?.thumb_full_path ?? '',
    teams,
    programs,
    oneSignalPush: rights.onesignal_push,
    dateCreated: rights.date_created,
    oneToOne: rights.onetoone ?? [],
    orgIds: rights.orgIds ?? [],
    isCoach: roles.includes('COACH'),
    isAdmin: roles.includes('ADMIN'),
    ...unsent,
    ...changes(stored, getState().user),
  };
  return { isRefused: false, isTooOld, record };
}
