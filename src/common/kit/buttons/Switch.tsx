import { COLORS } from '@/common/kit/look/theme';
import { Switch as PlatformSwitch, type SwitchProps } from '@/platform/touch/Switch';

// A browser's toolkit has a name of its own for the thumb of a switch that is on.
const thumb = { thumbColor: COLORS.ALWAYS_WHITE, activeThumbColor: COLORS.ALWAYS_WHITE };

export function Switch(props: SwitchProps) {
  return <PlatformSwitch trackColor={{ true: COLORS.BLUE, false: COLORS.GRAY }} {...thumb} {...props} />;
}
