/*
 * Cycles through the drawings while something loads. An interval picks the next frame and sets the
 * shared progress values to 1; a timeout, started anew for each frame, sets the frame's progress
 * back to 0. The animated styles follow these values, so React renders only when the frame
 * changes.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { Dumbbell } from './art/Dumbbell';
import { Kettlebell } from './art/Kettlebell';
import { MarkerStroke } from './art/MarkerStroke';
import { Stopwatch } from './art/Stopwatch';
import { Layout, PADDING_INCREMENT } from './layout';
import { Paragraph } from './Paragraph';
import { COLORS } from './theme';

const CYCLE_TIME_MS = 1500;
/**
 * Must stay below the cycle time: the remaining 300 ms let a drawing fade before the next one
 * replaces it.
 */
const SHOWN_MS = 1200;
const WIDTH = 125;
const HEIGHT = 100;
/**
 * Critical damping would be 20 here (twice the root of 100 times 1), so 8 makes the icon overshoot
 * and bounce.
 */
const SPRING = { damping: 8, stiffness: 100, mass: 1 };

const frames = [
  { icon: <Stopwatch size={HEIGHT} />, highlight: <MarkerStroke shape="scribbled" /> },
  { icon: <Dumbbell size={HEIGHT} />, highlight: <MarkerStroke shape="rising" /> },
  { icon: <Kettlebell size={HEIGHT} />, highlight: <MarkerStroke shape="falling" /> },
];

/** Three drawings that pop in, one after the other. */
export function LoadingAnimation() {
  const [frameIndex, setFrameIndex] = useState(0);
  // Both values start at 0, so nothing is visible until the first tick, after 1500 ms.
  const frameProgress = useSharedValue(0);
  const textProgress = useSharedValue(0);

  useEffect(() => {
    const turning = setInterval(() => {
      setFrameIndex((index) => (index + 1) % frames.length);
      frameProgress.set(1);
      // Never set back to 0: the text fades in once and stays, while the drawings come and go.
      textProgress.set(1);
    }, CYCLE_TIME_MS);
    return () => clearInterval(turning);
  }, [frameProgress, textProgress]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: every frame goes away by itself
  useEffect(() => {
    // A frame that appears at 1500 ms starts to leave at 2700 ms, and the next one comes at 3000
    // ms.
    const hiding = setTimeout(() => frameProgress.set(0), SHOWN_MS);
    return () => clearTimeout(hiding);
  }, [frameIndex, frameProgress]);

  // The view clips its content, so growing from 0 to 125 in 225 ms uncovers the stroke from left
  // to right, as if it were being drawn.
  const highlightStyle = useAnimatedStyle(() => ({
    width: withTiming(frameProgress.get() * WIDTH, { duration: 0.15 * CYCLE_TIME_MS }),
  }));
  const iconStyle = useAnimatedStyle(() => ({
    opacity: withTiming(frameProgress.get()),
    transform: [{ scale: withSpring(frameProgress.get() * 0.8, SPRING) }],
  }));
  const textStyle = useAnimatedStyle(() => ({ opacity: withTiming(textProgress.get()) }));

  const { icon, highlight } = frames[frameIndex];
  return (
    <View style={styles.container}>
      <View style={styles.frame}>
        <Animated.View style={[styles.highlight, highlightStyle]}>{highlight}</Animated.View>
        <Animated.View style={iconStyle}>{icon}</Animated.View>
      </View>
      <Animated.View style={textStyle}>
        <Paragraph style={styles.text}>Warming Up</Paragraph>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { alignItems: 'center' },
  frame: { ...Layout.columnJustifyCenter, width: WIDTH, height: HEIGHT },
  highlight: { position: 'absolute', left: 0, height: HEIGHT, overflow: 'hidden' },
  text: { marginTop: 2 * PADDING_INCREMENT, fontSize: 16, textAlign: 'center', color: COLORS.BLACK },
});
