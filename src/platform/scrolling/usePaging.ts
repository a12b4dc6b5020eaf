import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';

/**
 * Turns a scroll view into a horizontal pager: spread `scrollViewProps` on it. `onSettle` gets the offset
 * at which a swipe or an animated move came to rest. With a `step` it rests at the multiples of that, and a strong
 * swipe flies past many.
 */
export function usePaging(onSettle: (offset: number) => void, step?: number) {
  const scrollView = useRef<React.ComponentRef<typeof ScrollView>>(null);
  return {
    moveTo: (offset: number, animated: boolean) =>
      scrollView.current?.scrollTo({ x: offset, y: 0, animated }),
    scrollViewProps: {
      ref: scrollView,
      horizontal: true,
      ...(step
        ? { snapToInterval: step, decelerationRate: 'fast' as const }
        : { pagingEnabled: true, disableIntervalMomentum: true }),
      // Or the first tap while a field has the keyboard would only close that.
      keyboardShouldPersistTaps: 'handled' as const,
      // One inside another takes the swipes that begin on it.
      nestedScrollEnabled: true,
      scrollEventThrottle: 16,
      onMomentumScrollEnd: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
        onSettle(nativeEvent.contentOffset.x),
    },
  };
}
