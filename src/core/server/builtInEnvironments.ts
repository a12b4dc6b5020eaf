/** One server environment; both addresses end in "/". */
export type ApiEnvironment = {
  /** Shown in the environment badge; production has none. */
  symbol: string | null;
  api: string;
  liveApi: string;
  segmentKey?: string;
};

/**
 * A variable that is not set gives way to the address beside it; one set to an empty string does
 * not, as `??` passes over only null and undefined.
 */
export const PROD_API: ApiEnvironment = {
  symbol: null,
  api: process.env.EXPO_PUBLIC_API ?? 'https://api.vantorix.example/',
  liveApi: process.env.EXPO_PUBLIC_LIVE_API ?? 'https://live.vantorix.example/',
  segmentKey: process.env.EXPO_PUBLIC_ANALYTICS_KEY,
};

/**
 * The spread comes first, so that the symbol and `api` below replace those of production.
 * `liveApi` and `segmentKey` stay the same as in production.
 */
export const STAGING_API: ApiEnvironment = {
  ...PROD_API,
  symbol: 'β',
  api: process.env.EXPO_PUBLIC_STAGING_API ?? 'https://api.staging.vantorix.example/',
};

export const ALPHA_API: ApiEnvironment = {
  symbol: 'α',
  api: process.env.EXPO_PUBLIC_ALPHA_API ?? 'https://api.alpha.vantorix.example/',
  liveApi: process.env.EXPO_PUBLIC_ALPHA_LIVE_API ?? 'https://live.alpha.vantorix.example/',
  segmentKey: process.env.EXPO_PUBLIC_ALPHA_ANALYTICS_KEY,
};
