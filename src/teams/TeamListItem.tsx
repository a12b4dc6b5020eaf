import { Pressable, StyleSheet } from 'react-native';
import { SelectedCheckbox } from '@/calendar/SelectedCheckbox';
import { Layout } from '@/common/layout';
import { Paragraph } from '@/common/Paragraph';
import { RemoteImage } from '@/common/RemoteImage';
import type { TeamRowEntry } from './calendarListEntries';

type TeamListItemProps = {
  item: TeamRowEntry;
  onPress: () => void;
  /** In a list to choose several from. */
  isSelected?: boolean;
};

export function TeamListItem({ item, onPress, isSelected }: TeamListItemProps) {
  return (
    <Pressable
      role={isSelected === undefined ? 'button' : 'checkbox'}
      aria-checked={isSelected}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <RemoteImage url={item.logo} style={styles.logo} />
      <Paragraph style={styles.title}>{item.title}</Paragraph>
      {isSelected !== undefined && <SelectedCheckbox isSelected={isSelected} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { ...Layout.rowRowJustifiedLeft, minHeight: 50 },
  pressed: { opacity: 0.6 },
  logo: { width: 32, height: 32, borderRadius: 3 },
  title: { flex: 1, marginLeft: 11, fontSize: 12 },
});
