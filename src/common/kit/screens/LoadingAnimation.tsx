/*
 * Runs an endless cycle on one interval. Every 1500 ms a turn picks the next drawing and brings in
 * its opacity, scale and highlight together, and 1200 ms later a timeout takes them out again. The
 * text fades in on the first turn and then stays. The animated values live in state, so redrawing
 * for a new frame doesn't reset them.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { Drawing } from '@/common/kit/art/Drawing';
import { Dumbbell } from '@/common/kit/art/Dumbbell';
import { Kettlebell } from '@/common/kit/art/Kettlebell';
import { Stopwatch } from '@/common/kit/art/Stopwatch';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { move } from '@/common/kit/look/move';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { isMotionReduced } from '@/platform/device/motion';

const CYCLE_TIME_MS = 1500;
/**
 * Must stay below `CYCLE_TIME_MS`. The 300 ms left over are just what the fade-out takes, so the
 * drawing is gone before the next one replaces it.
 */
const SHOWN_MS = 1200;
const WIDTH = 125;
const HEIGHT = 100;
const SPRING = { damping: 8, stiffness: 100, mass: 1, useNativeDriver: true };

const frames = [
  { icon: <Stopwatch size={HEIGHT} />, marker: 'scribbled' },
  { icon: <Dumbbell size={HEIGHT} />, marker: 'rising' },
  { icon: <Kettlebell size={HEIGHT} />, marker: 'falling' },
] as const;

/** Three drawings that pop in, one after the other. */
export function LoadingAnimation() {
  // Undefined until the first turn, 1500 ms after mounting.
  const [frameIndex, setFrameIndex] = useState<number>();
  const [opacity] = useState(() => new Animated.Value(0));
  const [scale] = useState(() => new Animated.Value(0));
  const [highlightWidth] = useState(() => new Animated.Value(0));
  const [textOpacity] = useState(() => new Animated.Value(0));

  useEffect(() => {
    // The flag doubles as a factor: 1 leads to opacity 1, scale 0.8 and width 125, and 0 takes all
    // three back to 0. The highlight takes 0.15 * 1500 = 225 ms and runs without the native
    // driver, which can't animate `width`.
    const show = (isShown: 0 | 1) =>
      Animated.parallel([
        Animated.timing(opacity, { toValue: isShown, duration: 300, useNativeDriver: true }),
        move(scale, { toValue: isShown * 0.8, ...SPRING }),
        move(highlightWidth, {
          toValue: isShown * WIDTH,
          duration: 0.15 * CYCLE_TIME_MS,
          useNativeDriver: false,
        }),
      ]).start();
    let hiding: ReturnType<typeof setTimeout>;
    const turning = setInterval(() => {
      // The missing index counts as 0, so the first turn gives 1, the dumbbell. Then come 2, 0 and
      // 1 again.
      setFrameIndex((index = 0) => (index + 1) % frames.length);
      show(1);
      Animated.timing(textOpacity, { toValue: 1, duration: 300, useNativeDriver: true }).start();
      // With reduced motion only the first drawing shows.
      if (isMotionReduced()) clearInterval(turning);
      else hiding = setTimeout(() => show(0), SHOWN_MS);
    }, CYCLE_TIME_MS);
    // Leaving before the first turn is fine too: `hiding` is still undefined then, and clearing
    // that does nothing.
    return () => {
      clearInterval(turning);
      clearTimeout(hiding);
    };
  }, [opacity, scale, highlightWidth, textOpacity]);

  // Most waits are over before the first drawing pops in.
  if (frameIndex === undefined) return null;

  const { icon, marker } = frames[frameIndex];
  return (
    <View style={styles.container}>
      <View style={styles.frame}>
        <Animated.View style={[styles.highlight, { width: highlightWidth }]}>
          <Drawing width={WIDTH} height={HEIGHT} paper={[WIDTH, HEIGHT]} marker={marker} />
        </Animated.View>
        <Animated.View style={{ opacity, transform: [{ scale }] }}>{icon}</Animated.View>
      </View>
      <Animated.View style={{ opacity: textOpacity }}>
        <Paragraph style={styles.text}>Warming Up</Paragraph>
      </Animated.View>
    </View>
  );
}

/**
 * The highlight clips its drawing, so its growing width uncovers the marker from left to right.
 */
const styles = StyleSheet.create({
  container: { alignItems: 'center' },
  frame: { ...Layout.columnJustifyCenter, width: WIDTH, height: HEIGHT },
  highlight: { position: 'absolute', left: 0, height: HEIGHT, overflow: 'hidden' },
  text: { marginTop: 2 * PADDING_INCREMENT, fontSize: 16, textAlign: 'center', color: COLORS.BLACK },
});
