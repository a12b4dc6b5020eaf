import { Animated } from 'react-native';
import { isMotionReduced } from '@/platform/device/motion';

/** Slides, turns or grows something, by a spring or in a time. With reduced motion it is in its place at once. */
export function move(
  value: Animated.Value,
  config: Animated.TimingAnimationConfig | Animated.SpringAnimationConfig,
) {
  const { toValue, useNativeDriver } = config;
  if (isMotionReduced()) return Animated.timing(value, { toValue, duration: 0, useNativeDriver });
  return 'stiffness' in config ? Animated.spring(value, config) : Animated.timing(value, config);
}
