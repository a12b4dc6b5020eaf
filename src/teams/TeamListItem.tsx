/*
 * Draws one team as a logo and a title inside a CalendarListRow. The row gets the press handler
 * and the selection; this component adds just the contents.
 */
import { StyleSheet } from 'react-native';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { CalendarListRow } from './CalendarListRow';
import type { TeamRowEntry } from './calendarListEntries';

type TeamListItemProps = {
  item: TeamRowEntry;
  onPress: () => void;
  /** In a list to choose several from. */
  isSelected?: boolean;
};

/**
 * `isSelected` is handed on as it came, so a list without selection passes undefined, not false.
 */
export function TeamListItem({ item, onPress, isSelected }: TeamListItemProps) {
  return (
    <CalendarListRow onPress={onPress} isSelected={isSelected}>
      <RemoteImage url={item.logo} style={styles.logo} />
      <Paragraph style={styles.title}>{item.title}</Paragraph>
    </CalendarListRow>
  );
}

const styles = StyleSheet.create({
  logo: { width: 32, height: 32, borderRadius: 3 },
  title: { flex: 1, marginLeft: 11, fontSize: 12 },
});
