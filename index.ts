// Imported first: the splash screen stays only if it is told so before the rest has loaded.
import '@/platform/device/splash';
import '@/platform/device/forcedColors';
import '@/platform/device/withResolvers';
import '@/platform/scrolling/hiddenLists';
// In a browser, screen readers need the element for what is said to be there before the first words.
import '@/platform/text/say';
import '@/platform/touch/controlKeys';
import { registerRootComponent } from 'expo';
import { LogBox } from 'react-native';
import { App } from '@/app/App';

LogBox.ignoreAllLogs();
registerRootComponent(App);
