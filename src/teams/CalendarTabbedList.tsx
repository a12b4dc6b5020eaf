/*
 * Shows a coach's calendars in two ways: as tabs for athletes and teams, or as one flat list of
 * results while there are search terms. Both draw from useAthletesAndTeamsList and use the same
 * render functions of the caller, so a row looks alike in either. Lists that are still loading or
 * have failed are passed to MissingLists, and the messages for an empty result wait until the
 * lists concerned are there.
 */
import { useNavigation } from '@react-navigation/native';
import { type ReactElement, type ReactNode, useRef } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import type { CalendarNavigation } from '@/calendar/routes';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H3Styles } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { NothingFound } from '@/common/kit/screens/NothingFound';
import { Pager, type PagerBarProps } from '@/common/kit/screens/Pager';
import { SearchBar } from '@/common/kit/search/SearchBar';
import { useListFilter } from '@/common/kit/search/useListFilter';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useColumnSize } from '@/platform/windows/columnSize';
import { CalendarList } from './CalendarList';
import type { CalendarListEntry, PersonEntry, TeamRowEntry } from './calendarListEntries';
import { areAllThere, MissingLists } from './MissingLists';
import { useAthletesAndTeamsList } from './useAthletesAndTeamsList';

/**
 * The caller decides how rows look and what a tap does; this component decides where they appear.
 */
type CalendarTabbedListProps = {
  /** Lists each calendar only once, for choosing several of them. */
  hasEachCalendarOnce?: boolean;
  /**
   * Gets the coach's own entry as well as the athletes, that is, any person who isn't an invite.
   */
  renderAthleteListItem: (entry: PersonEntry) => ReactElement;
  renderInvitedAthleteListItem: (entry: PersonEntry) => ReactElement;
  renderTeamListItem: (entry: TeamRowEntry) => ReactElement;
  /**
   * The buttons belong to the tabs and are not shown among search results.
   */
  athleteFabComponent?: ReactNode;
  teamFabComponent?: ReactNode;
};

/** The calendars of a coach's athletes and teams, to browse by tab or to search together. */
export function CalendarTabbedList({
  hasEachCalendarOnce = false,
  renderAthleteListItem,
  renderInvitedAthleteListItem,
  renderTeamListItem,
  athleteFabComponent,
  teamFabComponent,
}: CalendarTabbedListProps) {
  const { width } = useColumnSize();
  // Called here and not within the tabs, so that the lists outlive the switch between browsing and
  // searching.
  const lists = useAthletesAndTeamsList(hasEachCalendarOnce);
  const results = useRef<FlatList>(null);
  // The filter works on the entries of both tabs together and is given the ref of the list of
  // results as well.
  const { filteredList, searchTerms, setSearchTerms } = useListFilter(lists.entries, results);
  const clearSearch = () => setSearchTerms('');
  const { ofAthletes, ofTeams } = lists;
  // A list that both tabs depend on would otherwise be passed to MissingLists twice. The Set
  // compares by identity, so this works for one and the same object in both arrays.
  const ofBoth = [...new Set([...ofAthletes, ...ofTeams])];

  // Splits people into invites and the rest. It also serves the athletes' tab directly, where no
  // teams occur.
  const renderPerson = (entry: PersonEntry) =>
    entry.kind === 'invite' ? renderInvitedAthleteListItem(entry) : renderAthleteListItem(entry);
  // Needed for the search, whose results mix teams and people; the check on the kind narrows the
  // entry for the function it goes to.
  const renderEntry = (entry: CalendarListEntry) =>
    entry.kind === 'team' ? renderTeamListItem(entry) : renderPerson(entry);

  // Any search term replaces the Pager, and clearing it mounts a new one. The new one starts at
  // lists.navigationIndex, which onPageChange reports to, and not at a page it remembers. Keys of
  // results combine kind and id, so a team 7 and an athlete 7 don't collide. With "handled", a tap
  // on a row counts at once even while the keyboard is up. NothingFound waits for all lists,
  // because a match may still be on its way.
  return (
    <View style={styles.screen}>
      <SearchBar
        placeholder="Search athletes and teams"
        value={searchTerms}
        onChangeText={setSearchTerms}
        clearSearch={clearSearch}
      />
      {searchTerms ? (
        <FlatList
          automaticallyAdjustKeyboardInsets
          ref={results}
          data={filteredList}
          keyExtractor={({ kind, id }) => `${kind} ${id}`}
          renderItem={({ item }) => renderEntry(item)}
          keyboardShouldPersistTaps="handled"
          ListEmptyComponent={areAllThere(ofBoth) ? <NothingFound clearSearch={clearSearch} /> : undefined}
          ListFooterComponent={<MissingLists what="Athletes and Teams" lists={ofBoth} />}
          contentContainerStyle={styles.results}
        />
      ) : (
        <Pager
          initialPageIndex={lists.navigationIndex}
          onPageChange={({ to }) => lists.setNavigationIndex(to)}
          barComponent={<Tabs />}
          animated
          useSetPageIndex
          cardWidth={width}
          showsHorizontalScrollIndicator={false}
        >
          <CalendarList
            sections={lists.athleteSections}
            listItem={renderPerson}
            isRefreshing={lists.isRefreshing}
            onRefresh={lists.refreshAthletes}
            fabComponent={athleteFabComponent}
            missing={<MissingLists what="Athletes" lists={ofAthletes} />}
          />
          <CalendarList
            sections={lists.teamSections}
            listItem={renderTeamListItem}
            isRefreshing={lists.isRefreshing}
            onRefresh={lists.refreshTeams}
            fabComponent={teamFabComponent}
            emptyListComponent={areAllThere(ofTeams) ? <TeamListEmpty /> : undefined}
            missing={<MissingLists what="Teams" lists={ofTeams} />}
          />
        </Pager>
      )}
    </View>
  );
}

/**
 * The props are partial because the element is created above without any, and the Pager is what
 * has them; hence the optional call of goToPage. The index of a title is the number of its page,
 * so the order here must match that of the two lists inside the Pager.
 */
function Tabs({ goToPage, activeTab }: Partial<PagerBarProps>) {
  return (
    <View role="tablist" style={styles.tabs}>
      {['Athletes', 'Teams'].map((title, index) => (
        <Pressable
          key={title}
          role="tab"
          aria-selected={index === activeTab}
          onPress={() => goToPage?.(index)}
          style={[styles.tab, index === activeTab && styles.activeTab]}
        >
          <Paragraph allowFontScaling={false} style={H3Styles.text}>
            {title}
          </Paragraph>
        </Pressable>
      ))}
    </View>
  );
}

/**
 * Offered in the teams' tab once its lists are there and hold nothing, as an invitation to create
 * the first team. It finds the navigation itself, so it works without help from the caller.
 */
function TeamListEmpty() {
  const navigation = useNavigation<CalendarNavigation>();
  return (
    <View style={styles.column}>
      <Icon name="account-multiple" size={48} color={COLORS.ICON_GRAY} />
      <Paragraph style={styles.text}>Build your community.</Paragraph>
      <PrimaryButton text="Create Team" onPress={() => navigation.navigate('CreateTeam')} />
    </View>
  );
}

/**
 * An inactive tab has a border as well, in the colour of the background, so the titles don't move
 * when the active one changes. The results grow to the full height, which leaves room for what is
 * shown when there are none.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  results: { flexGrow: 1, paddingHorizontal: 16 },
  tabs: { flexDirection: 'row', backgroundColor: COLORS.WHITE },
  tab: {
    ...Layout.columnJustifyCenter,
    flex: 1,
    minHeight: 44,
    borderBottomWidth: 2,
    borderBottomColor: COLORS.WHITE,
  },
  activeTab: { borderBottomColor: COLORS.BLACK },
  column: { ...Layout.columnJustifyCenter, flex: 1, backgroundColor: COLORS.WHITE },
  text: { fontWeight: 'bold' },
});
