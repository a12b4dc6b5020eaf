/*
 * Draws the home tab's icon and label inside the frame shared by the tabs.
 */
import Svg, { Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';
import { NavIcon, type TabIconProps } from './NavIcon';
import { NavIconText } from './NavIconText';

/**
 * The path is drawn in 24 units but shown at 26 points, so it is enlarged by about a twelfth.
 */
export function HomeIcon({ focused }: TabIconProps) {
  return (
    <NavIcon focused={focused}>
      <Svg width={26} height={26} viewBox="0 0 24 24" fill={COLORS.NAV_ICONS}>
        <Path d="M12 2.6 2.2 11l1.3 1.5L5 11.2V21h14v-9.8l1.5 1.3 1.3-1.5L12 2.6Zm0 2.6 5 4.3V19H7V9.5l5-4.3ZM10 13h4v6h-4v-6Z" />
      </Svg>
      <NavIconText text="Home" focused={focused} />
    </NavIcon>
  );
}
