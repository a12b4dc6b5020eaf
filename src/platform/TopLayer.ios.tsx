import { StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { useOccupation } from './occupation';
import type { TopLayerProps } from './TopLayer';
import { WindowFrame } from './WindowFrame';

/** iOS shows no modal beside one that is already open, so this one is a window of its own. */
export function TopLayer({ label, onClose, children }: TopLayerProps) {
  useOccupation(true);
  return (
    <FullWindowOverlay>
      <View
        aria-label={label}
        accessibilityViewIsModal
        onAccessibilityEscape={onClose}
        style={StyleSheet.absoluteFill}
      >
        <WindowFrame>{children}</WindowFrame>
      </View>
    </FullWindowOverlay>
  );
}
