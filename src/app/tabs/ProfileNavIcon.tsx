import { StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { useProfileImageUrl } from '@/core/useProfileImageUrl';
import { NavIcon, type TabIconProps } from './NavIcon';
import { NavIconText } from './NavIconText';

export function ProfileNavIcon({ focused }: TabIconProps) {
  const url = useProfileImageUrl();
  return (
    <NavIcon focused={focused}>
      {url ? (
        <RemoteImage url={url} style={[styles.picture, focused && styles.focused]} />
      ) : (
        <Svg width={26} height={26} viewBox="0 0 24 24" fill={COLORS.NAV_ICONS}>
          <Path
            fillRule="evenodd"
            d="M12 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20Zm0 1.8a8.2 8.2 0 0 1 6.3 13.4C16.8 15.6 14.6 14.7 12 14.7s-4.8.9-6.3 2.5A8.2 8.2 0 0 1 12 3.8ZM12 6a3.5 3.5 0 1 0 0 7 3.5 3.5 0 0 0 0-7Z"
          />
        </Svg>
      )}
      <NavIconText text="Me" focused={focused} />
    </NavIcon>
  );
}

const styles = StyleSheet.create({
  picture: { width: 28, height: 28, borderRadius: 14 },
  focused: { borderWidth: 1.5, borderColor: COLORS.BLACK },
});
