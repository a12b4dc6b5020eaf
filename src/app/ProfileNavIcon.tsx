/*
 * Shows the user's picture on the Me tab, or a generic account icon while there is no picture
 * address. Both are 28 wide, so the label keeps its place when one replaces the other.
 */
import { StyleSheet } from 'react-native';
import { Icon } from '@/common/Icon';
import { RemoteImage } from '@/common/RemoteImage';
import { COLORS } from '@/common/theme';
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
        <Icon name="account-circle-outline" size={28} color={COLORS.NAV_ICONS} />
      )}
      <NavIconText text="Me" focused={focused} />
    </NavIcon>
  );
}

/**
 * A radius of 14, half the side, makes the picture round.
 */
const styles = StyleSheet.create({
  picture: { width: 28, height: 28, borderRadius: 14 },
  focused: { borderWidth: 1.5, borderColor: COLORS.BLACK },
});
