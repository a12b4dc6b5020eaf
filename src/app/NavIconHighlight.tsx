/*
 * Paints the marker stroke at all times and hides it with a cover in the background colour, so
 * opening a tab only moves the cover's left edge.
 */
import { StyleSheet, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { TabHighlight } from '@/common/art/TabHighlight';
import { COLORS } from '@/common/theme';

export const HIGHLIGHT_WIDTH = 50;

type NavIconHighlightProps = { focused: boolean; highlightPosition: ViewStyle };

/** The marker stroke behind a tab's icon. A cover slides off it when the tab opens, and back over it. */
export function NavIconHighlight({ focused, highlightPosition }: NavIconHighlightProps) {
  // With the stroke centred in a tab 80 wide, it spans 15 to 65. The focused cover starts at 100,
  // clear of it; the unfocused one reaches 10 past both sides.
  return (
    <View style={styles.container} pointerEvents="none">
      <View style={[styles.drawing, highlightPosition]}>
        <TabHighlight width={HIGHLIGHT_WIDTH} />
      </View>
      <Animated.View style={[styles.cover, sliding, { left: focused ? 2 * HIGHLIGHT_WIDTH : -10 }]} />
    </View>
  );
}

const sliding = { transitionProperty: 'left', transitionDuration: 300 } as const;

const styles = StyleSheet.create({
  container: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  drawing: { position: 'absolute', width: HIGHLIGHT_WIDTH },
  cover: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: -10,
    backgroundColor: COLORS.BACKGROUND,
  },
});
