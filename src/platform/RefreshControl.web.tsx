import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { ActivityIndicator, type RefreshControlProps, StyleSheet, View } from 'react-native';
import { TouchArea } from './TouchArea';

export type { RefreshControlProps };

/** Browsers know no pulling down of a list: a button over its corner does the same. */
export function RefreshControl({ refreshing, onRefresh, tintColor, style, children }: RefreshControlProps) {
  const color = typeof tintColor === 'string' ? tintColor : undefined;
  return (
    <View style={style}>
      {children}
      <View style={styles.corner}>
        {refreshing ? (
          <ActivityIndicator aria-label="Refreshing" color={color} />
        ) : (
          <TouchArea aria-label="Refresh" onPress={onRefresh} style={styles.button}>
            <MaterialCommunityIcons name="refresh" size={24} color={color} />
          </TouchArea>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Lists have their menus on the right.
  corner: { position: 'absolute', bottom: 16, left: 16 },
  button: { padding: 8, borderRadius: 20, backgroundColor: 'rgba(128, 128, 128, 0.25)' },
});
