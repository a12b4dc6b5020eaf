import { Children, cloneElement, useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { SCREEN_WIDTH } from '@/common/kit/look/layout';
import { usePaging } from '@/platform/scrolling/usePaging';
import { InertView } from '@/platform/windows/InertView';

/** What a pager adds to the props of its bar. */
export type PagerBarProps = { goToPage: (index: number) => void; activeTab: number };

type PagerProps = ScrollViewProps & {
  /** The pager moves here when first shown and whenever it changes. */
  initialPageIndex: number;
  /** Told at the end of every swipe, also of one that came back to its page. */
  onPageChange?: (change: { from: number; to: number }) => void;
  /** Drawn above the pages, typically a tab bar. */
  barComponent?: React.ReactElement<Partial<PagerBarProps>>;
  animated?: boolean;
  /** Whether `goToPage` sets the page index at once, not only at the end of the movement. */
  useSetPageIndex?: boolean;
  cardWidth?: number;
};

export function Pager({
  children,
  initialPageIndex,
  onPageChange,
  barComponent,
  animated = false,
  useSetPageIndex = false,
  cardWidth = SCREEN_WIDTH,
  ...props
}: PagerProps) {
  const [pageIndex, setPageIndex] = useState(0);
  // The page that is shown or being moved to. The bar may get its index only at the end of the movement. A choice holds
  // until the caller passes another `initialPageIndex`.
  const [chosen, setChosen] = useState({ index: initialPageIndex, initialPageIndex });
  const shownIndex = chosen.initialPageIndex === initialPageIndex ? chosen.index : initialPageIndex;
  const setShownIndex = (index: number) => setChosen({ index, initialPageIndex });

  const { moveTo, scrollViewProps } = usePaging((offset) => {
    const to = Math.round(offset / cardWidth);
    onPageChange?.({ from: pageIndex, to });
    setPageIndex(to);
    setShownIndex(to);
  });

  function goToPage(index: number) {
    moveTo(index * cardWidth, animated);
    setShownIndex(index);
    if (useSetPageIndex) setPageIndex(index);
  }

  // Not the initial page: somebody may have chosen another one before the pages had their place.
  const placePage = useEffectEvent(() => goToPage(shownIndex));
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them moves the pager again
  useEffect(() => {
    // The pages are laid out only after this drawing.
    const waiting = setTimeout(placePage);
    return () => clearTimeout(waiting);
  }, [initialPageIndex, animated, cardWidth, useSetPageIndex]);

  return (
    <>
      {barComponent && cloneElement(barComponent, { goToPage, activeTab: pageIndex })}
      <ScrollView {...scrollViewProps} {...props}>
        {Children.toArray(children).map((page, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a page is its place
          <InertView key={index} isInert={index !== shownIndex} style={{ width: cardWidth }}>
            {page}
          </InertView>
        ))}
      </ScrollView>
    </>
  );
}
