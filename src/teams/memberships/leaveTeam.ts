import type { AppDispatch } from '@/app/store';
import { explain, FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { type Failure, isUnanswered } from '@/core/server/ask';
import { SUPPORT_EMAIL } from '@/core/user/accountTexts';
import { cancelLicense, getAllUserLicenses, type SubscriptionEntry } from '@/teams/api';
import { followMemberships } from '@/teams/followMemberships';

const NOT_POSSIBLE = `Well, we had a problem deleting the team. If you own the team, please use Coach on the web. If not, contact support at ${SUPPORT_EMAIL}.`;

/** Ends the membership of a team. A subscription that was paid for runs on until its last day. */
export const leaveTeam = (team: SubscriptionEntry) => async (dispatch: AppDispatch) => {
  let failure = await endMembership(team);
  if (isUnanswered(failure)) failure = await endMembership(team);
  if (!failure) return dispatch(followMemberships({ teamId: team.id }));
  if (failure.reason === 'signedOut') return;
  const isOfBundle = failure.reason === 'refused' && failure.message?.includes('bundled subscription');
  const title = isOfBundle ? 'Failed to Delete Team' : `Whoops, failed to delete ${team.title}`;
  const isRefused = failure.reason === 'refused' || failure.reason === 'gone';
  const message = isRefused && !isOfBundle ? NOT_POSSIBLE : explain(failure);
  dispatch(setFeedback(title, message, FEEDBACK_TYPES.ERROR));
};

async function endMembership({ id, owner }: SubscriptionEntry): Promise<Failure | undefined> {
  if (owner) return { reason: 'gone' };
  // The licenses are loaded only now, so that a team joined a moment ago can be left, too.
  const { data, error } = await getAllUserLicenses();
  if (error) return error;
  const { team, teamShare, coach, org, unlicensed } = data.licenses;
  const license = [team, teamShare, coach, org, unlicensed].flat().findLast(({ team_id }) => team_id === id);
  // Without a license the person has left the team already: on another device, or by an earlier call whose answer was lost.
  return license && (await cancelLicense(license.id)).error;
}
