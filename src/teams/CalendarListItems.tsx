/*
 * Draws the rows for people and for teams in a list of calendars. Both wrap their content in the
 * same CalendarListRow, which takes the tap and, in a list for choosing several, adds the mark at
 * the end. Nothing here remembers what is chosen: selection and waiting come in as props, and a
 * tap just calls onPress.
 */
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { Person } from '@/common/kit/art/Person';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { TeamLogo } from '@/common/kit/pictures/TeamLogo';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { PersonEntry, TeamRowEntry } from './calendarListEntries';

/**
 * The item covers the coach, athletes and invites alike; its kind tells them apart.
 */
type AthleteListItemProps = {
  item: PersonEntry;
  onPress: () => void;
  /** Only in a list from which several are chosen: whether this one is. */
  isSelected?: boolean;
  /** The calendar was chosen, and opens as soon as it has loaded. */
  isAwaited?: boolean;
};

/**
 * The kind self adds the highlight, the bold name and "(Me)" to the row. An invite names its team
 * when it has one, because that calendar is for everyone in the team. The spinner and the checkbox
 * are independent of each other, and the spinner comes first if both are shown.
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
 * Unlike the row of a person, this one has no way to show that its calendar is awaited.
 */
type TeamListItemProps = {
  item: TeamRowEntry;
  onPress: () => void;
  /** Only in a list from which several are chosen: whether this one is. */
  isSelected?: boolean;
};

/**
 * The isSelected prop is handed on as it is, undefined included, since CalendarListRow reads a
 * meaning from its absence.
 */
export function TeamListItem({ item, onPress, isSelected }: TeamListItemProps) {
  return (
    <CalendarListRow onPress={onPress} isSelected={isSelected}>
      <TeamLogo url={item.logo} style={styles.logo} />
      <Paragraph style={styles.title}>{item.title}</Paragraph>
    </CalendarListRow>
  );
}

/**
 * Three states fit in isSelected: undefined for a list that opens a calendar on tap, and false or
 * true for one where several are chosen.
 */
type CalendarListRowProps = {
  onPress: () => void;
  /** Only in a list from which several are chosen: whether this one is. */
  isSelected?: boolean;
  children: React.ReactNode;
};

/** Takes a tap for one calendar of a list. */
function CalendarListRow({ onPress, isSelected, children }: CalendarListRowProps) {
  // The comparison is with undefined and not for truthiness, so that an unchosen row still is a
  // checkbox, with an empty mark. For a plain button aria-checked stays undefined and no checked
  // state is announced. The row doesn't flip the mark itself; that takes a new isSelected from the
  // caller after onPress.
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

/** The mark at the end of a row that can be chosen. */
function SelectedCheckbox({ isSelected }: { isSelected: boolean }) {
  // Has no press handler, as the whole row takes the tap. The empty circle keeps its size when
  // chosen and changes just its colours and the check inside, so the row doesn't shift.
  return (
    <View style={[styles.checkbox, isSelected && styles.selected]}>
      {isSelected && <Icon name="check" size={16} color={COLORS.WHITE} />}
    </View>
  );
}

/**
 * The logo of a team is 32 wide with a margin of 11, and the circle of a person 38 with a margin
 * of 8. The picture inside that circle is inset by 3, so it is 11 away from its text too.
 */
const styles = StyleSheet.create({
  circle: { ...Layout.columnJustifyCenter, width: 38, height: 38, borderRadius: 19 },
  ownCircle: { backgroundColor: COLORS.PRIMARY_HIGHLIGHT },
  picture: { width: 32, height: 32, borderRadius: 16 },
  lines: { flex: 1, marginLeft: 8 },
  name: { fontSize: 12 },
  team: { fontSize: 12, color: QUIET_TEXT_COLOR },
  ownName: { fontWeight: 'bold' },
  logo: { width: 32, height: 32, borderRadius: 3 },
  title: { flex: 1, marginLeft: 11, fontSize: 12 },
  row: { ...Layout.rowRowJustifiedLeft, minHeight: 50 },
  pressed: { opacity: 0.6 },
  checkbox: {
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
