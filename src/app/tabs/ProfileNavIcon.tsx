/*
 * Draws the user's own tab icon, which is their picture if there is one and a drawn person if not.
 */
import { StyleSheet } from 'react-native';
import { Person } from '@/common/kit/art/Person';
import { COLORS } from '@/common/kit/look/theme';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { useProfileImageUrl } from '@/core/useProfileImageUrl';
import { NavIcon, type TabIconProps } from './NavIcon';
import { NavIconText } from './NavIconText';

/**
 * Only the picture gets a ring when focused. The drawn person stays as it is, and the label and
 * highlight show the focus.
 */
export function ProfileNavIcon({ focused }: TabIconProps) {
  const url = useProfileImageUrl();
  return (
    <NavIcon focused={focused}>
      {url ? (
        <RemoteImage url={url} style={[styles.picture, focused && styles.focused]} />
      ) : (
        <Person size={26} />
      )}
      <NavIconText text="Me" focused={focused} />
    </NavIcon>
  );
}

/**
 * Half of 28 as radius makes the picture round. The ring lies within the 28, so the focus doesn't
 * change its size.
 */
const styles = StyleSheet.create({
  picture: { width: 28, height: 28, borderRadius: 14 },
  focused: { borderWidth: 1.5, borderColor: COLORS.BLACK },
});
