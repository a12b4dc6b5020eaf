/*
 * Wraps `IconButton` as a round plus button pinned to the bottom right corner of its positioned
 * parent, 30 in from both edges. It keeps no state: the press and the busy mark both belong to the
 * caller.
 */
import { StyleSheet } from 'react-native';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { COLORS } from '@/common/kit/look/theme';

/** Lies over the corner of a list, to add to it. */
export function PlusButton({
  label,
  onPress,
  isBusy,
}: {
  /**
   * The icon has no text, so this is what screen readers announce.
   */
  label: string;
  onPress: () => void;
  isBusy?: boolean;
}) {
  return (
    <IconButton
      iconKey="plus"
      isBusy={isBusy}
      aria-label={label}
      onPress={onPress}
      overrideButtonStyle={calendarDayStyles.addButton}
      overrideIconStyle={calendarDayStyles.addIcon}
    />
  );
}

/** The round button over a list. */
export const calendarDayStyles = StyleSheet.create({
  addButton: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 60,
    height: 60,
    margin: 30,
    borderRadius: 30,
    borderWidth: 0,
    backgroundColor: COLORS.BLUE,
    shadowColor: COLORS.SHADOW,
    shadowOffset: { width: 0, height: 0 },
    shadowRadius: 5,
    shadowOpacity: 0.6,
    elevation: 2,
  },
  addIcon: { color: COLORS.WHITE, fontSize: 24 },
});
