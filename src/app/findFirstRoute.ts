import { getAuthState } from '@/core/authStore';
import type { RootRoutes } from './routeParams';
import { getState } from './store';

/** Where the app opens. A user who is back from the device waits for nothing: there may be no signal in the gym. */
export function findFirstRoute(): keyof RootRoutes {
  if (!getAuthState().session) return 'Welcome';
  const { user, features } = getState();
  const isKnown = Boolean(user.username) && Object.keys(features).length > 0;
  return isKnown && user.track_athlete_onboarding?.mobile_app_onboarding_flow_started_at ? 'Home' : 'Load';
}
