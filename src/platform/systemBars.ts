import { Platform } from 'react-native';

/** Android lays every app behind its status and navigation bars from API level 35 on. */
export const drawsBehindSystemBars = Platform.OS === 'android' && Platform.Version >= 35;
