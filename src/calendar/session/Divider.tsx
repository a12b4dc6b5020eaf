/*
 * Draws a hairline between blocks, with the same space above and below it.
 */
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';

export function Divider() {
  return <View style={styles.line} />;
}

const styles = StyleSheet.create({
  line: {
    height: StyleSheet.hairlineWidth,
    marginVertical: PADDING_INCREMENT,
    backgroundColor: COLORS.LIGHT_GRAY,
  },
});
