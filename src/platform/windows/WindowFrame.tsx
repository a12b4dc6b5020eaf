import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { KeyboardRoom } from '@/platform/text/KeyboardRoom';
import { Column } from './Column';
import { useNoticeIn } from './notice';
import type { NativeWindow } from './windowOrder';

type WindowFrameProps = { window: NativeWindow; children: React.ReactNode };

/**
 * Around all that a window of its own holds: it lies behind the system's bars where the screen below it doesn't. What
 * stands at an edge of the window takes its distance inside, by `SafeAreaView` or `useSafeAreaInsets`.
 */
export function WindowFrame({ window, children }: WindowFrameProps) {
  const notice = useNoticeIn(window);
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <Column>
        <KeyboardRoom>{children}</KeyboardRoom>
        {notice}
      </Column>
    </SafeAreaProvider>
  );
}
