import { navigate } from '@/core/navigation';

type Credentials = { email: string; password?: string };

let handed: Credentials | undefined;

/**
 * Opens the login form with what was typed elsewhere; with a password it logs in by itself. Not by the route's
 * parameters: they get into crash reports and stored states.
 */
export function openLogin(credentials?: Credentials) {
  handed = credentials;
  navigate('Login');
}

export function takeCredentials() {
  const credentials = handed;
  handed = undefined;
  return credentials;
}
