import { Platform } from 'react-native';

export const TITLE_BAR_HEIGHT = Platform.OS === 'ios' ? 44 : 56;

/** Since iOS 26 a large title is drawn behind its bar: a bar with a colour would hide it. */
export const IS_LARGE_TITLE_BEHIND_BAR = Platform.OS === 'ios' && Number.parseInt(Platform.Version, 10) >= 26;

/** Phones leave room before the button themselves. */
export const ROOM_BEFORE_BACK_BUTTON = Platform.OS === 'web' ? 16 : 0;
