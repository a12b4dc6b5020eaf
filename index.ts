// First: the splash screen stays only if it is told so before the rest has loaded.
import '@/platform/splash';
import '@/platform/withResolvers';
import '@/platform/strayTaps';
import { registerRootComponent } from 'expo';
import { LogBox } from 'react-native';
import { App } from '@/app/App';

LogBox.ignoreAllLogs();
registerRootComponent(App);
