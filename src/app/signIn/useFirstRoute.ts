import { useEffect, useState } from 'react';
import type { RootRoutes } from '@/app/routeParams';
import { AppReady } from '@/core/AppReady';
import { findFirstRoute } from './findFirstRoute';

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
