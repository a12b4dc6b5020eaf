import type { RootState } from '@/app/store';
import type { AuthState } from '@/core/user/authStore';

/** A route of the root stack. */
export type Step =
  | 'Welcome'
  | 'Load'
  | 'AccessCodeConfirmation'
  | 'CoachDecision'
  | 'WelcomeWithoutCoach'
  | 'AccountPersonalization'
  | 'Home';

/** Whether the user's record and features are there, on which every screen of the app relies. */
export const isAccountKnown = ({ user, features }: Pick<RootState, 'user' | 'features'>) =>
  Boolean(user.username) && Object.keys(features).length > 0;

/**
 * Where somebody stands between the first screen and the training. Each line is a condition for all below it; what a
 * line needs to know comes from the two stores. New terms are no step: the calendar asks about them in a dialog.
 */
export function nextStep(
  {
    session,
    consent,
    invitation,
    hasSignedUp,
  }: Pick<AuthState, 'session' | 'consent' | 'invitation' | 'hasSignedUp'>,
  account: Pick<RootState, 'user' | 'features'>,
): Step {
  // The login or sign-up form, which stands over this step, waits for the parent's consent or asks for it.
  if (!session || consent !== 'given') return 'Welcome';
  if (!isAccountKnown(account)) return 'Load';
  const { isCoach, track_athlete_onboarding: done } = account.user;
  if (done?.mobile_app_onboarding_flow_started_at) return 'Home';
  if (isCoach) return 'AccountPersonalization';
  // Whether a coach has invited the person is not known yet. An invitation is looked for at each start until the onboarding
  // has begun, also after the wait for a parent's consent.
  if (invitation === undefined) return 'Load';
  if (invitation) return 'AccessCodeConfirmation';
  return hasSignedUp ? 'CoachDecision' : 'WelcomeWithoutCoach';
}
