import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { move } from '@/common/kit/look/move';

/** The heights of a chart's values. When they change, they move from the old ones to the new ones. */
export function useMoving(heights: number[]) {
  const [shown, setShown] = useState(heights);
  const goal = heights.join();
  const moveTo = useEffectEvent((next: string) => {
    if (next === shown.join()) return undefined;
    const progress = new Animated.Value(0);
    progress.addListener(({ value }) =>
      setShown(heights.map((height, index) => shown[index] + value * (height - shown[index]))),
    );
    const moving = move(progress, {
      toValue: 1,
      duration: 300,
      easing: Easing.linear,
      useNativeDriver: false,
    });
    moving.start();
    return () => moving.stop();
  });
  useEffect(() => moveTo(goal), [goal]);
  return shown;
}
