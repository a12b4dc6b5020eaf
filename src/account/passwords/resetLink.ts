import { navigate } from '@/core/navigation';
import { getAuthState, signOut } from '@/core/user/authStore';

let secret: string | undefined;

/**
 * For the link in a mail. The new password ends all sessions, so whoever is signed in here leaves first: what they have
 * not sent waits for their next login. The secret is handed over in memory: a route's parameters get into crash reports.
 */
export function openResetPassword(ofLink: string) {
  secret = ofLink;
  if (getAuthState().session) signOut();
  navigate('ResetPassword', { openedAt: Date.now() });
}

export const getResetSecret = () => secret ?? '';
