/*
 * Draws the stroke behind a tab's icon and animates the cover that hides or shows it.
 */
import { useState } from 'react';
import { Animated, StyleSheet, View, type ViewStyle } from 'react-native';
import { TabHighlight } from '@/common/kit/art/TabHighlight';
import { COLORS } from '@/common/kit/look/theme';
import { useUpdateEffect } from '@/common/useUpdateEffect';

export const HIGHLIGHT_WIDTH = 50;
/**
 * The cover starts at -10, so this way of 110 takes its left edge to 100. A centred stroke in a
 * tab 100 wide ends at 75 and is then free.
 */
const COVER_WAY = 2 * HIGHLIGHT_WIDTH + 10;

type NavIconHighlightProps = { focused: boolean; highlightPosition: ViewStyle };

/** The marker stroke behind a tab's icon. A cover slides off it when the tab opens, and back over it. */
export function NavIconHighlight({ focused, highlightPosition }: NavIconHighlightProps) {
  const offset = focused ? COVER_WAY : 0;
  // Made once and kept across renders. It begins at the offset of the first render, so a tab that
  // is open from the start shows its stroke without a slide.
  const [translateX] = useState(() => new Animated.Value(offset));
  useUpdateEffect(() => {
    Animated.timing(translateX, { toValue: offset, duration: 300, useNativeDriver: true }).start();
  }, [offset]);
  return (
    <View style={styles.container} pointerEvents="none">
      <View style={[styles.drawing, highlightPosition]}>
        <TabHighlight width={HIGHLIGHT_WIDTH} />
      </View>
      <Animated.View style={[styles.cover, { transform: [{ translateX }] }]} />
    </View>
  );
}

/**
 * The container clips the cover once it has slid out, so it doesn't lie over the next tab. The
 * cover hides the stroke only by having the colour of the bar's background.
 */
const styles = StyleSheet.create({
  container: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  drawing: { position: 'absolute', width: HIGHLIGHT_WIDTH },
  cover: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: -10,
    right: -10,
    backgroundColor: COLORS.BACKGROUND,
  },
});
