/*
 * Draws a round button whose arrow follows isOpen with an animation; the parent holds that state
 * and changes it in onPress.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { move } from '@/common/kit/look/move';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { TouchArea } from '@/platform/touch/TouchArea';

type OpenCloseButtonProps = {
  /** What it opens, for screen readers. */
  name: string;
  isOpen: boolean;
  onPress: () => void;
};

/** An arrow that turns over when there is more to see. */
export function OpenCloseButton({ name, isOpen, onPress }: OpenCloseButtonProps) {
  // Made once and kept for the button's life. It starts at 1 if already open, so the arrow doesn't
  // turn when it first appears.
  const [turn] = useState(() => new Animated.Value(Number(isOpen)));
  useEffect(() => {
    // Runs after isOpen changes and moves the same value on from wherever it is, even in the
    // middle of a turn.
    move(turn, { toValue: Number(isOpen), stiffness: 65, useNativeDriver: true }).start();
  }, [isOpen, turn]);
  // Closed is 0 and points down, open is 1 and points up; halfway, 0.5 gives -90deg.
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '-180deg'] });
  return (
    <TouchArea
      aria-label={isOpen ? `Hide ${name}` : `Show ${name}`}
      aria-expanded={isOpen}
      onPress={onPress}
      style={styles.button}
    >
      <Animated.View style={{ transform: [{ rotate }] }}>
        <Icon name="chevron-down" color={COLORS.FOREGROUND} />
      </Animated.View>
    </TouchArea>
  );
}

const styles = StyleSheet.create({
  button: {
    ...Layout.columnJustifyCenter,
    width: 32,
    height: 32,
    borderRadius: 16,
    backgroundColor: COLORS.BACKGROUND_GRAY,
  },
});
