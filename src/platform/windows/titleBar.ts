import { Platform } from 'react-native';

export const TITLE_BAR_HEIGHT = Platform.OS === 'ios' ? 44 : 56;

/** Phones leave it free themselves. */
export const ROOM_BEFORE_BACK_BUTTON = Platform.OS === 'web' ? 16 : 0;
