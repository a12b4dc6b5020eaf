/*
 * Draws a plot that scrolls sideways under a fixed line, where session i lies in the middle at an
 * offset of i times RECORD_WIDTH. That one offset drives the rest: the cursor's height is
 * interpolated from it, a listener works out which sections to draw, and the position passed on by
 * usePaging becomes the index for onSelection. The selected index belongs to the parent and comes
 * back as a prop. The page turner and the accessibility actions therefore move the scroll position
 * and do not set the selection themselves.
 */
import { startTransition, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { EdgeFade } from '@/common/charts/EdgeFade';
import { formatDay } from '@/common/dates';
import { HapticFeedback } from '@/common/kit/buttons/HapticFeedback';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { PageTurner } from '@/common/kit/screens/PageTurner';
import { usePaging } from '@/platform/scrolling/usePaging';
import { say } from '@/platform/text/say';
import { useColumnSize } from '@/platform/windows/columnSize';
import { PlotSection, RECORD_WIDTH, SECTION_LENGTH } from './PlotSection';
import { GRAPH_HEIGHT, ScoreLabels, ScoreScale, scoreScale } from './ScoreScale';
import type { TrendPoint } from './trendPoints';

/**
 * Serves both as the slider's value and as the words spoken after a page turn, so the two agree.
 */
const nameOf = ({ date, value }: TrendPoint) => `${formatDay(date)}: ${value} of 5`;

type ScrollableScatterPlotProps = {
  /** At least one. */
  points: TrendPoint[];
  averageValue: number;
  standardDeviation: number;
  /**
   * Must lie within the points, as it is used to read one of them without a check.
   */
  selectedIndex: number;
  /** Told which session has come to rest under the line in the middle. */
  onSelection: (index: number) => void;
};

/** How ready the athlete was, session by session: a drag brings one after the other to the middle. */
export function ScrollableScatterPlot({
  points,
  averageValue,
  standardDeviation,
  selectedIndex,
  onSelection,
}: ScrollableScatterPlotProps) {
  const { width } = useColumnSize();
  // The cursor's stops repeat this last point one step further on: an interpolation needs at least
  // two stops, and a single session would give just one.
  const last = points.length - 1;
  const { offset, section, scrollViewProps, moveTo } = useDrag(last, onSelection);

  const showSession = (index: number) => moveTo(index * RECORD_WIDTH, true);

  // Follows the straight line from dot to dot.
  const cursorY = offset.interpolate({
    inputRange: [...points.keys(), points.length].map((index) => index * RECORD_WIDTH),
    outputRange: [...points, points[last]].map((point) => scoreScale(point.value)),
    extrapolate: 'clamp',
  });

  // The content is wider than the window by last times RECORD_WIDTH, so the furthest scroll
  // position is exactly the newest session. The left inset of half the remaining width puts
  // session 0 in the middle at offset 0. Three sections at most are drawn, and those that start
  // after the last point are dropped: if a section held 10 and last were 25, section 2 would start
  // at 20 and stay, while section 3 would go. Keys by section index keep the ones that remain
  // mounted as the window moves on.
  return (
    <View style={styles.plot}>
      <ScoreScale width={width} averageValue={averageValue} standardDeviation={standardDeviation} />
      <Animated.ScrollView
        {...scrollViewProps}
        accessible
        role="slider"
        aria-label="Readiness by session"
        aria-valuemin={0}
        aria-valuemax={last}
        aria-valuenow={selectedIndex}
        aria-valuetext={nameOf(points[selectedIndex])}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) =>
          showSession(selectedIndex + (nativeEvent.actionName === 'increment' ? 1 : -1))
        }
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={{ width: width + last * RECORD_WIDTH }}
      >
        {[section - 1, section, section + 1]
          .filter((index) => index >= 0 && index * SECTION_LENGTH <= last)
          .map((index) => (
            <PlotSection
              key={index}
              points={points}
              start={index * SECTION_LENGTH}
              left={(width - RECORD_WIDTH) / 2}
              selectedIndex={selectedIndex}
            />
          ))}
      </Animated.ScrollView>
      <EdgeFade side="left" width={60} height={HEIGHT} />
      <EdgeFade side="right" width={60} height={HEIGHT} />
      <ScoreLabels />
      <View style={styles.middle}>
        <View style={styles.line} />
        <Animated.View style={[styles.cursor, { transform: [{ translateY: cursorY }] }]}>
          <View style={styles.dot} />
        </Animated.View>
      </View>
      <PageTurner
        pageIndex={selectedIndex}
        pageCount={points.length}
        turnTo={(index) => {
          showSession(index);
          // Named by the index asked for, since selectedIndex still holds the session before.
          say(nameOf(points[index]));
        }}
        what="session"
        style={styles.turner}
      />
    </View>
  );
}

/** The scroll position, and what follows from it. It begins at the newest session. */
function useDrag(last: number, onSelection: (index: number) => void) {
  // The animated value, the scroll view's first offset and the first moveTo all start from this
  // number, so cursor and plot agree from the beginning.
  const end = last * RECORD_WIDTH;
  // Created once and kept; a new value on a later render would lose the listener and the scroll
  // event bound to the old one.
  const [offset] = useState(() => new Animated.Value(end));
  const [section, setSection] = useState(Math.floor(last / SECTION_LENGTH));
  // A ref, because passing a session should not by itself cause a render.
  const nearest = useRef(last);

  // Rounds to the nearest session and holds the result in range, as a scroll view that bounces
  // reports offsets outside its content. With a RECORD_WIDTH of 50, an x of 130 would give 2.6 and
  // so session 3, and an x of -20 session 0.
  const toIndex = (x: number) => Math.min(last, Math.max(0, Math.round(x / RECORD_WIDTH)));
  const { moveTo, scrollViewProps } = usePaging((x) => onSelection(toIndex(x)), RECORD_WIDTH);

  // Runs for each reported offset, but goes on only when the nearest session changes, which makes
  // it one tap per session passed and not one per frame. As an effect event it sees the current
  // last without the listener being added again.
  const pass = useEffectEvent((x: number) => {
    const index = toIndex(x);
    if (index === nearest.current) return;
    nearest.current = index;
    HapticFeedback.tap();
    // Only what is near is drawn, and the finger does not wait for it.
    startTransition(() => setSection(Math.floor(index / SECTION_LENGTH)));
  });
  useEffect(() => {
    const listener = offset.addListener(({ value }) => pass(value));
    return () => offset.removeListener(listener);
  }, [offset]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: from then on it is the finger's
  useLayoutEffect(() => moveTo(end, false), []);

  // The offset is written on the native side, so the cursor keeps up with the finger even when
  // JavaScript is busy.
  const onScroll = Animated.event([{ nativeEvent: { contentOffset: { x: offset } } }], {
    useNativeDriver: true,
  });
  // Both own properties come after the spread so that they win over any of the same name from
  // usePaging.
  return {
    offset,
    section,
    moveTo,
    scrollViewProps: { ...scrollViewProps, contentOffset: { x: end, y: 0 }, onScroll },
  };
}

const HEIGHT = GRAPH_HEIGHT + 86;
/**
 * The cursor's diameter. Its top of 9 - 15 = -6 puts its middle at 9, the same shift that
 * ScoreScale gives its band, so a translation by the scaled score lands at the right height.
 */
const CURSOR = 30;

/**
 * The middle layer covers the whole plot and must let touches through, or the scroll view beneath
 * it could not be dragged.
 */
const styles = StyleSheet.create({
  plot: { height: HEIGHT },
  turner: { position: 'absolute', left: 0, right: 0, bottom: 0, gap: 3 * PADDING_INCREMENT },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', pointerEvents: 'none' },
  line: {
    position: 'absolute',
    top: 8,
    width: 3,
    height: GRAPH_HEIGHT + 1,
    backgroundColor: COLORS.BLUE,
  },
  cursor: {
    position: 'absolute',
    top: 9 - CURSOR / 2,
    width: CURSOR,
    height: CURSOR,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: CURSOR / 2,
    backgroundColor: COLORS.BLUE_25_PERCENT,
  },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: COLORS.BLUE },
});
