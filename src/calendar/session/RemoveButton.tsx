import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { showAlert } from '@/platform/dialog';

type RemoveButtonProps = {
  title: string;
  /** What is lost with it. */
  warning: string;
  isRemoving: boolean;
  onRemove: () => void;
};

/** Takes a row out of a session, once the person has confirmed it. */
export function RemoveButton({ title, warning, isRemoving, onRemove }: RemoveButtonProps) {
  const { online, showOfflineAlert } = useOfflineAlertMode();

  const askFirst = () =>
    showAlert('Delete Exercise?', `${title}\n\n${warning}`, [
      { text: 'No thanks', style: 'cancel' },
      { text: 'Yes!', style: 'destructive', onPress: onRemove },
    ]);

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

const styles = StyleSheet.create({
  place: { ...Layout.columnJustifyCenter, width: 32, height: 32, margin: 0, borderWidth: 0 },
  icon: { fontSize: 24, fontWeight: 'normal' },
});
