/*
 * Draws the title of the filter screen between its two buttons. It keeps no state and decides
 * nothing: closing and saving are up to the callbacks.
 */
import { StyleSheet, View } from 'react-native';
import { ListHeaderButton } from '@/common/kit/buttons/ListHeaderButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { H1 } from '@/common/kit/text/H1';

export function FilterHeader({ onManage, onSave }: { onManage: () => void; onSave: () => void }) {
  return (
    <View style={styles.header}>
      <ListHeaderButton text="Manage" onPress={onManage} testID="FilterHeaderManageButton" />
      <H1 style={styles.title}>Filter Teams</H1>
      <ListHeaderButton text="Done" onPress={onSave} testID="FilterHeaderDoneButton" />
    </View>
  );
}

/**
 * The title may shrink, so that a long one gives way in a narrow row.
 */
const styles = StyleSheet.create({
  header: { ...Layout.rowRowSpaceBetween, height: 64, paddingHorizontal: PADDING_INCREMENT },
  title: { flexShrink: 1, fontSize: 20 },
});
