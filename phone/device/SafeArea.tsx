import { useEffect } from 'react';
import { View, type ViewProps } from 'react-native';

const insets = { top: 47, right: 0, bottom: 34, left: 0 };
const frame = { x: 0, y: 0, width: 390, height: 844 };

type SafeAreaProps = ViewProps & { onInsetsChange: (event: { nativeEvent: object }) => void };

/** Reports the room between the status bar and the edge below, once it is shown. */
export function SafeArea({ onInsetsChange, ...props }: SafeAreaProps) {
  useEffect(() => onInsetsChange({ nativeEvent: { insets, frame } }), [onInsetsChange]);
  return <View {...props} />;
}
