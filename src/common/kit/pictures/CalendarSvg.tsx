/*
 * Draws a calendar icon of a fixed size as a single path, filled with the theme's colour for
 * navigation icons.
 */
import Svg, { Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';

export function CalendarSvg() {
  return (
    <Svg width={24} height={24} viewBox="0 0 24 24" fill={COLORS.NAV_ICONS}>
      <Path d="M7 2h2v2h6V2h2v2h2a2 2 0 0 1 2 2v13a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2h2V2ZM5 9.5V19h14V9.5H5Zm8.5 4h4v4h-4v-4Z" />
    </Svg>
  );
}
