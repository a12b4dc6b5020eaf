import Constants from 'expo-constants';

// The toolkit's own answers load a parser of browser names and every language's number formats at each start.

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
