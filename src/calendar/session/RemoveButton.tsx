/*
 * Draws the delete button of a row, for an exercise or a circuit alike. The removal itself,
 * including the question before it, is left to useRemoval; here the button only gives way to a
 * spinner while that runs.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { type Removed, useRemoval } from './useRemoval';

/** At the end of the row of an exercise or a circuit. */
export function RemoveButton(removed: Removed) {
  // The key that is present tells the two kinds of Removed apart.
  const title = ('circuit' in removed ? removed.circuit : removed.exercise).title.trim();
  const { online, showOfflineAlert } = useOfflineAlertMode();
  const { isRemoving, askFirst } = useRemoval(removed);
  // With the button gone, a second press cannot start another removal of the same item.
  if (isRemoving) {
    return (
      <View role="status" aria-label={`Deleting ${title}`} style={styles.place}>
        <ActivityIndicator color={COLORS.FOREGROUND} />
      </View>
    );
  }
  return (
    <IconButton
      iconKey="trash-can-outline"
      aria-label={`Delete ${title}`}
      onPress={online ? askFirst : showOfflineAlert}
      overrideButtonStyle={styles.place}
      overrideIconStyle={styles.icon}
    />
  );
}

/**
 * The spinner and the button share one 32 by 32 place, so the row does not shift when one replaces
 * the other.
 */
const styles = StyleSheet.create({
  place: { ...Layout.columnJustifyCenter, width: 32, height: 32, margin: 0, borderWidth: 0 },
  icon: { fontSize: 24, fontWeight: 'normal' },
});
