import { useEffect, useState } from 'react';
import { AppReady } from '@/core/AppReady';
import { getAuthState } from '@/core/authStore';
import type { RootRoutes } from './routeParams';
import { getState } from './store';

/** Where the app opens. A user who is back from the device waits for nothing. */
function findFirstRoute(): keyof RootRoutes {
  if (!getAuthState().session) return 'Welcome';
  const { user, features } = getState();
  const isKnown = Boolean(user.username) && Object.keys(features).length > 0;
  return isKnown && user.track_athlete_onboarding?.mobile_app_onboarding_flow_started_at ? 'Home' : 'Load';
}

/** The first route, once the stores are back from the device. */
export function useFirstRoute() {
  const [firstRoute, setFirstRoute] = useState<keyof RootRoutes>();
  useEffect(() => {
    AppReady.getInstance()
      .ready()
      .then(() => setFirstRoute(findFirstRoute()));
  }, []);
  return firstRoute;
}
