import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View, type ViewStyle } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';

const ROUNDS = 10;

/** The shape of a card that is on its way. */
export function CardPlaceholder() {
  const opacity = usePulse();
  return (
    <Animated.View aria-hidden style={[styles.card, { opacity }]}>
      <View style={styles.row}>
        <Shape width={40} height={40} borderRadius={20} />
        <View style={styles.lines}>
          <Shape width={105} height={10} />
          <Shape width={75} height={10} />
        </View>
      </View>
      <View style={Layout.rowRowSpaceBetween}>
        {[1, 2, 3, 4, 5].map((figure) => (
          <View key={figure} style={styles.figure}>
            <Shape width={32} height={32} borderRadius={16} />
            <Shape width={39} height={20} />
            <Shape width={47} height={10} />
          </View>
        ))}
      </View>
      <Shape width="100%" height={10} />
      <Shape width={139} height={10} />
      <Shape width="100%" height={1} />
      <View style={[styles.row, styles.buttons]}>
        {[1, 2].map((button) => (
          <View key={button} style={styles.row}>
            <Shape width={28} height={28} borderRadius={14} />
            <Shape width={60} height={12} />
          </View>
        ))}
      </View>
    </Animated.View>
  );
}

const Shape = (size: Pick<ViewStyle, 'width' | 'height' | 'borderRadius'>) => (
  <View style={[styles.shape, size]} />
);

function usePulse() {
  const [opacity] = useState(() => new Animated.Value(0.6));
  useEffect(() => {
    const fade = (toValue: number, duration: number) =>
      Animated.timing(opacity, { toValue, duration, useNativeDriver: true, isInteraction: false });
    const pulse = Animated.loop(Animated.sequence([fade(1, 500), fade(0.6, 1000)]), { iterations: ROUNDS });
    pulse.start();
    return () => pulse.stop();
  }, [opacity]);
  return opacity;
}

const styles = StyleSheet.create({
  // As high as most cards, so that little moves when they come.
  card: {
    minHeight: 320,
    gap: 2 * PADDING_INCREMENT,
    padding: 2 * PADDING_INCREMENT,
    backgroundColor: COLORS.WHITE,
  },
  row: { ...Layout.rowRowJustifiedLeft, gap: PADDING_INCREMENT },
  lines: { gap: PADDING_INCREMENT },
  figure: { alignItems: 'center', gap: PADDING_INCREMENT },
  buttons: { justifyContent: 'center', gap: 4 * PADDING_INCREMENT },
  shape: { backgroundColor: COLORS.LIGHT_GRAY },
});
