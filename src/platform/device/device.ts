import * as Application from 'expo-application';
import Constants from 'expo-constants';
import * as Device from 'expo-device';
import { getLocales } from 'expo-localization';

/** The languages that the person prefers, as set on the device, the first one first ("de-DE"). */
export const preferredLanguages = getLocales().map((locale) => locale.languageTag);

// The package's types allow for a platform that knows none of these: then those of the build would count.
export const appVersion = Application.nativeApplicationVersion ?? Constants.expoConfig?.version ?? '';
export const buildNumber = Application.nativeBuildVersion ?? '';
export const bundleId = Application.applicationId ?? process.env.EXPO_PUBLIC_BUNDLE_ID ?? '';

export const systemName = Device.osName ?? '';
export const systemVersion = Device.osVersion ?? '';

export const brand = Device.brand ?? '';
export const manufacturer = Device.manufacturer ?? '';
export const model = Device.modelName ?? '';
/** The maker's own name for this kind of device. */
export const deviceId = Device.modelId ?? Device.designName ?? '';

/** In bytes; unknown in a browser. */
export const totalMemory = Device.totalMemory;
