/*
 * Lays a rotating plate over a marker stroke that stands still. One animated value drives the
 * rotation: an effect starts its loop on mount and stops it on unmount, and with reduced motion it
 * stays at 0.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { Circle, Path } from 'react-native-svg';
import { isMotionReduced } from '@/platform/device/motion';
import { Drawing } from './Drawing';

const SIZE = 40;

/** A weight plate that turns while the app loads. */
export function TurningPlate() {
  // The initialiser runs once, so that later renders keep the same value.
  const [turn] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (isMotionReduced()) return;
    const turning = Animated.loop(
      Animated.timing(turn, { toValue: 1, duration: 1600, easing: Easing.linear, useNativeDriver: true }),
    );
    turning.start();
    return () => turning.stop();
  }, [turn]);
  // 0.5 gives 180deg; 0deg and 360deg look alike, so the loop's jump back to 0 doesn't show.
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });

  return (
    <View>
      <View style={StyleSheet.absoluteFill}>
        <Drawing width={SIZE} marker="rising" />
      </View>
      <Animated.View style={{ transform: [{ rotate }] }}>
        <Drawing width={SIZE} paper={[SIZE, SIZE]}>
          <Circle cx={20} cy={20} r={15} />
          <Circle cx={20} cy={20} r={4} />
          <Path d="M20 10 A10 10 0 0 1 28.7 15 M28.7 25 A10 10 0 0 1 11.3 25 M11.3 15 A10 10 0 0 1 13.6 12.3" />
        </Drawing>
      </Animated.View>
    </View>
  );
}
