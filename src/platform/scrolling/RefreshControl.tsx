export { RefreshControl, type RefreshControlProps } from 'react-native';

/** None: phones refresh a list that is pulled down. Only browsers have a button for it, at the end of the list. */
export const REFRESH_BUTTON_ROOM = 0;
