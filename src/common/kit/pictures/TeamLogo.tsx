import type { ImageStyle, StyleProp } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';
import { ICON_PATHS } from './iconPaths';
import { RemoteImage } from './RemoteImage';

type TeamLogoProps = { url?: string | null; style?: StyleProp<ImageStyle> };

/** The picture of a team, a program or a shared calendar. A new one has none yet. */
export const TeamLogo = ({ url, style }: TeamLogoProps) => (
  <RemoteImage url={url} standIn={<People />} style={style} />
);

const People = () => (
  <Svg aria-hidden width="100%" height="100%" viewBox="-3 -3 30 30" fill={COLORS.NAV_ICONS}>
    <Path d={ICON_PATHS['account-multiple']} />
  </Svg>
);
