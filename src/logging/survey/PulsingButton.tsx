/*
 * Draws an answer as a radio button that fills with its colour when chosen. One animated value,
 * running from 0 to 1, both widens and fades the ring around it.
 */
import { useEffect, useState } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { isMotionReduced } from '@/platform/device/motion';

type PulsingButtonProps = {
  isSelected: boolean;
  color: string;
  label: string;
  onPress: () => void;
  children: React.ReactNode;
};

/** One of several answers. A ring runs out from it when it is chosen. */
export function PulsingButton({ isSelected, color, label, onPress, children }: PulsingButtonProps) {
  // The initializer runs once, so the same animated value lasts through all renders.
  const [pulse] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // Back to the start first, so that an answer chosen again sends its ring out from the border.
    pulse.setValue(0);
    if (!isSelected || isMotionReduced()) return;
    // The ring moves by top, right, bottom and left, which the native driver cannot animate.
    const running = Animated.timing(pulse, { toValue: 1, duration: 650, useNativeDriver: false });
    running.start();
    return () => running.stop();
  }, [pulse, isSelected]);

  // At a pulse of 0.5 the ring lies 5 points outside the button, at an opacity of 0.505.
  const edge = pulse.interpolate({ inputRange: [0, 1], outputRange: [0, -10] });
  const opacity = pulse.interpolate({ inputRange: [0, 1], outputRange: [1, 0.01] });
  return (
    <Pressable
      role="radio"
      aria-checked={isSelected}
      aria-label={label}
      onPress={onPress}
      style={[
        styles.button,
        { borderColor: isSelected ? color : COLORS.GRAY },
        isSelected && { backgroundColor: color },
      ]}
    >
      {isSelected && (
        <Animated.View
          pointerEvents="none"
          style={[
            styles.ring,
            { borderColor: color, opacity, top: edge, right: edge, bottom: edge, left: edge },
          ]}
        />
      )}
      <View style={styles.content}>{children}</View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { flex: 1, borderWidth: 1, borderRadius: 3 },
  ring: { position: 'absolute', borderWidth: 1, borderRadius: 3 },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
