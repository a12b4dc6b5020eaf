/*
 * Pages sideways through cards, with the edges of the neighbours looking in. Each page is as wide
 * as the column, while its card is narrower and is shifted and scaled by the scroll offset that
 * all cards share. The parent owns pageIndex: a swipe reports a new index, and a changed index
 * moves the scroll view to its page.
 */
import { useLayoutEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { raisedCard } from '@/common/kit/look/raisedCard';
import { usePaging } from '@/platform/scrolling/usePaging';
import { useColumnSize } from '@/platform/windows/columnSize';
import { InertView } from '@/platform/windows/InertView';

/** Beside the card in the middle its neighbours look in. */
const CARD_SHARE = 0.86;
const NEIGHBOR_SCALE = 0.93;

/**
 * Graphs inside a card use this as their drawing width; a column of 400 gives 344.
 */
export const useCardWidth = () => Math.round(useColumnSize().width * CARD_SHARE);

type CardPagerProps = {
  label: string;
  pageIndex: number;
  onPageChange: (index: number) => void;
  /**
   * Each child needs its own key, which is passed on to the card around it.
   */
  children: React.ReactElement[];
};

/** One card after the other, as they follow the finger. */
export function CardPager({ label, pageIndex, onPageChange, children }: CardPagerProps) {
  const { width } = useColumnSize();
  // Created once and starting at the current page, so that the first frame already has the right
  // card in the middle.
  const [offset] = useState(() => new Animated.Value(pageIndex * width));
  // Rounds to the nearest page: with a width of 400, x = 790 gives page 2. An unchanged index is
  // not reported.
  const { moveTo, scrollViewProps } = usePaging((x) => {
    const index = Math.round(x / width);
    if (index !== pageIndex) onPageChange(index);
  });
  // Changes with the page and also with the column width, so a resize puts the same page back in
  // place, without animation.
  const place = pageIndex * width;
  // biome-ignore lint/correctness/useExhaustiveDependencies: it moves with its page only
  useLayoutEffect(() => moveTo(place, false), [place]);

  return (
    <Animated.ScrollView
      {...scrollViewProps}
      aria-label={label}
      contentOffset={{ x: place, y: 0 }}
      onScroll={Animated.event([{ nativeEvent: { contentOffset: { x: offset } } }], {
        useNativeDriver: true,
      })}
      showsHorizontalScrollIndicator={false}
    >
      {children.map((page, index) => (
        <CardPagerCard key={page.key} index={index} isShown={index === pageIndex} offset={offset}>
          {page}
        </CardPagerCard>
      ))}
    </Animated.ScrollView>
  );
}

type CardPagerCardProps = {
  index: number;
  isShown: boolean;
  offset: Animated.Value;
  children: React.ReactNode;
};

function CardPagerCard({ index, isShown, offset, children }: CardPagerCardProps) {
  const { width } = useColumnSize();
  const cardWidth = useCardWidth();
  // How far a card is moved from its own page, which is out of sight, so that it looks in at the edge of the screen.
  const shift = (width - cardWidth * NEIGHBOR_SCALE) / 2 + PADDING_INCREMENT;
  // Takes the values for one page before, at and one page after this card. For card 1 in a column
  // of 400 these are the offsets 0, 400 and 800.
  const follow = (outputRange: number[]) =>
    offset.interpolate({
      inputRange: [index - 1, index, index + 1].map((page) => page * width),
      outputRange,
      extrapolate: 'clamp',
    });
  // The shift comes before the scale so that it is not itself scaled down; the other way round,
  // neighbours would look in less far.
  const transform = [
    { translateX: follow([-shift, 0, shift]) },
    { scale: follow([NEIGHBOR_SCALE, 1, NEIGHBOR_SCALE]) },
  ];
  return (
    <InertView isInert={!isShown} style={[styles.page, { width }]}>
      <Animated.View style={[raisedCard, styles.card, { width: cardWidth, transform }]}>
        {children}
      </Animated.View>
    </InertView>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingVertical: PADDING_INCREMENT },
  card: { flex: 1, overflow: 'hidden', paddingVertical: 2 * PADDING_INCREMENT },
});
