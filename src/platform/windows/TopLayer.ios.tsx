import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { useOccupation } from './occupation';
import type { TopLayerProps } from './topLayerProps';
import { useNativeWindow } from './useNativeWindow';
import { WindowFrame } from './WindowFrame';

/** iOS shows no modal beside one that is already open, so this one is drawn in front of them. */
export function TopLayer({ label, onClose, children }: TopLayerProps) {
  useOccupation(true);
  const { isShown, window, arrive } = useNativeWindow(true, true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it comes and goes at once.
  useEffect(arrive, [isShown]);
  if (!isShown) return null;
  return (
    <FullWindowOverlay>
      <View
        aria-label={label}
        accessibilityViewIsModal
        onAccessibilityEscape={onClose}
        style={StyleSheet.absoluteFill}
      >
        <WindowFrame window={window}>{children}</WindowFrame>
      </View>
    </FullWindowOverlay>
  );
}
