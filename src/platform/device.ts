import { getLocales } from 'expo-localization';

/** The languages that the person prefers, as set on the device, the first one first ("de-DE"). */
export const preferredLanguages = getLocales().map((locale) => locale.languageTag);
