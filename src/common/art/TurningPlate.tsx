/*
 * Turns the outline of a plate over a marker stroke that stands still. One animated value runs
 * from 0 to 1 again and again from mount to unmount, and is read as an angle.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { COLORS } from '../theme';

const SIZE = 40;

/** A weight plate that turns while the app loads. */
export function TurningPlate() {
  // Kept in state, so that a new render goes on with the same value instead of starting at 0.
  const [turn] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const turning = Animated.loop(
      Animated.timing(turn, { toValue: 1, duration: 1600, easing: Easing.linear, useNativeDriver: true }),
    );
    turning.start();
    // Without this the loop would go on after the plate is gone.
    return () => turning.stop();
  }, [turn]);
  // A quarter of the way, after 400 ms, this is 90 degrees. Both ends look the same, so the
  // restart can't be seen.
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });

  // The circles look alike at every angle; it is the broken inner ring that shows the turning.
  return (
    <View style={styles.canvas}>
      <View style={styles.highlight}>
        <Svg width={SIZE} height={SIZE} viewBox="0 0 40 40">
          <Path
            d="M7 27 L33 14"
            stroke={COLORS.PRIMARY_HIGHLIGHT}
            strokeWidth={14}
            strokeLinecap="round"
            fill="none"
          />
        </Svg>
      </View>
      <Animated.View style={{ transform: [{ rotate }] }}>
        <Svg width={SIZE} height={SIZE} viewBox="0 0 40 40">
          <Circle cx={20} cy={20} r={15} stroke={COLORS.BLACK} strokeWidth={2} fill="none" />
          <Circle cx={20} cy={20} r={4} stroke={COLORS.BLACK} strokeWidth={2} fill="none" />
          <Path
            d="M20 10 A10 10 0 0 1 28.7 15 M28.7 25 A10 10 0 0 1 11.3 25 M11.3 15 A10 10 0 0 1 13.6 12.3"
            stroke={COLORS.BLACK}
            strokeWidth={2}
            strokeLinecap="round"
            fill="none"
          />
        </Svg>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  canvas: { width: SIZE, height: SIZE },
  highlight: { position: 'absolute' },
});
