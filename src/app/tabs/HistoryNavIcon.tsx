/*
 * Draws the history tab's icon and label inside the frame shared by the tabs.
 */
import Svg, { Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';
import { NavIcon, type TabIconProps } from './NavIcon';
import { NavIconText } from './NavIconText';

/**
 * The viewBox has the same 24 by 24 as the size, so a unit of the path is one point on the screen.
 */
export function HistoryNavIcon({ focused }: TabIconProps) {
  return (
    <NavIcon focused={focused}>
      <Svg width={24} height={24} viewBox="0 0 24 24" fill={COLORS.NAV_ICONS}>
        <Path d="m20.6 10.3 1.4-1.4-1.4-1.4 1.4-1.4-1.4-1.4-1 1-1.2-1.3 1-1L18 2l-1.4 1.4L15.1 2l-3.5 3.6 1.4 1.4L7 13l-1.4-1.4L2 15.1l1.4 1.5L2 18l1.4 1.4 1-1 1.2 1.2-1 1L6 22l1.4-1.4L8.9 22l3.5-3.6-1.4-1.4 6-6 1.4 1.4 3.6-3.5-1.4-1.4Z" />
      </Svg>
      <NavIconText text="History" focused={focused} />
    </NavIcon>
  );
}
