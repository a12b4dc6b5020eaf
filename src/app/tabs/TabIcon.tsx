import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { TabHighlight } from '@/common/kit/art/TabHighlight';
import { move } from '@/common/kit/look/move';
import { COLORS } from '@/common/kit/look/theme';
import { Typography } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useUpdateEffect } from '@/common/useUpdateEffect';

export type TabIconProps = { focused: boolean };

/** The column that every tab's icon and label stand in, over the highlight. */
export function TabIcon({ focused, children }: TabIconProps & { children: React.ReactNode }) {
  return (
    <View style={styles.button}>
      <Highlight focused={focused} />
      <View style={styles.column}>{children}</View>
    </View>
  );
}

export function TabLabel({ text, focused }: { text: string; focused: boolean }) {
  return (
    <Paragraph maxFontSizeMultiplier={1.3} style={[styles.label, focused && Typography.bold700]}>
      {text}
    </Paragraph>
  );
}

const HIGHLIGHT_WIDTH = 50;
const COVER_WAY = 2 * HIGHLIGHT_WIDTH + 10;

/** The marker stroke behind a tab's icon. A cover slides off it when the tab opens, and back over it. */
function Highlight({ focused }: TabIconProps) {
  const offset = focused ? COVER_WAY : 0;
  const [translateX] = useState(() => new Animated.Value(offset));
  useUpdateEffect(() => {
    move(translateX, { toValue: offset, duration: 300, useNativeDriver: true }).start();
  }, [offset]);
  return (
    <View style={styles.container} pointerEvents="none">
      <View style={styles.drawing}>
        <TabHighlight width={HIGHLIGHT_WIDTH} />
      </View>
      <Animated.View style={[styles.cover, { transform: [{ translateX }] }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  button: { flex: 1 },
  // The labels stand on one line, however tall the icons are.
  column: { flex: 1, justifyContent: 'flex-end', alignItems: 'center', paddingBottom: 4 },
  label: { fontSize: 10, color: COLORS.BLACK, margin: 2 },
  container: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  drawing: {
    position: 'absolute',
    top: 2,
    left: '50%',
    width: HIGHLIGHT_WIDTH,
    marginLeft: -HIGHLIGHT_WIDTH / 2,
  },
  cover: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: -10,
    right: -10,
    backgroundColor: COLORS.BACKGROUND,
  },
});
