import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/** The dimmed space around a sheet or a dialog: taps reach it, the focus and screen readers do not. */
export function Backdrop({ onPress, style }: { onPress: () => void; style?: StyleProp<ViewStyle> }) {
  return (
    <View
      testID="backdrop"
      onStartShouldSetResponder={() => true}
      onResponderRelease={onPress}
      style={[styles.backdrop, style]}
    />
  );
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
});
