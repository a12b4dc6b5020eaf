/*
 * Wraps the content of a calendar's row in something to tap, and turns it into a checkbox when the
 * list is for choosing several.
 */
import { Pressable, StyleSheet } from 'react-native';
import { SelectedCheckbox } from '@/calendar/adding/SelectedCheckbox';
import { Layout } from '@/common/kit/look/layout';

/**
 * With isSelected undefined the row is a button.
 */
type CalendarListRowProps = {
  onPress: () => void;
  /** In a list to choose several from. */
  isSelected?: boolean;
  children: React.ReactNode;
};

/** Takes a tap for one calendar of a list. */
export function CalendarListRow({ onPress, isSelected, children }: CalendarListRowProps) {
  // False must still give a checkbox, hence the comparison with undefined instead of a test for
  // truth. The row holds no state; the mark changes when the caller passes a new isSelected.
  return (
    <Pressable
      role={isSelected === undefined ? 'button' : 'checkbox'}
      aria-checked={isSelected}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {children}
      {isSelected !== undefined && <SelectedCheckbox isSelected={isSelected} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { ...Layout.rowRowJustifiedLeft, minHeight: 50 },
  pressed: { opacity: 0.6 },
});
