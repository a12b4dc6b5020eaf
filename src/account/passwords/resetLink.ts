import { navigate } from '@/core/navigation';
import { signOut } from '@/core/user/authStore';

let secret = '';

/** For the link in a mail. Its secret is handed over in memory: a route's parameters get into crash reports. */
export function openResetPassword(ofLink: string) {
  secret = ofLink;
  openForm();
}

const openForm = () => navigate('ResetPassword', { openedAt: Date.now() });

export const getResetSecret = () => secret;

/**
 * The new password ends all sessions, so whoever is signed in here leaves first: what they have not sent waits for
 * their next login. Only for a link that is good: anybody can write one that is not.
 */
export function leaveForNewPassword() {
  signOut();
  openForm();
}
