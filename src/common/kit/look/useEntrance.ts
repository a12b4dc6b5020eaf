import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { isMotionReduced } from '@/platform/device/motion';

/** Runs from 0 to 1 once, when the component that moves in is first shown. */
export function useEntrance(duration: number) {
  const [progress] = useState(() => new Animated.Value(isMotionReduced() ? 1 : 0));
  useEffect(() => {
    const entrance = Animated.timing(progress, {
      toValue: 1,
      duration,
      easing: Easing.out(Easing.ease),
      useNativeDriver: true,
    });
    entrance.start();
    return () => entrance.stop();
  }, [progress, duration]);
  return progress;
}
