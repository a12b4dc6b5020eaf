import {
  ActivityIndicator,
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { Icon, type IconName } from '@/common/kit/pictures/Icon';
import { TouchArea } from '@/platform/touch/TouchArea';

type IconButtonProps = {
  iconKey?: IconName;
  onPress?: (event: GestureResponderEvent) => void;
  disabled?: boolean;
  /** Turns in place of its icon, and takes no tap. */
  isBusy?: boolean;
  overrideButtonStyle?: StyleProp<ViewStyle>;
  overrideIconStyle?: StyleProp<TextStyle>;
  /** What the button does, for screen readers; without it they read the icon's name. */
  'aria-label'?: string;
};

export function IconButton({
  iconKey,
  onPress,
  disabled = false,
  isBusy = false,
  overrideButtonStyle,
  overrideIconStyle,
  'aria-label': label,
}: IconButtonProps) {
  const iconStyle = [IconButtonStyles.icon, overrideIconStyle, disabled && IconButtonStyles.disabledIcon];
  return (
    <TouchArea
      testID="icon-button"
      // Makes the smallest of these buttons 44 points wide to a thumb: 16 inside their frame, and 14 on each side.
      reach={14}
      aria-label={label ?? iconKey?.replaceAll('-', ' ')}
      aria-busy={isBusy}
      disabled={disabled || isBusy}
      onPress={onPress}
      style={({ pressed }) => [
        IconButtonStyles.button,
        overrideButtonStyle,
        disabled && IconButtonStyles.disabledButton,
        pressed && IconButtonStyles.pressed,
      ]}
    >
      {isBusy ? (
        <ActivityIndicator color={StyleSheet.flatten(iconStyle)?.color} />
      ) : (
        iconKey && <Icon name={iconKey} style={iconStyle} />
      )}
    </TouchArea>
  );
}

export const IconButtonStyles = StyleSheet.create({
  button: {
    width: 40,
    height: 40,
    margin: 20,
    justifyContent: 'center',
    alignItems: 'center',
    borderRadius: 20,
    borderWidth: 2,
    borderColor: COLORS.BLUE,
  },
  disabledButton: { borderColor: COLORS.DISABLED_GRAY },
  pressed: { opacity: 0.6 },
  icon: { color: COLORS.BLUE, fontSize: 18, fontWeight: '900', marginLeft: 1, marginTop: 1 },
  disabledIcon: { color: COLORS.DISABLED_GRAY },
});
