// First: the splash screen stays only if it is told so before the rest has loaded.
import '@/platform/device/splash';
import '@/platform/device/forcedColors';
import '@/platform/device/withResolvers';
import '@/platform/scrolling/hiddenLists';
// A browser's place for what is said has to be there before there is something to say.
import '@/platform/text/say';
import '@/platform/touch/controlKeys';
import '@/platform/touch/strayTaps';
import { registerRootComponent } from 'expo';
import { LogBox } from 'react-native';
import { App } from '@/app/App';

LogBox.ignoreAllLogs();
registerRootComponent(App);
