import { navigate } from '@/core/navigation';
import { signOut } from '@/core/user/authStore';

let secret = '';

/**
 * Opens the form for the link in a mail. Its secret is handed over in memory: a route's parameters get into crash reports.
 */
export function openResetPassword(ofLink: string) {
  secret = ofLink;
  openForm();
}

const openForm = () => navigate('ResetPassword', { openedAt: Date.now() });

export const getResetSecret = () => secret;

/**
 * The new password ends all sessions, so whoever is signed in here is signed out first: what they have not sent waits for
 * their next login. Only call it for a link that the server has accepted: with a made-up one anybody could sign people out.
 */
export function leaveForNewPassword() {
  signOut();
  openForm();
}
