import { Pressable, StyleSheet } from 'react-native';
import { Layout } from '@/common/layout';
import { Paragraph } from '@/common/Paragraph';
import { RemoteImage } from '@/common/RemoteImage';
import type { TeamRowEntry } from './calendarListEntries';

export function TeamListItem({ item, onPress }: { item: TeamRowEntry; onPress: () => void }) {
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <RemoteImage url={item.logo} style={styles.logo} />
      <Paragraph style={styles.title}>{item.title}</Paragraph>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { ...Layout.rowRowJustifiedLeft, minHeight: 50 },
  pressed: { opacity: 0.6 },
  logo: { width: 32, height: 32, borderRadius: 3 },
  title: { flex: 1, marginLeft: 11, fontSize: 12 },
});
