import { useEffect, useState, useSyncExternalStore } from 'react';
import { AppReady } from '@/core/AppReady';
import { getAuthState, getAuthStore } from '@/core/authStore';

const subscribe = (onChange: () => void) => getAuthStore().subscribe(onChange);
const hasSession = () => getAuthState().session !== null;

/** Whether the stores are back from the device, and whether somebody is signed in. */
export function useNavigationState() {
  const [hasLoaded, setHasLoaded] = useState(false);
  const isAuthenticated = useSyncExternalStore(subscribe, hasSession);
  useEffect(() => {
    AppReady.getInstance()
      .ready()
      .then(() => setHasLoaded(true));
  }, []);
  return { hasLoaded, isAuthenticated };
}
