import { navigate } from '@/core/navigation';

type Credentials = { email: string; password?: string };

let handed: Credentials | undefined;

/**
 * For the next form: what was typed is not asked for again. Not by its route's parameters, which get into crash
 * reports and stored states.
 */
export function handOver(credentials?: Credentials) {
  handed = credentials;
}

/** Opens the login form. With a password it logs in by itself. */
export function openLogin(credentials?: Credentials) {
  handOver(credentials);
  navigate('Login');
}

export function takeCredentials() {
  const credentials = handed;
  handed = undefined;
  return credentials;
}
