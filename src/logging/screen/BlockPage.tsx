/*
 * Renders one block in a scroll view and gives the components below it, through a context, two
 * functions that move that view. Position and frame height live in refs filled by the view's own
 * events, so scrolling renders nothing again; only the content's least height is state. A tap that
 * no card handles ends typing and saves.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeypadSize } from '@/common/kit/keypad/keyboardStyles';
import { COLORS } from '@/common/kit/look/theme';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Block } from '@/logging/cards/Block';
import { saveNotes } from '@/logging/editedNotes';
import { LoggingKeyboardDismissingView } from '@/logging/keypad/LoggingKeyboardDismissingView';
import { finishTyping } from '@/logging/saveValue';
import { isMotionReduced } from '@/platform/device/motion';
import { useColumnSize } from '@/platform/windows/columnSize';
import { BEHIND_CARD } from './BottomCard';
import { LoggingScrollViewContext } from './LoggingScrollViewContext';

/** The page's new length has to be there before it can scroll so far. */
const SCROLL_DELAY_MS = 10;
/** How far a touched cell is kept from the keypad below it, and from the bar above the pages. */
const ROOM_BELOW = 90;
const TOP = 130;
const ROOM_ABOVE = 40;

/** The page of one block. What is typed on it stays in sight above the keypad. */
export function BlockPage({ blockId }: { blockId: number }) {
  const dispatch = useAppDispatch();
  // A boolean, so moving from one cell to another does not render the page again.
  const isTyping = useAppSelector(({ editedCell }) => editedCell !== null);
  const keypad = useKeypadSize();
  const { scrolling, leastHeight, scrollViewProps } = useScrolling(keypad.height);

  function finish() {
    dispatch(finishTyping());
    dispatch(saveNotes());
  }

  // Children are asked first for a touch, so only taps they leave alone reach finish. The padding
  // lets the last cells scroll clear of the keypad.
  return (
    <LoggingScrollViewContext value={scrolling}>
      <ScrollView
        {...scrollViewProps}
        keyboardShouldPersistTaps="handled"
        style={styles.page}
        contentContainerStyle={[styles.content, { minHeight: leastHeight }]}
      >
        <View
          onStartShouldSetResponder={() => true}
          onResponderRelease={finish}
          style={[styles.content, isTyping && { paddingBottom: keypad.height }]}
        >
          <LoggingKeyboardDismissingView>
            <Block blockId={blockId} />
          </LoggingKeyboardDismissingView>
        </View>
      </ScrollView>
    </LoggingScrollViewContext>
  );
}

function useScrolling(keypadHeight: number) {
  const { height } = useColumnSize();
  const { top, bottom } = useSafeAreaInsets();
  const scrollView = useRef<React.ComponentRef<typeof ScrollView>>(null);
  const offset = useRef(0);
  const pageHeight = useRef(0);
  const [leastHeight, setLeastHeight] = useState(0);
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(waiting.current), []);

  function scrollTo(y: number, animated: boolean) {
    clearTimeout(waiting.current);
    waiting.current = setTimeout(() => scrollView.current?.scrollTo({ y, animated }), SCROLL_DELAY_MS);
  }

  // With height 800, keypad 300 and bottom 34, lowest is 376, so a touch at 500 scrolls down by
  // 124. With top 47, highest is 177, and a touch at 150 scrolls up by 67, to 217. Between the two
  // nothing moves.
  function scrollToCell(pageY: number) {
    const lowest = height - keypadHeight - ROOM_BELOW - bottom;
    const highest = TOP + top;
    const distance = pageY >= lowest ? pageY - lowest : pageY <= highest ? pageY - highest - ROOM_ABOVE : 0;
    if (distance !== 0) scrollTo(offset.current + distance, !isMotionReduced());
  }

  function scrollBy(distance: number) {
    // Updated at once, without waiting for onScroll, so that quick successive calls add up.
    offset.current = Math.max(0, offset.current + distance);
    // A short page has to be made longer, or it could not scroll so far.
    setLeastHeight(pageHeight.current + offset.current);
    scrollTo(offset.current, false);
  }

  return {
    scrolling: { scrollToCell, scrollBy },
    leastHeight,
    scrollViewProps: {
      ref: scrollView,
      scrollEventThrottle: 30,
      onScroll: ({ nativeEvent }: { nativeEvent: { contentOffset: { y: number } } }) => {
        offset.current = nativeEvent.contentOffset.y;
      },
      onLayout: ({ nativeEvent }: { nativeEvent: { layout: { height: number } } }) => {
        // The height of the visible frame, not of the content: with 600 and an offset of 80, the
        // content needs 680.
        pageHeight.current = nativeEvent.layout.height;
      },
    },
  };
}

/**
 * Both uses of content grow, so a tap below a short block still counts.
 */
const styles = StyleSheet.create({
  page: { ...BEHIND_CARD, flex: 1, backgroundColor: COLORS.WHITE },
  content: { flexGrow: 1 },
});
