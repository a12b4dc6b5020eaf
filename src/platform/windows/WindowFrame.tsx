import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { KeyboardRoom } from '@/platform/text/KeyboardRoom';
import { Column } from './Column';

/**
 * Around all that a window of its own holds: it lies behind the system's bars where the screen below it doesn't. What
 * stands at an edge of the window takes its distance inside, by `SafeAreaView` or `useSafeAreaInsets`.
 */
export function WindowFrame({ children }: { children: React.ReactNode }) {
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <Column>
        <KeyboardRoom>{children}</KeyboardRoom>
      </Column>
    </SafeAreaProvider>
  );
}
