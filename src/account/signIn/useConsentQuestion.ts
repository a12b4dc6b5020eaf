import { useEffect, useSyncExternalStore } from 'react';
import { getAuthState, getAuthStore, signOut } from '@/core/user/authStore';

/**
 * For a form that signs somebody in: it stays until it is known whether a parent has to agree, and asks for that.
 * Whoever goes back from it meanwhile does not want in after all.
 */
export function useConsentQuestion() {
  const { session, consent, isNewUser } = useSyncExternalStore(getAuthStore().subscribe, getAuthState);
  useEffect(
    () => () => {
      const { session, consent } = getAuthState();
      if (session && consent !== 'given') signOut();
    },
    [],
  );
  return {
    isSignedIn: session !== null,
    isConsentMissing: session !== null && consent === 'missing',
    isNewUser,
  };
}
