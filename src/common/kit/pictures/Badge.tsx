/*
 * Draws a number in a small blue pill and cuts it off above 99: 99 is shown as it is, 100 as
 * '99+'.
 */
import { StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';

/** A count over an icon. */
export function Badge({ number }: { number: number }) {
  // Zero is drawn too, so a caller that wants no badge for it must leave the badge out.
  return (
    <View style={styles.pill}>
      <Paragraph allowFontScaling={false} style={styles.count}>
        {number > 99 ? '99+' : number}
      </Paragraph>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    ...Layout.columnJustifyCenter,
    height: 20,
    minWidth: 20,
    borderRadius: 10,
    paddingHorizontal: 4,
    backgroundColor: COLORS.ALWAYS_BLUE,
  },
  count: { fontSize: 11, fontWeight: 'bold', color: COLORS.ALWAYS_WHITE },
});
