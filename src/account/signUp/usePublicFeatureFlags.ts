import type { FeaturesReply } from '@/account/api';
import { serverData } from '@/core/server/serverData';

const { usePublicFeaturesQuery } = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    publicFeatures: query<FeaturesReply, void>({
      query: () => ({ path: 'public/v5/features', isOpen: true }),
    }),
  }),
});

/** The switches that exist before anybody is signed in. One that has not arrived is off. */
export function usePublicFeatureFlags() {
  const { data, refetch } = usePublicFeaturesQuery();
  return { isEnabled: (key: string) => Boolean(data?.features?.[key]), refetch };
}
