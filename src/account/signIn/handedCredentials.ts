import { useEffect, useState } from 'react';
import { navigate } from '@/core/navigation';

type Credentials = { email: string; password?: string };

let handed: Credentials | undefined;

/**
 * Hands what was typed to the next form, so that nobody types it twice. The route's parameters won't do: they get into crash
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

/** What was handed over to this form, and to no later one. */
export function useHandedCredentials() {
  const [credentials] = useState(() => handed);
  useEffect(() => {
    handed = undefined;
  }, []);
  return credentials;
}
