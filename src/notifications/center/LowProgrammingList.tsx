/*
 * Lists the teams and athletes with too little planned from today on, each with a button to its
 * calendar and one to its messages. An entry is either a team or a single athlete, and isTeam
 * decides throughout which of its fields count: name, picture, calendar and conversation. The list
 * handles loading, failure and refreshing, while each row gets its two actions from a hook of its
 * own.
 */
import { useNavigation } from '@react-navigation/native';
import { FlatList, StyleSheet, View } from 'react-native';
import { openDayOf } from '@/calendar/openDay';
import { Layout, PADDING_INCREMENT, TEAM_LOGO_RADIUS_MEDIUM } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { Icon } from '@/common/kit/pictures/Icon';
import { MessagingIcon } from '@/common/kit/pictures/MessagingIcon';
import { TeamLogo } from '@/common/kit/pictures/TeamLogo';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { RefreshControl } from '@/common/kit/screens/RefreshControl';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useBusy } from '@/common/useBusy';
import { getToday } from '@/common/weeks';
import { useAppDispatch } from '@/core/hooks';
import { TouchArea } from '@/platform/touch/TouchArea';
import { type LowProgrammingEntry, useLowProgrammingQuery } from '../api';

/** The teams and athletes of a coach who soon have nothing to do. */
export function LowProgrammingList() {
  // The day is the argument of the query, so a render after midnight asks for the new day.
  const { data, error, refetch } = useLowProgrammingQuery(getToday());
  const { isBusy, run } = useBusy();
  // A failure takes over the screen only when there is nothing to show; otherwise the entries at
  // hand stay.
  if (!data) {
    return error ? <LoadFailed what="Programming" error={error} retry={refetch} /> : <LoadingState />;
  }
  // The key needs both ids, as several athletes can share a team: 12_40 and 12_41 differ only in
  // the user. A team without a userId gets 12_undefined, which is still distinct from them.
  return (
    <FlatList
      data={data}
      keyExtractor={({ teamId, userId }) => `${teamId}_${userId}`}
      renderItem={({ item }) => <LowProgrammingItem team={item} />}
      ListEmptyComponent={
        <EmptyState
          icon="bell-outline"
          headerText="All Clear!"
          subText="There are currently no teams or athletes in need of programming."
        />
      }
      refreshControl={<RefreshControl refreshing={isBusy} onRefresh={() => run(async () => refetch())} />}
      contentContainerStyle={styles.list}
    />
  );
}

function LowProgrammingItem({ team }: { team: LowProgrammingEntry }) {
  const { isTeam, teamName, athleteFullName, teamLogo, profileImage, hasWarningStatus, statusText } = team;
  // Also goes into the labels of the two buttons, so that a screen reader can tell the rows apart.
  const name = isTeam ? teamName : athleteFullName;
  const { goToCalendar, goToMessages } = useLowProgrammingItem(team);
  return (
    <View style={styles.row}>
      {isTeam ? <TeamLogo url={teamLogo} style={styles.logo} /> : <Avatar url={profileImage} />}
      <View style={styles.texts}>
        <Paragraph style={styles.bold}>{name}</Paragraph>
        <View style={styles.status}>
          {hasWarningStatus && <Icon name="alert" size={20} color={COLORS.RED} />}
          <Paragraph style={hasWarningStatus && styles.warning}>{statusText}</Paragraph>
        </View>
      </View>
      <TouchArea aria-label={`Calendar of ${name}`} onPress={goToCalendar} style={styles.action}>
        <Icon name="calendar-blank" size={24} color={COLORS.BLUE} />
      </TouchArea>
      <TouchArea aria-label={`Message ${name}`} onPress={goToMessages} style={styles.action}>
        <MessagingIcon fillColor={COLORS.BLUE} height={24} />
      </TouchArea>
    </View>
  );
}

/**
 * The userId is optional in an entry. The 0 satisfies the types for teams, whose branches below
 * never use it.
 */
function useLowProgrammingItem({ isTeam, teamId, userId = 0 }: LowProgrammingEntry) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();

  const goToCalendar = () => {
    // The const assertions keep each kind a literal type instead of a plain string, so the two
    // shapes stay distinguishable.
    const calendar = isTeam
      ? ({ kind: 'team', id: teamId } as const)
      : ({ kind: 'athlete', id: userId } as const);
    // Today is read again at the press, as the list may have been open since yesterday. The focus
    // check goes along as a function, to be asked when it is needed.
    dispatch(openDayOf(calendar, getToday(), navigation.isFocused));
  };
  // A team leads to its channel; an athlete leads to a direct message, which takes the teamId as
  // well.
  const goToMessages = () =>
    isTeam
      ? navigation.navigate('TeamChannel', { teamId })
      : navigation.navigate('DirectMessage', { userId, teamId });
  return { goToCalendar, goToMessages };
}

/**
 * The list grows to the full height even without entries, which gives the empty state the whole
 * screen. The texts take the width that picture and buttons leave, and a long warning shrinks to
 * wrap beside its icon.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 1, backgroundColor: COLORS.WHITE },
  row: { ...Layout.rowRowJustifiedLeft, gap: PADDING_INCREMENT, padding: 1.5 * PADDING_INCREMENT },
  logo: { width: 40, height: 40, borderRadius: TEAM_LOGO_RADIUS_MEDIUM },
  texts: { flex: 1 },
  bold: { fontWeight: 'bold' },
  status: { ...Layout.rowRowJustifiedLeft, gap: PADDING_INCREMENT / 2 },
  warning: { flexShrink: 1, fontWeight: 'bold', color: COLORS.RED },
  action: { padding: PADDING_INCREMENT, borderRadius: 8, backgroundColor: COLORS.BLUE_70_PERCENT },
});
