import { startTransition, useEffect, useLayoutEffect, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { usePaging } from '@/platform/scrolling/usePaging';
import { useColumnSize } from '@/platform/windows/columnSize';

const PAUSE_MS = 500;

/** Keeps a horizontal scroll view, whose pages are as wide as the window, on a page. */
export function usePagedScroll(page: number, onPageChange: (page: number) => void) {
  const { width } = useColumnSize();
  // The page under the finger; it runs ahead of `page`, which changes when the swipe is over.
  const [nearest, setNearest] = useState(page);
  const [hasSettled, setHasSettled] = useState(false);

  const getPage = (x: number) => Math.round(x / width);
  const { moveTo, scrollViewProps } = usePaging((x) => {
    if (getPage(x) !== page) onPageChange(getPage(x));
  });

  // Moves before the page is drawn, so that no other page flashes up on the way.
  const place = page * width;
  // biome-ignore lint/correctness/useExhaustiveDependencies: it moves with its page only
  useLayoutEffect(() => moveTo(place, false), [place]);

  useEffect(() => {
    const waiting = setTimeout(() => startTransition(() => setHasSettled(true)), PAUSE_MS);
    return () => clearTimeout(waiting);
  }, []);

  return {
    width,
    nearest,
    /** False while the first page is drawn, and for a moment after: what is out of sight can wait for it. */
    hasSettled,
    scrollViewProps: {
      ...scrollViewProps,
      contentOffset: { x: place, y: 0 },
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
        setNearest(getPage(nativeEvent.contentOffset.x)),
      showsHorizontalScrollIndicator: false,
    },
  };
}
