/*
 * Draws a small button with three faces: a spinner while busy, a black link when linked, a gray
 * link-plus otherwise. It keeps no state, so the caller owns both flags. While the spinner shows,
 * presses are disabled, which keeps a second tap from starting the change again.
 */
import { ActivityIndicator } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { TouchArea } from '@/platform/touch/TouchArea';

type LinkButtonProps = { linked: boolean; onPress: () => void; showActivityIndicator: boolean };

/** Joins a block to the one before it, or splits a superset. */
export const LinkButton = ({ linked, onPress, showActivityIndicator }: LinkButtonProps) => (
  <TouchArea
    reach={12}
    aria-label={linked ? 'Split the superset' : 'Join into a superset'}
    aria-busy={showActivityIndicator}
    disabled={showActivityIndicator}
    onPress={onPress}
  >
    {showActivityIndicator ? (
      <ActivityIndicator size="small" color={COLORS.BLACK} />
    ) : (
      <Icon name={linked ? 'link' : 'link-plus'} size={20} color={linked ? COLORS.BLACK : COLORS.ICON_GRAY} />
    )}
  </TouchArea>
);
