/*
 * Lets the user switch teams on and off in a draft list of hidden ids, which starts from the
 * filter in the store. The rows and the switch for all change this draft, and the store gets it
 * when "Done" is pressed. Both header buttons close the screen first and act afterwards. While the
 * memberships are missing, or when there are none, other content takes the place of the list.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { ListHeaderButton } from '@/common/kit/buttons/ListHeaderButton';
import { Switch } from '@/common/kit/buttons/Switch';
import { Layout, PADDING_INCREMENT, TEAM_LOGO_RADIUS_MEDIUM } from '@/common/kit/look/layout';
import { TeamLogo } from '@/common/kit/pictures/TeamLogo';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { H1 } from '@/common/kit/text/H1';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { VX_MARKETPLACE } from '@/core/links';
import { type SubscriptionEntry, useMembershipsQuery } from '@/teams/api';
import { MissingLists } from '@/teams/MissingLists';
import { setTeamFilter } from '@/training/training';
import type { CalendarNavigation } from './routes';

/** Which of the user's teams and programs the own calendar shows. Only "Done" keeps the choice. */
export function TeamFilter() {
  const navigation = useNavigation<CalendarNavigation>();
  const dispatch = useAppDispatch();
  const list = useMembershipsQuery();
  const memberships = list.data;
  const filtered = useAppSelector((state) => state.training.filtered);
  // Ids of the teams to hide, not of those to show, so a team that joins later is visible at
  // first. The stored filter is just the starting value: later changes to it do not reach an open
  // screen.
  const [hidden, setHidden] = useState(filtered);

  // Builds a new array each time and leaves the store's own untouched, since the draft starts as
  // that very array. With [3, 5] hidden, toggling 5 gives [3] and toggling 8 gives [3, 5, 8].
  const toggle = (id: number) =>
    setHidden(hidden.includes(id) ? hidden.filter((other) => other !== id) : [...hidden, id]);

  // The filter closes first: otherwise it would wait until the calendar behind it has been drawn anew.
  function closeAnd(act: () => void) {
    navigation.goBack();
    // Without a delay given, this still runs in a later task, after the current handler has ended.
    setTimeout(act);
  }

  // The list is copied before sorting because `sort` works in place and would change the query's
  // cached data. `renderItem` is a new function whenever `hidden` changes, which makes the rows
  // draw again; a fixed one would need `extraData`.
  return (
    <FullScreenView>
      <FilterHeader
        onManage={() => closeAnd(() => navigation.navigate('MyProgramming'))}
        onSave={() => closeAnd(() => dispatch(setTeamFilter(hidden)))}
      />
      {!memberships ? (
        <MissingLists what="Teams" lists={[list]} />
      ) : memberships.length === 0 ? (
        <EmptyState
          headerText="Need help reaching your goals?"
          subText="Browse training communities led by expert coaches."
          buttonText="Shop Training Memberships"
          link={VX_MARKETPLACE}
        />
      ) : (
        <FlatList
          data={[...memberships].sort((a, b) => a.title.localeCompare(b.title))}
          keyExtractor={({ id }) => String(id)}
          ListHeaderComponent={
            <FilterToggle
              isSomeHidden={memberships.some(({ id }) => hidden.includes(id))}
              toggleOn={() => setHidden([])}
              toggleOff={() => setHidden(memberships.map(({ id }) => id))}
            />
          }
          renderItem={({ item }) => <FilterItem team={item} filteredState={hidden} onChange={toggle} />}
          ListFooterComponent={<View style={{ height: 24 }} />}
        />
      )}
    </FullScreenView>
  );
}

/**
 * Holds no state: both actions come from the screen, and "Manage" leaves without storing the
 * draft.
 */
function FilterHeader({ onManage, onSave }: { onManage: () => void; onSave: () => void }) {
  return (
    <View style={styles.header}>
      <ListHeaderButton text="Manage" onPress={onManage} testID="FilterHeaderManageButton" />
      <H1 style={styles.title}>Filter Teams</H1>
      <ListHeaderButton text="Done" onPress={onSave} testID="FilterHeaderDoneButton" />
    </View>
  );
}

type FilterToggleProps = {
  /**
   * True as soon as one of the listed teams is hidden. Hidden ids of teams that are not in the
   * list do not count.
   */
  isSomeHidden: boolean;
  toggleOn: () => void;
  toggleOff: () => void;
};

/**
 * The switch is on when no listed team is hidden. With teams 3 and 5 and [5] hidden, it is off,
 * the label reads "Toggle All On", and pressing it empties the draft; pressing again hides [3, 5].
 */
function FilterToggle({ isSomeHidden, toggleOn, toggleOff }: FilterToggleProps) {
  return (
    <View style={styles.allRow}>
      <Paragraph style={styles.label}>{`Toggle All ${isSomeHidden ? 'On' : 'Off'}`}</Paragraph>
      <Switch
        aria-label="All teams"
        testID="FilterToggleSwitch"
        value={!isSomeHidden}
        onValueChange={isSomeHidden ? toggleOn : toggleOff}
      />
    </View>
  );
}

type FilterItemProps = {
  team: SubscriptionEntry;
  /** Ids of the memberships hidden so far. */
  filteredState: readonly number[];
  /**
   * Gets the team's id, not the new state of the switch: the parent works that out from its draft.
   */
  onChange: (id: number) => void;
};

/**
 * The draft holds hidden ids and the switch shows visibility, hence the negation.
 */
function FilterItem({ team, filteredState, onChange }: FilterItemProps) {
  return (
    <View style={styles.teamRow}>
      <TeamLogo url={team.logo} style={styles.logo} />
      <Paragraph numberOfLines={1} style={styles.teamTitle}>
        {team.title}
      </Paragraph>
      <Switch
        aria-label={team.title}
        testID="FilterToggleSwitch"
        value={!filteredState.includes(team.id)}
        onValueChange={() => onChange(team.id)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { ...Layout.rowRowSpaceBetween, height: 64, paddingHorizontal: PADDING_INCREMENT },
  title: { flexShrink: 1, fontSize: 20 },
  allRow: {
    ...Layout.rowRowSpaceBetween,
    paddingHorizontal: 2 * PADDING_INCREMENT,
    paddingVertical: 1.5 * PADDING_INCREMENT,
  },
  label: { fontWeight: 'bold' },
  teamRow: {
    ...Layout.rowRowSpaceBetween,
    paddingHorizontal: 2 * PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT,
  },
  logo: { width: 40, height: 40, borderRadius: TEAM_LOGO_RADIUS_MEDIUM },
  teamTitle: { flex: 1, marginHorizontal: 1.5 * PADDING_INCREMENT },
});
