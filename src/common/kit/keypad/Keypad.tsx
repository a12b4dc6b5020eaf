/*
 * Lays out the keys handed to it as one named group, and adds the screen's bottom inset to the
 * container's own padding, so that the lowest row stays clear of it.
 */
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { KeyboardStyles } from './keyboardStyles';

/** Where a keypad lies: over the bottom of its screen. */
export function Keypad({ children }: { children: React.ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View
      role="group"
      aria-label="Keypad"
      style={[
        KeyboardStyles.keyboardContainer,
        { paddingBottom: KeyboardStyles.keyboardContainer.padding + bottom },
      ]}
    >
      {children}
    </View>
  );
}
