import { Platform } from 'react-native';

/** Every Android app is laid behind the status and navigation bars, and isn't made smaller by the keyboard either. */
export const drawsBehindSystemBars = Platform.OS === 'android';
