import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { KeyboardRoom } from '@/platform/text/KeyboardRoom';
import { Column } from './Column';
import { useNoticeIn } from './notice';
import type { NativeWindow } from './windowOrder';

type WindowFrameProps = { window: NativeWindow; children: React.ReactNode };

/**
 * Around all that a native window holds. The window reaches behind the system's bars, also where the screens below it don't:
 * what stands at its edges has to keep clear of them by `SafeAreaView` or `useSafeAreaInsets`.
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
