import { useNavigation } from '@react-navigation/native';
import { PlusButton } from '@/calendar/PlusButton';
import type { CalendarNavigation } from '@/calendar/routes';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { useAppDispatch } from '@/core/hooks';
import { AthleteListItem } from './AthleteListItem';
import { CalendarTabbedList } from './CalendarTabbedList';
import type { CalendarListEntry, PersonEntry } from './calendarListEntries';
import { switchCalendar } from './switchCalendar';
import { TeamListItem } from './TeamListItem';

/** Whose calendar a coach looks at. */
export function CalendarSwitcher() {
  const navigation = useNavigation<CalendarNavigation>();
  const dispatch = useAppDispatch();
  const { online, showOfflineAlert } = useOfflineAlertMode();

  async function open(entry: CalendarListEntry) {
    if (!online && entry.kind !== 'self') return showOfflineAlert();
    if (await dispatch(switchCalendar(entry))) navigation.goBack();
  }

  const renderPerson = (entry: PersonEntry) => <AthleteListItem item={entry} onPress={() => open(entry)} />;
  return (
    <CalendarTabbedList
      renderAthleteListItem={renderPerson}
      renderInvitedAthleteListItem={renderPerson}
      renderTeamListItem={(entry) => <TeamListItem item={entry} onPress={() => open(entry)} />}
      athleteFabComponent={
        <PlusButton label="Invite athletes" onPress={() => navigation.navigate('InviteAthlete')} />
      }
      teamFabComponent={<PlusButton label="Create team" onPress={() => navigation.navigate('CreateTeam')} />}
    />
  );
}
