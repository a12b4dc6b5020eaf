/*
 * Pins its children 16 above the bottom and 24 from either side. Being absolute, it takes no room,
 * so content beneath it must leave space itself.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

/** Stands over the bottom of its container. */
export function Footer({ children, style }: { children?: React.ReactNode; style?: StyleProp<ViewStyle> }) {
  // `style` reaches the inner view, so a caller can't move the pinned frame with it.
  return (
    <SafeAreaView testID="footer" style={styles.footer}>
      <View style={style}>{children}</View>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  footer: { position: 'absolute', bottom: 16, left: 24, right: 24 },
});
