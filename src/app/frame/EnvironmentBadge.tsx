/*
 * Draws a small round badge in the top left corner, above its siblings. It lets touches through to
 * what lies beneath.
 */
import { StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';

/** Reminds testers that the app talks to another server than production. */
export function EnvironmentBadge({ symbol }: { symbol: string }) {
  return (
    <View style={styles.badge} pointerEvents="none">
      <Paragraph style={styles.symbol} allowFontScaling={false}>
        {symbol}
      </Paragraph>
    </View>
  );
}

/**
 * A radius of 10 on a side of 20 gives a circle. Its size is fixed, which is why the symbol
 * ignores the system's font scaling.
 */
const styles = StyleSheet.create({
  badge: {
    ...Layout.rowJustifiedCentered,
    position: 'absolute',
    top: 15,
    left: 12,
    width: 20,
    height: 20,
    borderRadius: 10,
    zIndex: 1001,
    backgroundColor: COLORS.BLUE,
  },
  symbol: { color: COLORS.ALWAYS_WHITE, fontSize: 12 },
});
