/*
 * Pads its children by 24 at the left and right; the caller's `style` comes later and can change
 * that.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

export function Body({ children, style }: { children?: React.ReactNode; style?: StyleProp<ViewStyle> }) {
  return <View style={[styles.body, style]}>{children}</View>;
}

const styles = StyleSheet.create({ body: { paddingHorizontal: 24 } });
