import { useLayoutEffect, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { InertView } from '@/platform/InertView';
import { usePaging } from '@/platform/usePaging';
import { LazyPage } from './LazyPage';
import { useHasSettled } from './useHasSettled';

type DayPagerProps = {
  /** Keyed by their days. */
  pages: { key: string; page: React.ReactNode }[];
  pageIndex: number;
  onPageChange: (index: number) => void;
};

/** The day pages of one week. A jump is there before it shows: no other day flashes up on the way. */
export function DayPager({ pages, pageIndex, onPageChange }: DayPagerProps) {
  const { width } = useWindowDimensions();
  const hasSettled = useHasSettled();
  // The page under the finger; it runs ahead of `pageIndex`, which changes when the swipe is over.
  const [nearest, setNearest] = useState(pageIndex);

  const getIndex = (x: number) => Math.round(x / width);

  const { moveTo, scrollViewProps } = usePaging((x) => {
    const index = getIndex(x);
    if (index !== pageIndex) onPageChange(index);
  });

  const place = pageIndex * width;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the pages move with their day only
  useLayoutEffect(() => {
    moveTo(place, false);
    setNearest(pageIndex);
  }, [place]);

  return (
    <ScrollView
      {...scrollViewProps}
      aria-label="Days"
      contentOffset={{ x: place, y: 0 }}
      onScroll={({ nativeEvent }) => setNearest(getIndex(nativeEvent.contentOffset.x))}
      showsHorizontalScrollIndicator={false}
      style={styles.pager}
    >
      {pages.map(({ key, page }, index) => (
        <InertView key={key} isInert={index !== pageIndex} style={{ width }}>
          <LazyPage isOpen={index === pageIndex} isNear={hasSettled && Math.abs(index - nearest) <= 1}>
            {page}
          </LazyPage>
        </InertView>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ pager: { flex: 1 } });
