/*
 * Draws an on/off switch as a tappable icon. It keeps no state of its own: the icon follows
 * `checked`, so a tap shows only once the parent passes a new value.
 */
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { HapticGenerator } from '@/platform/touch/haptics';
import { TouchArea } from '@/platform/touch/TouchArea';

type NotificationSettingToggleProps = {
  /** What it turns on and off, for those who do not see its row. */
  'aria-label': string;
  checked: boolean;
  onPress: (checked: boolean) => void;
};

export const NotificationSettingToggle = ({
  checked,
  onPress,
  'aria-label': label,
}: NotificationSettingToggleProps) => (
  <TouchArea
    role="switch"
    aria-label={label}
    aria-checked={checked}
    reach={12}
    onPress={() => {
      HapticGenerator?.generate('impact');
      // Hands over the wanted value, not the present one: with `checked` true, a tap calls
      // `onPress(false)`.
      onPress(!checked);
    }}
  >
    <Icon
      name={checked ? 'check-circle' : 'circle-outline'}
      size={24}
      color={checked ? COLORS.BLUE : COLORS.LIGHT_GRAY}
    />
  </TouchArea>
);
