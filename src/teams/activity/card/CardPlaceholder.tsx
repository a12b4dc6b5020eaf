/*
 * Draws the grey silhouette of a feed card, as wide as the column, whose opacity pulses while the
 * real card loads. `drawCard` joins the subpaths from `bar` and `disc` into one string for a
 * single `Path`, and `usePulse` supplies the animated opacity of the view around it.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { useColumnSize } from '@/platform/windows/columnSize';

/**
 * One round takes 500 ms up and 1000 ms down, so ten end after about 15 seconds, and the shape
 * then rests at 0.6.
 */
const ROUNDS = 10;
/** As high as most cards, so that little moves when they come. */
const HEIGHT = 320;

/** The shape of a card that is on its way, drawn as a single path: many of them come and go while somebody scrolls. */
export function CardPlaceholder() {
  const opacity = usePulse();
  const { width } = useColumnSize();
  return (
    <Animated.View aria-hidden style={[styles.card, { opacity }]}>
      <Svg width={width} height={HEIGHT}>
        <Path d={drawCard(width)} fill={COLORS.LIGHT_GRAY} />
      </Svg>
    </Animated.View>
  );
}

// On whole points, or their edges would be blurred.
const bar = (left: number, top: number, width: number, height = 10) =>
  `M${Math.round(left)} ${top}h${width}v${height}h${-width}z`;

const disc = (left: number, top: number, size: number) => {
  const half = size / 2;
  // Half a circle, used twice: an SVG arc that ends where it began draws nothing, so one arc
  // cannot make the whole disc.
  const round = `a${half} ${half} 0 1 1`;
  return `M${Math.round(left)} ${top + half}${round} ${size} 0${round} ${-size} 0z`;
};

function drawCard(width: number) {
  const left = 2 * PADDING_INCREMENT;
  const room = width - 2 * left;
  const person = [disc(left, 16, 40), bar(left + 48, 22, 105), bar(left + 48, 40, 75)];
  const figures = [0, 1, 2, 3, 4].flatMap((figure) => {
    // The widest bar is 47, so the fifth figure ends exactly at the right edge. With a room of 343
    // the figures begin 74 points apart, the last at 296.
    const place = left + (figure * (room - 47)) / 4;
    return [disc(place + 7.5, 72, 32), bar(place + 4, 112, 39, 20), bar(place, 140, 47)];
  });
  const notes = [bar(left, 166, room), bar(left, 192, 139), bar(left, 218, room, 1)];
  // Each button is 96 wide, so they span -112 to -16 and 16 to 112, evenly about the middle.
  const buttons = [-112, 16].flatMap((fromMiddle) => {
    const place = width / 2 + fromMiddle;
    return [disc(place, 235, 28), bar(place + 36, 243, 60, 12)];
  });
  return [...person, ...figures, ...notes, ...buttons].join('');
}

function usePulse() {
  const [opacity] = useState(() => new Animated.Value(0.6));
  useEffect(() => {
    const fade = (toValue: number, duration: number) =>
      Animated.timing(opacity, { toValue, duration, useNativeDriver: true, isInteraction: false });
    const pulse = Animated.loop(Animated.sequence([fade(1, 500), fade(0.6, 1000)]), { iterations: ROUNDS });
    pulse.start();
    return () => pulse.stop();
  }, [opacity]);
  return opacity;
}

const styles = StyleSheet.create({ card: { backgroundColor: COLORS.WHITE } });
