/*
 * Shows the count before a timer begins and lets each new number swell and shrink back. The number
 * comes from the parent: when `second` changes, the text is replaced, the running animation is
 * stopped by the effect's cleanup, and a new one starts.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { isMotionReduced } from '@/platform/device/motion';

type CountInProps = {
  /** Undefined before the first number, and in the end 0. */
  second?: number;
  hasRounds?: boolean;
  isSmall?: boolean;
};

/** What an athlete sees before the timer begins, from across the room. */
export function CountIn({ second, hasRounds = false, isSmall = false }: CountInProps) {
  // The initializer runs once, so the same animated value lasts as long as the component. A new
  // one on each render would cut the text off from the running animation.
  const [scale] = useState(() => new Animated.Value(1));
  useEffect(() => {
    if (second === undefined || isMotionReduced()) return;
    // Both parts take 150 + 700 = 850 ms together, so the text is back at its own size before the
    // next second.
    const swelling = Animated.sequence([
      Animated.timing(scale, { toValue: 2, duration: 150, useNativeDriver: true }),
      Animated.timing(scale, { toValue: 1, duration: 700, useNativeDriver: true }),
    ]);
    swelling.start();
    return () => swelling.stop();
  }, [scale, second]);

  // Undefined has to be tested first, as `||` would turn it into "Go!" just like the 0 at the end.
  const text = second === undefined ? (hasRounds ? 'Round 1' : 'Get Ready!') : second || 'Go!';
  return (
    <View style={styles.area}>
      <Animated.Text
        role="timer"
        allowFontScaling={false}
        style={[styles.text, isSmall && styles.small, { transform: [{ scale }] }]}
      >
        {text}
      </Animated.Text>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center', opacity: 0.9 },
  text: {
    fontFamily: FontStyles.boldFont,
    fontSize: 60,
    textAlign: 'center',
    textTransform: 'uppercase',
    color: COLORS.BLACK,
  },
  small: { fontSize: 22 },
});
