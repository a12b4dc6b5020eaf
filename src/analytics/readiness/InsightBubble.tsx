/*
 * Shows a logo and a speech bubble with one sentence, in which the insight is set in bold. A
 * single entrance value drives three overlapping stages: the logo, then the bubble, then the
 * words.
 */
import { Animated, StyleSheet, View } from 'react-native';
import { Logo } from '@/common/kit/art/Logo';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { raisedCard } from '@/common/kit/look/raisedCard';
import { COLORS } from '@/common/kit/look/theme';
import { useEntrance } from '@/common/kit/look/useEntrance';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { Insight } from './insights';

/** What Vantorix has to say about the figures. The words come when the bubble is there. */
export function InsightBubble({ template, insight }: Insight) {
  const entrance = useEntrance(700);
  // Cuts a stage out of the whole entrance, running from 0 to 1 between start and end and clamped
  // outside. For the bubble, at(0.3, 0.7) gives 0.5 when the entrance is at 0.5, while the logo is
  // complete and the words are still hidden.
  const at = (start: number, end: number) =>
    entrance.interpolate({ inputRange: [start, end], outputRange: [0, 1], extrapolate: 'clamp' });
  // "Your {} is high" gives "Your " and " is high". Without a placeholder the insight lands at the
  // end; text after a second one is not shown.
  const [before, after] = template.split('{}');
  return (
    <View style={styles.row}>
      <Animated.View style={{ opacity: at(0, 0.4), transform: [{ scale: at(0, 0.4) }] }}>
        <Logo height={22} color={COLORS.BLACK} />
      </Animated.View>
      <Animated.View style={[raisedCard, styles.bubble, { opacity: at(0.3, 0.7) }]}>
        <View style={styles.pointer} />
        <Animated.View style={{ opacity: at(0.6, 1) }}>
          <Paragraph maxFontSizeMultiplier={2} style={styles.text}>
            {before}
            <Paragraph style={[styles.text, styles.insight]}>{insight}</Paragraph>
            {after}
          </Paragraph>
        </Animated.View>
      </Animated.View>
    </View>
  );
}

/**
 * The pointer is a square turned by 45 degrees that sticks out on the left, so its colour has to
 * match the bubble.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2 * PADDING_INCREMENT,
    marginTop: 2 * PADDING_INCREMENT,
    marginHorizontal: 3 * PADDING_INCREMENT,
    marginBottom: 3 * PADDING_INCREMENT,
  },
  bubble: { flex: 1, padding: 1.5 * PADDING_INCREMENT },
  pointer: {
    position: 'absolute',
    left: -6,
    top: '50%',
    width: 16,
    height: 16,
    backgroundColor: COLORS.CARD_BACKGROUND,
    transform: [{ rotate: '45deg' }],
  },
  text: { fontSize: 14 },
  insight: { fontWeight: 'bold' },
});
