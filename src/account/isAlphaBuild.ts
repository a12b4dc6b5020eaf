import { bundleId } from '@/platform/device/device';

/** Builds for testers have an identifier of their own; they may switch the server. */
export const isAlphaBuild = bundleId === (process.env.EXPO_PUBLIC_ALPHA_BUNDLE_ID ?? 'app.vantorix.alpha');
