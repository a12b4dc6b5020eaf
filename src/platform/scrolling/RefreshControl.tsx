export { RefreshControl, type RefreshControlProps } from 'react-native';

/** Browsers draw a button at the end of the list. */
export const REFRESH_BUTTON_ROOM = 0;
