import Constants from 'expo-constants';

// Asked of the browser itself: the packages that `device.ts` uses would load a parser of browser names and the number
// formats of every language at each start.

export const preferredLanguages = [...navigator.languages];

export const appVersion = Constants.expoConfig?.version ?? '';
export const buildNumber = '';
export const bundleId = process.env.EXPO_PUBLIC_BUNDLE_ID ?? '';

export const systemName: string = 'Web';
export const systemVersion: string = '';

export const brand = '';
export const manufacturer: string = '';
export const model = navigator.userAgent;
export const deviceId = '';

export const totalMemory: number | null = null;
