import { Pressable } from 'react-native';
import { Icon } from '@/common/kit/pictures/Icon';
import { KeyboardStyles } from './keyboardStyles';

/** Beside the value above a keypad: the keypad goes away, the value stays. */
export function DismissButton({ onPress }: { onPress: () => void }) {
  return (
    <Pressable role="button" aria-label="Done" onPress={onPress} style={KeyboardStyles.dismissDisplay}>
      <Icon name="chevron-down" style={KeyboardStyles.dismissIcon} />
    </Pressable>
  );
}
