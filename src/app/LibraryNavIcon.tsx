/*
 * Draws the icon and label of the Library tab inside the column that NavIcon provides. The focused
 * flag is only handed on, to the column's highlight and to the label, so the drawing itself keeps
 * one colour.
 */
import Svg, { Path } from 'react-native-svg';
import { COLORS } from '@/common/theme';
import { NavIcon, type TabIconProps } from './NavIcon';
import { NavIconText } from './NavIconText';

export function LibraryNavIcon({ focused }: TabIconProps) {
  return (
    <NavIcon focused={focused}>
      <Svg width={24} height={24} viewBox="0 0 24 24" fill={COLORS.NAV_ICONS}>
        <Path d="M2 5c3.2-1.3 6.9-1.2 10 .8 1-.7 2-1.1 3-1.4V3h5v1.4l2 .6v14.5c-3.3-1.2-6.9-1-10 1-3.1-2-6.700-2.200-10-1V5Zm2 1.400v10.500c2.400-.5 4.800-.2 7 .8V7.500c-2.100-1.200-4.600-1.600-7-1.100Zm9 1.100v10.200c2.200-1 4.600-1.300 7-.8V6.400V11l-2.500-1.700L15 11V6.500c-.7.2-1.400.6-2 1Z" />
      </Svg>
      <NavIconText text="Library" focused={focused} />
    </NavIcon>
  );
}
