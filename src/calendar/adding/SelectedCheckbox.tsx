/*
 * Draws a ring that is empty, or filled blue with a white check, as `isSelected` says; it handles
 * no presses itself.
 */
import { StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';

/** The mark at the end of a row that can be chosen. */
export function SelectedCheckbox({ isSelected }: { isSelected: boolean }) {
  // The ring is 24 wide in both states and only its colours and content change, so choosing a row
  // does not shift its layout.
  return (
    <View style={[styles.circle, isSelected && styles.selected]}>
      {isSelected && <Icon name="check" size={16} color={COLORS.WHITE} />}
    </View>
  );
}

const styles = StyleSheet.create({
  circle: {
    ...Layout.columnJustifyCenter,
    width: 24,
    height: 24,
    marginRight: 3 * PADDING_INCREMENT,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: COLORS.LIGHT_GRAY,
  },
  selected: { borderColor: COLORS.BLUE, backgroundColor: COLORS.BLUE },
});
