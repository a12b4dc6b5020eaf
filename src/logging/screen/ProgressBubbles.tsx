import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, ScrollView, StyleSheet, View } from 'react-native';
import type { RootState } from '@/app/store';
import { move } from '@/common/kit/look/move';
import { COLORS } from '@/common/kit/look/theme';
import { useAppSelector } from '@/core/hooks';
import {
  type LoggingPage,
  selectLoggingPage,
  selectLoggingPages,
  selectOpenSession,
} from '@/logging/openSession';
import { isMotionReduced } from '@/platform/device/motion';
import { useColumnSize } from '@/platform/windows/columnSize';
import { isSessionComplete } from '@/training/completion';
import { selectTotals } from './totals';

const MOST_WITHOUT_SCROLLING = 11;
const SMALL = 10;
const LARGE = 20;
const GAP = 6;
/** The button, the clock and the dots beside the scrolling row. */
const ROOM_BESIDE_ROW = 112 + 3 * (SMALL + GAP);
const MOST_AROUND = 6;

/** A dot for each page, large for the one that is shown and filled when it is done. */
export function ProgressBubbles({ sessionId }: { sessionId: number }) {
  const pages = useAppSelector(selectLoggingPages);
  const page = useAppSelector(selectLoggingPage) ?? 'end';
  const draw = (shown: LoggingPage) => (
    <Bubble key={shown} page={shown} sessionId={sessionId} isSelected={shown === page} />
  );
  const blocks = pages.filter((one) => typeof one === 'number');
  return (
    <View role="img" aria-label={`Page ${pages.indexOf(page) + 1} of ${pages.length}`} style={styles.row}>
      {pages.filter((one) => one === 'survey' || one === 'instructions').map(draw)}
      {blocks.length > MOST_WITHOUT_SCROLLING ? (
        <ScrollingRow index={blocks.indexOf(Number(page))}>{blocks.map(draw)}</ScrollingRow>
      ) : (
        blocks.map(draw)
      )}
      {draw('end')}
    </View>
  );
}

/** Keeps the dot of the shown block in its middle. */
function ScrollingRow({ index, children }: { index: number; children: React.ReactNode }) {
  const scrollView = useRef<React.ComponentRef<typeof ScrollView>>(null);
  const width = useRef(0);
  const room = useColumnSize().width - ROOM_BESIDE_ROW - LARGE - GAP;
  // As many before the large one as after it, and none in part.
  const around = Math.min(MOST_AROUND, Math.floor(room / 2 / (SMALL + GAP)));
  const rowWidth = 2 * around * (SMALL + GAP) + (index >= 0 ? LARGE : SMALL) + GAP;
  const x = (index - around) * (SMALL + GAP);
  useEffect(() => {
    if (index >= 0) scrollView.current?.scrollTo({ x, animated: !isMotionReduced() });
  }, [index, x]);
  return (
    <ScrollView
      ref={scrollView}
      horizontal
      // Browsers give the focus to a scrolling row without controls, so that keys can scroll it. Here that is of no use: the
      // label says which page is shown.
      tabIndex={-1}
      showsHorizontalScrollIndicator={false}
      onContentSizeChange={(newWidth) => {
        // The large dot alone changes the width by less. So dots have come or gone, or the row is in view again: it could
        // not scroll before.
        const isNew = Math.abs(newWidth - width.current) > LARGE - SMALL;
        if (isNew && index >= 0) scrollView.current?.scrollTo({ x, animated: false });
        width.current = newWidth;
      }}
      style={[styles.scroll, { maxWidth: rowWidth }]}
      contentContainerStyle={styles.row}
    >
      {children}
    </ScrollView>
  );
}

type BubbleProps = { page: LoggingPage; sessionId: number; isSelected: boolean };

function Bubble({ page, sessionId, isSelected }: BubbleProps) {
  const isDone = useAppSelector((state) => isPageDone(state, page, sessionId));
  const [size] = useState(() => new Animated.Value(SMALL));
  useEffect(() => {
    const growing = move(size, {
      toValue: isSelected ? LARGE : SMALL,
      duration: 500,
      easing: Easing.elastic(1),
      useNativeDriver: false,
    });
    growing.start();
    return () => growing.stop();
  }, [size, isSelected]);
  return (
    // The dot gets the room for its full size before it has grown: a row that grew with it would end in half a dot.
    <View style={[styles.place, isSelected && styles.placeOfLarge]}>
      <Animated.View style={[styles.bubble, isDone && styles.done, { width: size, height: size }]} />
    </View>
  );
}

function isPageDone(state: RootState, page: LoggingPage, sessionId: number) {
  const { surveyLookup, viewedInstructions, blockLookup, exerciseLookup } = state.training;
  if (page === 'end') return false;
  if (page === 'instructions') {
    const session = selectOpenSession(state);
    const isDone = session !== undefined && isSessionComplete(session, blockLookup, exerciseLookup);
    return isDone || viewedInstructions[sessionId] === true;
  }
  if (page === 'survey') {
    const { questions = [] } = surveyLookup[sessionId] ?? {};
    return questions.length > 0 && questions.every(({ selected }) => selected.length > 0);
  }
  const { completedSets, totalSets } = selectTotals(state).blocks[page] ?? {};
  return totalSets > 0 && completedSets === totalSets;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: 30 },
  scroll: { borderRadius: 20, backgroundColor: COLORS.WHITE },
  place: { width: SMALL + GAP, alignItems: 'center' },
  placeOfLarge: { width: LARGE + GAP },
  bubble: { borderWidth: 2, borderRadius: 10, borderColor: COLORS.GREEN },
  // Filled by a wide border, too: in a browser that is set to use its own colours, borders stay and backgrounds vanish.
  done: { borderWidth: 5, backgroundColor: COLORS.GREEN },
});
