import { useEffect, useState } from 'react';
import { AppReady } from '@/core/AppReady';
import { findFirstRoute } from './findFirstRoute';
import type { RootRoutes } from './routeParams';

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
