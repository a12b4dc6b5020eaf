import { useIsFocused } from '@react-navigation/native';
import { StatusBar } from 'react-native';
import { drawsBehindSystemBars } from '@/platform/device/systemBars';

/**
 * The time, the battery and the other signs of the system, on a screen that has the same ground in both themes. On Android
 * screens keep clear of them: there they stand on the app's own ground, and follow its theme.
 */
export function SystemSigns({ on }: { on: 'dark' | 'light' }) {
  const isFocused = useIsFocused();
  if (!isFocused || drawsBehindSystemBars) return null;
  return <StatusBar barStyle={on === 'dark' ? 'light-content' : 'dark-content'} />;
}
