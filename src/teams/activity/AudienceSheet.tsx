/*
 * Offers a sheet of audiences and hands the chosen one to the caller, then closes. AudienceSheet
 * draws the frame, while Choices builds the list from the current user and the coached teams. The
 * fixed choices do not wait for the teams: they can be tapped at once, and MissingTeams stands
 * below them until the teams are there. Nothing is remembered here about what was chosen before.
 */
import { useEffect } from 'react';
import { ActivityIndicator, FlatList, Pressable, StyleSheet, View } from 'react-native';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { explain } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { useColumnSize } from '@/platform/windows/columnSize';
import { SlidingModal } from '@/platform/windows/SlidingModal';
import type { Audience } from '@/teams/api';
import { useCoachedTeamsQuery } from '@/teams/coached';
import { reloadRights } from '@/teams/followMemberships';
import type { LoadedList } from '@/teams/MissingLists';

/**
 * The title travels with the audience, so that whoever receives a choice can name it without
 * looking up the team.
 */
export type TitledAudience = { title: string; audience: Audience };

/**
 * The same audience as the choice "All" below, under a longer title: teams without `teamIds`,
 * which names no team in particular.
 */
export const ALL_ATHLETES: TitledAudience = { title: 'All Athletes', audience: { of: 'teams' } };

type AudienceSheetProps = { isOpen: boolean; close: () => void; choose: (choice: TitledAudience) => void };

/** Chooses whose sessions a coach reads of. */
export function AudienceSheet({ isOpen, close, choose }: AudienceSheetProps) {
  // The gap above the sheet is 30% of the height but at most 250: a height of 800 gives 240, and
  // 1000 gives 250 instead of 300.
  const { height } = useColumnSize();
  return (
    <SlidingModal visible={isOpen} onRequestClose={close} aria-label="View Sessions Logged">
      <View style={styles.veil}>
        <View style={[styles.sheet, { marginTop: Math.min(250, 0.3 * height) }]}>
          <View style={styles.head}>
            <Paragraph role="heading" style={styles.heading}>
              View Sessions Logged
            </Paragraph>
            <IconButton
              iconKey="close"
              aria-label="Close"
              onPress={close}
              overrideButtonStyle={styles.close}
              overrideIconStyle={styles.closeIcon}
            />
          </View>
          <Choices
            choose={(choice) => {
              // The caller hears of the choice first and the sheet closes after it. The close
              // button and `onRequestClose` call just `close`, so leaving that way changes
              // nothing.
              choose(choice);
              close();
            }}
          />
        </View>
      </View>
    </SlidingModal>
  );
}

/**
 * Gets only `choose`; closing is already part of the function that is passed in.
 */
function Choices({ choose }: Pick<AudienceSheetProps, 'choose'>) {
  const { id = 0, oneToOne = [] } = useCurrentUser();
  const teams = useCoachedTeamsQuery();
  // The effect below runs when Choices mounts, as `dispatch` stays the same. `void` drops what the
  // dispatch returns, because React takes an effect's return value for its cleanup function.
  const dispatch = useAppDispatch();
  // Somebody may have joined since the app was opened.
  useEffect(() => void dispatch(reloadRights), [dispatch]);
  // The teams are copied before sorting, since `sort` works in place and would reorder the array
  // that belongs to the query. They follow the four fixed choices, ordered by title. `as const`
  // keeps 'teams' a literal type, which Audience needs inside the `map`.
  const choices: (TitledAudience & { key: string })[] = [
    { key: 'all', title: 'All', audience: { of: 'teams' } },
    { key: '1:1', title: '1:1', audience: { of: 'teams', teamIds: oneToOne.map((team) => team.id) } },
    { key: 'new', title: 'New Members', audience: { of: 'newAthletes' } },
    { key: 'me', title: 'Me', audience: { of: 'athletes', athleteIds: [id] } },
    ...[...(teams.data ?? [])]
      .sort((one, other) => one.title.localeCompare(other.title))
      .map((team) => ({
        key: String(team.id),
        title: team.title,
        audience: { of: 'teams' as const, teamIds: [team.id] },
      })),
  ];
  // FlatList finds each item's `key` by itself, so no keyExtractor is needed. `choose` gets a new
  // object without the key, which matters only to the list.
  return (
    <FlatList
      data={choices}
      renderItem={({ item: { title, audience } }) => (
        <Pressable
          role="button"
          onPress={() => choose({ title, audience })}
          style={({ pressed }) => [styles.choice, pressed && styles.pressed]}
        >
          <Paragraph style={styles.choiceText}>{title}</Paragraph>
        </Pressable>
      )}
      ListFooterComponent={teams.data ? undefined : <MissingTeams {...teams} />}
    />
  );
}

/**
 * A retry that is under way counts as loading, even while the former error is still set, so the
 * spinner replaces the message. The message needs both an error and no fetch.
 */
function MissingTeams({ error, isFetching, refetch }: LoadedList) {
  if (!error || isFetching) {
    return <ActivityIndicator aria-label="Loading teams" color={COLORS.FOREGROUND} style={styles.choice} />;
  }
  return (
    <View style={styles.choice}>
      <Paragraph>{`Your teams did not load. ${explain(error)}`}</Paragraph>
      <SecondaryButton text="Try Again" onPress={refetch} />
    </View>
  );
}

/**
 * `choice` also pads the spinner and the failure message, so both line up with the rows above
 * them.
 */
const styles = StyleSheet.create({
  veil: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  sheet: {
    flex: 1,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: COLORS.BACKGROUND,
  },
  head: {
    ...Layout.rowRowSpaceBetween,
    padding: 2 * PADDING_INCREMENT,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: COLORS.DARK_GRAY,
  },
  heading: { flexShrink: 1, fontSize: 20, fontWeight: 'bold', textTransform: 'uppercase' },
  close: { width: 24, height: 24, margin: 0, borderWidth: 0 },
  closeIcon: { fontSize: 20, color: COLORS.FOREGROUND },
  choice: { padding: 2 * PADDING_INCREMENT },
  choiceText: { fontSize: 14, fontWeight: 'bold', color: COLORS.BLUE },
  pressed: { opacity: 0.6 },
});
