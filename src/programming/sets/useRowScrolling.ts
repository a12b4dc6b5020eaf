import { useRef, useState } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** The new row has to be there before the page can scroll so far. Any longer, and the next tap would miss its button. */
const SCROLL_DELAY_MS = 10;

/**
 * For a page with tables of sets. It scrolls by the height of a set that is added or removed: so the buttons below the sets
 * stay under the finger.
 */
export function useRowScrolling(scrollTo: (y: number) => void) {
  const offset = useRef(0);
  const height = useRef(0);
  const [leastHeight, setLeastHeight] = useState(0);

  function scrollBy(distance: number) {
    // The next row may come before the page has scrolled for this one.
    const y = Math.max(0, offset.current + distance);
    offset.current = y;
    // A short page has to be made longer, or it could not scroll so far.
    setLeastHeight(height.current + y);
    setTimeout(() => scrollTo(y), SCROLL_DELAY_MS);
  }

  return {
    scrollBy,
    offset,
    height,
    scrollViewProps: {
      scrollEventThrottle: 30,
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        offset.current = nativeEvent.contentOffset.y;
      },
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
        height.current = nativeEvent.layout.height;
      },
      contentContainerStyle: { minHeight: leastHeight },
    },
  };
}
