/*
 * Importing this holds the splash screen until `hideSplash` is called.
 */
import * as SplashScreen from 'expo-splash-screen';

SplashScreen.preventAutoHideAsync();
SplashScreen.setOptions({ fade: true });

export const hideSplash = () => SplashScreen.hide();
