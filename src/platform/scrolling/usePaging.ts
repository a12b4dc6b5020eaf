import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';
import { isMotionReduced } from '@/platform/device/motion';

/**
 * Turns a scroll view into a horizontal pager: spread `scrollViewProps` on it. `onSettle` gets the offset
 * at which a swipe or an animated move came to rest. With a `step` it rests at the multiples of that, and a strong
 * swipe flies past many.
 */
export function usePaging(onSettle: (offset: number) => void, step?: number) {
  const scrollView = useRef<React.ComponentRef<typeof ScrollView>>(null);
  return {
    moveTo(offset: number, isAnimated: boolean) {
      const slides = isAnimated && !isMotionReduced();
      scrollView.current?.scrollTo({ x: offset, y: 0, animated: slides });
      // Phones report the end of an animated move only.
      if (isAnimated && !slides) onSettle(offset);
    },
    scrollViewProps: {
      ref: scrollView,
      horizontal: true,
      ...(step
        ? { snapToInterval: step, decelerationRate: 'fast' as const }
        : { pagingEnabled: true, disableIntervalMomentum: true }),
      // Otherwise, while a field has the keyboard, the first tap would only close that.
      keyboardShouldPersistTaps: 'handled' as const,
      // A pager inside another one takes the swipes that begin on it.
      nestedScrollEnabled: true,
      scrollEventThrottle: 16,
      onMomentumScrollEnd: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
        onSettle(nativeEvent.contentOffset.x),
    },
  };
}
