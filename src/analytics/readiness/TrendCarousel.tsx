/*
 * Frames a set of cards with a heading, a period picker, a pager and page dots. The page is kept
 * here, while the period belongs to the parent. Control passes back and forth once: the parent's
 * children function receives drawCards and calls it, when it has something to show, with a
 * function that draws the card for a key. Until then the header stands alone.
 */
import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { PeriodPicker } from '@/analytics/PeriodPicker';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { useEntrance } from '@/common/kit/look/useEntrance';
import { PageTurner } from '@/common/kit/screens/PageTurner';
import { H2 } from '@/common/kit/text/H2';
import { H4 } from '@/common/kit/text/H4';
import { useUpdateEffect } from '@/common/useUpdateEffect';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { say } from '@/platform/text/say';
import { CardPager } from './CardPager';

/**
 * Key ties the items to the drawing function, so a caller's function is given just the keys it
 * listed.
 */
type TrendCarouselProps<Key extends string> = {
  heading: string;
  /** Beside the heading. */
  info?: React.ReactNode;
  /**
   * At least one, as the title is read from the current item without a check. The keys must
   * differ, since they identify the cards.
   */
  items: { title: string; key: Key }[];
  periods: { label: string }[];
  periodIndex: number;
  onPeriodChange: (index: number) => void;
  /** The usage event of a swipe. */
  swipeEvent: string;
  /** Draws the cards, or says why there are none. */
  children: (drawCards: (draw: (key: Key) => React.ReactNode) => React.ReactNode) => React.ReactNode;
};

/** A card for each score, over a time that can be chosen. */
export function TrendCarousel<Key extends string>({
  heading,
  info,
  items,
  periods,
  periodIndex,
  onPeriodChange,
  swipeEvent,
  children,
}: TrendCarouselProps<Key>) {
  // Held above the cards, so the page survives when they give way to a spinner during a change of
  // period.
  const [pageIndex, setPageIndex] = useState(0);
  const { title } = items[pageIndex];

  // Tied to the page alone, so a new period is not announced. The second of five cards would be
  // spoken as “Mood, page 2 of 5”.
  useUpdateEffect(() => say(`${title}, ${placeOf(pageIndex, items.length)}`), [pageIndex]);

  // Swipes and the page turner's buttons both come through here, so both are tracked under the
  // swipe event.
  function turnTo(index: number) {
    setPageIndex(index);
    EventTrackingService.track(swipeEvent, { title: items[index].title });
  }

  // The title's key is its own text: a new page mounts a new Title, which is what starts its
  // entrance again.
  return (
    <View style={styles.carousel}>
      <View style={styles.header}>
        <View style={styles.titles}>
          <View style={styles.heading}>
            <H4>{heading}</H4>
            {info}
          </View>
          <Title key={title}>{title}</Title>
        </View>
        <PeriodPicker
          title="Choose Time Period"
          labels={periods.map(({ label }) => label)}
          selectedIndex={periodIndex}
          onSelect={onPeriodChange}
        />
      </View>
      {children((draw) => (
        <>
          <CardPager label={heading} pageIndex={pageIndex} onPageChange={turnTo}>
            {items.map(({ key }) => (
              <View key={key}>{draw(key)}</View>
            ))}
          </CardPager>
          <PageTurner
            pageIndex={pageIndex}
            pageCount={items.length}
            turnTo={turnTo}
            what={`card, ${heading}`}
            style={styles.places}
          >
            <PageDots count={items.length} current={pageIndex} />
          </PageTurner>
        </>
      ))}
    </View>
  );
}

/** Slides in with its page. */
function Title({ children }: { children: string }) {
  const entrance = useEntrance(300);
  // Bound to the same value as the opacity: halfway in, the title is 25 to the left of its place
  // and half visible.
  const translateX = entrance.interpolate({ inputRange: [0, 1], outputRange: [-50, 0] });
  return (
    <Animated.View style={{ opacity: entrance, transform: [{ translateX }] }}>
      <H2>{children}</H2>
    </Animated.View>
  );
}

/**
 * Counts from 1 for the listener, though the index counts from 0.
 */
const placeOf = (index: number, count: number) => `page ${index + 1} of ${count}`;

/**
 * A screen reader meets the row as one image with the place as its label, since single dots would
 * tell it nothing.
 */
const PageDots = ({ count, current }: { count: number; current: number }) => (
  <View accessible role="img" aria-label={placeOf(current, count)} style={styles.dots}>
    {Array.from({ length: count }, (_, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
      <View key={index} style={[styles.dot, index === current && styles.currentDot]} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  carousel: { paddingTop: 2 * PADDING_INCREMENT, backgroundColor: COLORS.WHITE },
  header: { ...Layout.rowRowSpaceBetween, gap: PADDING_INCREMENT, marginHorizontal: 3 * PADDING_INCREMENT },
  titles: { flexShrink: 1 },
  heading: { ...Layout.rowRowJustifiedLeft, gap: PADDING_INCREMENT },
  places: { margin: 2 * PADDING_INCREMENT },
  dots: { flexDirection: 'row' },
  dot: {
    width: 10,
    height: 10,
    marginHorizontal: PADDING_INCREMENT,
    borderWidth: 2,
    borderRadius: 5,
    borderColor: COLORS.LIGHT_GRAY,
  },
  currentDot: { borderColor: COLORS.BLACK },
});
