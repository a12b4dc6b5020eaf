import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';

/**
 * Turns a scroll view into a horizontal pager: spread `scrollViewProps` on it. `onSettle` gets the offset
 * at which a swipe or an animated move came to rest.
 */
export function usePaging(onSettle: (offset: number) => void) {
  const scrollView = useRef<React.ComponentRef<typeof ScrollView>>(null);
  return {
    moveTo: (offset: number, animated: boolean) =>
      scrollView.current?.scrollTo({ x: offset, y: 0, animated }),
    scrollViewProps: {
      ref: scrollView,
      horizontal: true,
      pagingEnabled: true,
      disableIntervalMomentum: true,
      scrollEventThrottle: 16,
      onMomentumScrollEnd: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
        onSettle(nativeEvent.contentOffset.x),
    },
  };
}
