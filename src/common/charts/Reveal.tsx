import { Animated, StyleSheet, View } from 'react-native';
import { useEntrance } from '@/common/kit/look/useEntrance';

const DURATION = 1200;

/** Uncovers a line from left to right when it is first shown. */
export function Reveal({ width, children }: { width: number; children: React.ReactNode }) {
  const entrance = useEntrance(DURATION);
  const move = (from: number) => ({
    transform: [{ translateX: entrance.interpolate({ inputRange: [0, 1], outputRange: [from, 0] }) }],
  });
  // The window moves in, and its content as far the other way: it stands still.
  return (
    <View style={styles.layer}>
      <Animated.View style={[styles.window, { width }, move(-width)]}>
        <Animated.View style={move(width)}>{children}</Animated.View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', left: 0, top: 0, overflow: 'hidden' },
  window: { overflow: 'hidden' },
});
