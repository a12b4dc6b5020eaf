import { Platform } from 'react-native';

export const IS_IOS = Platform.OS === 'ios';

/** The browser build looks and behaves as the one for Android. */
export const IS_ANDROID = !IS_IOS;
