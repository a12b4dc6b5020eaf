/*
 * Draws the library tab's icon and label inside the frame shared by the tabs.
 */
import Svg, { Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';
import { NavIcon, type TabIconProps } from './NavIcon';
import { NavIconText } from './NavIconText';

/**
 * The focus goes both to the frame, which uncovers the highlight, and to the label, which turns
 * bold.
 */
export function LibraryNavIcon({ focused }: TabIconProps) {
  return (
    <NavIcon focused={focused}>
      <Svg width={24} height={24} viewBox="0 0 24 24" fill={COLORS.NAV_ICONS}>
        <Path d="M2 5c3.2-1.3 6.9-1.2 10 .8 1-.7 2-1.1 3-1.4V3h5v1.4l2 .6v14.5c-3.3-1.2-6.9-1-10 1-3.1-2-6.7-2.2-10-1V5Zm2 1.4v10.5c2.4-.5 4.8-.2 7 .8V7.5c-2.1-1.2-4.6-1.6-7-1.1Zm9 1.1v10.2c2.2-1 4.6-1.3 7-.8V6.4V11l-2.5-1.7L15 11V6.5c-.7.2-1.4.6-2 1Z" />
      </Svg>
      <NavIconText text="Library" focused={focused} />
    </NavIcon>
  );
}
