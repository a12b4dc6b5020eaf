import { useEffect, useState } from 'react';
import type { RootRoutes } from '@/app/routeParams';
import { getState, type RootState } from '@/app/store';
import { AppReady } from '@/core/device/AppReady';
import { getAuthState } from '@/core/user/authStore';

/** What every screen after the Load screen relies on is there. */
export const isAccountKnown = ({ user, features }: RootState) =>
  Boolean(user.username) && Object.keys(features).length > 0;

/** Where the app opens. A user who is back from the device waits for nothing: there may be no signal in the gym. */
export function findFirstRoute(): keyof RootRoutes {
  if (!getAuthState().session) return 'Welcome';
  const state = getState();
  const hasStartedOnboarding = state.user.track_athlete_onboarding?.mobile_app_onboarding_flow_started_at;
  return isAccountKnown(state) && hasStartedOnboarding ? 'Home' : 'Load';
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
