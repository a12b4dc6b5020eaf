import { Platform } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

/** Every Android app is laid behind the status and navigation bars, and isn't made smaller by the keyboard either. */
export const drawsBehindSystemBars = Platform.OS === 'android';

const { top = 0, bottom = 0 } = initialWindowMetrics?.insets ?? {};

/** How much they take from the height of the window, where all screens are kept clear of them. */
export const systemBarsHeight = drawsBehindSystemBars ? top + bottom : 0;
