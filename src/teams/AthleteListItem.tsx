/*
 * Draws one person as a row in a list of calendars, with a picture, a name and, for some invites,
 * the team. The kind of the entry decides on the additions, while CalendarListRow handles the tap
 * and the mark of selection.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Person } from '@/common/kit/art/Person';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { CalendarListRow } from './CalendarListRow';
import type { PersonEntry } from './calendarListEntries';

/**
 * Leaving isSelected out differs from false: the row is then a button without a checkbox.
 */
type AthleteListItemProps = {
  item: PersonEntry;
  onPress: () => void;
  /** In a list to choose several from. */
  isSelected?: boolean;
  /** It was chosen and has yet to open. */
  isAwaited?: boolean;
};

/**
 * The coach's own entry gets a highlighted circle, a bold name and "(Me)". The line about the team
 * needs an invite that has one; other invites look like a plain athlete. The spinner stands after
 * the text, which takes up the free width.
 */
export function AthleteListItem({ item, onPress, isSelected, isAwaited = false }: AthleteListItemProps) {
  const isSelf = item.kind === 'self';
  return (
    <CalendarListRow onPress={onPress} isSelected={isSelected}>
      <View style={[styles.circle, isSelf && styles.ownCircle]}>
        <RemoteImage url={item.profileImage} standIn={<Person />} style={styles.picture} />
      </View>
      <View style={styles.lines}>
        <Paragraph style={[styles.name, isSelf && styles.ownName]}>
          {isSelf ? `${item.title} (Me)` : item.title}
        </Paragraph>
        {item.kind === 'invite' && item.invite.team && (
          <Paragraph style={styles.team}>{`Calendar of everyone in ${item.invite.team.title}`}</Paragraph>
        )}
      </View>
      {isAwaited && <ActivityIndicator color={COLORS.BLACK} />}
    </CalendarListRow>
  );
}

/**
 * The circle is 38 wide and the picture 32, which leaves a ring of 3 on each side. That ring is
 * where the highlight of the own entry shows.
 */
const styles = StyleSheet.create({
  circle: { ...Layout.columnJustifyCenter, width: 38, height: 38, borderRadius: 19 },
  ownCircle: { backgroundColor: COLORS.PRIMARY_HIGHLIGHT },
  picture: { width: 32, height: 32, borderRadius: 16 },
  lines: { flex: 1, marginLeft: 8 },
  name: { fontSize: 12 },
  team: { fontSize: 12, color: QUIET_TEXT_COLOR },
  ownName: { fontWeight: 'bold' },
});
