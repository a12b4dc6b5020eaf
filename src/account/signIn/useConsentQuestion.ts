import { useEffect, useSyncExternalStore } from 'react';
import { getAuthState, getAuthStore, signOut } from '@/core/user/authStore';

/**
 * Tells a form that signs somebody in whether a parent has to agree first. The form stays open until that is known, and then
 * asks for the parent's address. Whoever goes back from it before is signed out again: they don't want in after all.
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
