import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

const DOUBLE_TAP_MS = 300;

/** The dimmed space around a sheet or a dialog: taps reach it, the focus and screen readers do not. */
export function Backdrop({ onPress, style }: { onPress: () => void; style?: StyleProp<ViewStyle> }) {
  const [shownAt] = useState(Date.now);
  // The second tap of a double tap is still meant for the button that opened the sheet.
  const close = () => {
    if (Date.now() - shownAt > DOUBLE_TAP_MS) onPress();
  };
  return (
    <View
      testID="backdrop"
      onStartShouldSetResponder={() => true}
      onResponderRelease={close}
      style={[styles.backdrop, style]}
    />
  );
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
});
