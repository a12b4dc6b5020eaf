import { COLORS } from '@/common/kit/look/theme';
import { Switch as PlatformSwitch, type SwitchProps } from '@/platform/touch/Switch';

// In a browser the thumb of a switch that is on takes its colour from `activeThumbColor`.
const thumb = { thumbColor: COLORS.ALWAYS_WHITE, activeThumbColor: COLORS.ALWAYS_WHITE };

export function Switch(props: SwitchProps) {
  return <PlatformSwitch trackColor={{ true: COLORS.BLUE, false: COLORS.GRAY }} {...thumb} {...props} />;
}
