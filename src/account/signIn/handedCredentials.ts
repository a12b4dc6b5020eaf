import { useEffect, useState } from 'react';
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

/** What was handed over to this form, and to no later one. */
export function useHandedCredentials() {
  const [credentials] = useState(() => handed);
  useEffect(() => {
    handed = undefined;
  }, []);
  return credentials;
}
