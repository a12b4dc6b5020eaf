/*
 * Lets a coach pick a calendar from the tabbed list and goes back once it is open. A tap records
 * the choice, hands it to switchCalendar and waits, with a spinner on the person's row. Further
 * taps stay possible meanwhile, so what follows the wait first checks whether the choice still
 * stands.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { PlusButton } from '@/calendar/adding/PlusButton';
import type { CalendarNavigation } from '@/calendar/routes';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { useAppDispatch } from '@/core/hooks';
import { AthleteListItem, TeamListItem } from './CalendarListItems';
import { CalendarTabbedList } from './CalendarTabbedList';
import type { CalendarListEntry, PersonEntry } from './calendarListEntries';
import { switchCalendar } from './switchCalendar';

/** Whose calendar a coach looks at. */
export function CalendarSwitcher() {
  const navigation = useNavigation<CalendarNavigation>();
  const dispatch = useAppDispatch();
  const { online, showOfflineAlert } = useOfflineAlertMode();

  // The server is asked for an athlete's calendar before it opens. It opens unless the coach chooses another one or leaves
  // the list meanwhile.
  const choice = useRef<CalendarListEntry>(null);
  // A copy of the choice for rendering, which drives the spinner. The ref is needed beside it
  // because a running open would see the state of its own render, not a later choice.
  const [awaited, setAwaited] = useState<CalendarListEntry>();

  // Can run several times at once, one for each tap; the ref tells which was the last.
  async function open(entry: CalendarListEntry) {
    // Offline, the coach's own calendar is the one entry that goes on; for others the former
    // choice stays untouched.
    if (!online && entry.kind !== 'self') return showOfflineAlert();
    choice.current = entry;
    setAwaited(entry);
    // The function lets switchCalendar ask, at a time of its choosing, whether this entry is still
    // the last one tapped and the list still in front.
    const isOpen = await dispatch(
      switchCalendar(entry, () => choice.current === entry && navigation.isFocused()),
    );
    // Goes back only if the calendar did open. If it didn't, the spinner is cleared just for the
    // current choice: after a tap on A and then B, the end of A must leave B's spinner alone.
    if (isOpen) navigation.goBack();
    else if (choice.current === entry) setAwaited(undefined);
  }

  // Kind and id are compared together, since entries of different kinds may share an id. With
  // nothing awaited the kinds already differ, so no id is read.
  const renderPerson = (entry: PersonEntry) => (
    <AthleteListItem
      item={entry}
      onPress={() => open(entry)}
      isAwaited={entry.kind === awaited?.kind && entry.id === awaited.id}
    />
  );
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
