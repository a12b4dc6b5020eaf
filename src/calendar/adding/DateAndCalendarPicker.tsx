/*
 * Lets a coach choose a date and any number of calendars, then adds the given program or session
 * to them. The date range hook holds the dates, and the start date goes into the picker hook,
 * which holds the selection and does the adding. When that is done, the screen goes back or opens
 * the day, depending on where it was opened from. The date fields and the list below are
 * controlled by these two hooks.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { openDay } from '@/calendar/openDay';
import { formatDay } from '@/common/dates';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { DatePickerModal } from '@/common/kit/fields/DatePickerModal';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { TouchArea } from '@/platform/touch/TouchArea';
import { AthleteListItem, TeamListItem } from '@/teams/CalendarListItems';
import { CalendarTabbedList } from '@/teams/CalendarTabbedList';
import { type Chosen, useCalendarPicker } from './useCalendarPicker';
import { useDateRange } from './useDateRange';

type Props = ScreenProps<Chosen & { isInCalendarFABContext?: boolean }>;

/** Where a coach puts a program or a session on any of their calendars. */
export function DateAndCalendarPicker({ navigation, route: { params } }: Props) {
  // A length means that something spanning weeks is added, and brings in the end date. Without one
  // there is a single date.
  const { lengthWeeks, isInCalendarFABContext } = params;
  const { bottom } = useSafeAreaInsets();
  const calendarDate = useAppSelector(({ calendarDates }) => calendarDates.selectedDate);
  // Opened from the calendar's own menu, the range is given the day selected there; otherwise it
  // gets undefined and no day from the calendar.
  const { startDate, endDate, onStartDateChange, onEndDateChange } = useDateRange(
    lengthWeeks,
    isInCalendarFABContext ? calendarDate : undefined,
  );
  const dispatch = useAppDispatch();
  // What is left after taking out the loading flag and the action is the selection, which must
  // keep matching the props of `CalendarSelectionList`, as it is spread into it.
  const { isLoading, addToCalendars, ...selection } = useCalendarPicker(params, startDate, () => {
    // People who went elsewhere meanwhile stay there.
    if (!navigation.isFocused()) return;
    // From the calendar menu, the start date's day is opened instead of going one screen back,
    // which could be the library.
    if (isInCalendarFABContext) dispatch(openDay(startDate));
    else navigation.goBack();
  });
  // The end date uses `? … : null` because `&&` would hand a length of 0 on to be rendered, and
  // React Native does not accept a bare number outside a text.
  return (
    <View style={styles.screen}>
      <View style={styles.dates}>
        <DateField
          title={lengthWeeks ? 'Start Date' : 'Date'}
          date={startDate}
          onDateChange={onStartDateChange}
        />
        {lengthWeeks ? (
          <>
            <Paragraph aria-hidden>–</Paragraph>
            <DateField title="End Date" date={endDate} onDateChange={onEndDateChange} />
          </>
        ) : null}
      </View>
      <H3 style={styles.heading}>Calendars</H3>
      <CalendarSelectionList {...selection} />
      <PrimaryButton
        text="Add to Calendar"
        showActivity={isLoading}
        onPress={addToCalendars}
        style={[styles.button, { marginBottom: bottom + 2 * PADDING_INCREMENT }]}
      />
    </View>
  );
}

/**
 * `date` is the value to be formatted for display, not the formatted text.
 */
type DateFieldProps = { title: string; date: string; onDateChange: (date: string) => void };

/**
 * Shows a date and opens the picker when pressed. Just the open state lives here: a new date goes
 * up through `onDateChange` and comes back as `date`.
 */
function DateField({ title, date, onDateChange }: DateFieldProps) {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  // Used for the visible text and the label alike, so that what is read out matches what is seen.
  const shownDate = formatDay(date, 'short');
  return (
    <View>
      <H3>{title}</H3>
      <TouchArea aria-label={`${title}, ${shownDate}`} onPress={() => setIsOpen(true)}>
        <Paragraph style={styles.date}>{shownDate}</Paragraph>
      </TouchArea>
      <DatePickerModal
        isDatePickerDisplayed={isOpen}
        closeDatePicker={close}
        addToCalendarDate={date}
        setAddToCalendarDate={onDateChange}
        onSelect={close}
      />
    </View>
  );
}

/**
 * Athletes and teams are kept apart because their ids are separate: a 7 in one list says nothing
 * about a 7 in the other.
 */
type CalendarSelectionListProps = {
  selectedTeamIds: number[];
  selectTeam: (teamId: number) => void;
  selectedAthleteIds: number[];
  selectAthlete: (athleteId: number) => void;
};

/**
 * Marks the chosen calendars and reports presses by id; adding or taking away the id is up to the
 * parent.
 */
function CalendarSelectionList({
  selectedTeamIds,
  selectTeam,
  selectedAthleteIds,
  selectAthlete,
}: CalendarSelectionListProps) {
  return (
    <CalendarTabbedList
      hasEachCalendarOnce
      renderTeamListItem={(team) => (
        <TeamListItem
          item={team}
          isSelected={selectedTeamIds.includes(team.id)}
          onPress={() => selectTeam(team.id)}
        />
      )}
      renderAthleteListItem={(athlete) => (
        <AthleteListItem
          item={athlete}
          isSelected={selectedAthleteIds.includes(athlete.id)}
          onPress={() => selectAthlete(athlete.id)}
        />
      )}
      renderInvitedAthleteListItem={(person) => {
        // An invited person is no athlete yet, but has a calendar, which is chosen like that of a team.
        const teamId = person.kind === 'invite' ? person.invite.teamId : person.id;
        // Selected and pressed by the same team id: an invite with `teamId` 40 is marked when 40
        // is among the team ids.
        return (
          <AthleteListItem
            item={person}
            isSelected={selectedTeamIds.includes(teamId)}
            onPress={() => selectTeam(teamId)}
          />
        );
      }}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  dates: {
    ...Layout.rowRowJustifiedLeft,
    flexWrap: 'wrap',
    gap: 3 * PADDING_INCREMENT,
    padding: 2 * PADDING_INCREMENT,
  },
  date: { fontWeight: 'bold', color: COLORS.BLUE },
  heading: { paddingHorizontal: 2 * PADDING_INCREMENT },
  button: { marginHorizontal: 2 * PADDING_INCREMENT },
});
