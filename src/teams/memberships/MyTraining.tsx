/*
 * Lists a person's memberships in two sections, teams and programs, below a button that leads to
 * the entry of an access code. A single hook supplies both lists, the loading state, the error and
 * the refresh, which pulling down and the retry button share. The button stays in every state, so
 * a person without any membership, or whose list failed to load, can still get to a coach.
 */
import { useNavigation } from '@react-navigation/native';
import { SectionList, StyleSheet, View } from 'react-native';
import { AccessCode } from '@/common/kit/art/AccessCode';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { RefreshControl } from '@/common/kit/screens/RefreshControl';
import { H2 } from '@/common/kit/text/H2';
import { MEMBERSHIP_KINDS } from '@/core/user/user';
import { ProgramCard } from './ProgramCard';
import { TeamCard } from './TeamCard';
import { useMemberships } from './useMemberships';

/** All teams and programs of a person, and the way to another coach. */
export function MyTraining() {
  const { teams, programs, isLoading, error, refresh } = useMemberships();
  // Empty sections are dropped, so no heading stands without entries. With two teams and no
  // programs there is one section; with neither the array is empty, which is what makes the list
  // show its empty state.
  const sections = [
    { title: 'My Teams', data: teams },
    { title: 'My Programs', data: programs },
  ].filter(({ data }) => data.length > 0);
  // An error takes the place of the list just when there is nothing to show; entries from an
  // earlier load stay visible after a failed refresh. While loading, the empty state is held back,
  // so nobody reads that they have no teams before the answer is there. The card follows the type
  // of the entry, not the section it stands in.
  return (
    <View style={styles.screen}>
      <AccessCodeButton />
      {error && sections.length === 0 ? (
        <LoadFailed what="Memberships" error={error} retry={refresh} />
      ) : (
        <SectionList
          sections={sections}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) =>
            item.type === MEMBERSHIP_KINDS.PROGRAM ? (
              <ProgramCard program={item} />
            ) : (
              <TeamCard team={item} canOwnerTry />
            )
          }
          renderSectionHeader={({ section }) => <H2 style={styles.heading}>{section.title}</H2>}
          refreshControl={<RefreshControl refreshing={isLoading} onRefresh={refresh} />}
          ListEmptyComponent={
            isLoading ? undefined : (
              <EmptyState
                icon="account-multiple"
                headerText="No Teams or Programs"
                subText="The access code in your coach’s invitation leads to one."
              />
            )
          }
          keyboardShouldPersistTaps="handled"
        />
      )}
    </View>
  );
}

/**
 * Whoever opens the entry from here is already using the app, so skipWelcomeView is passed along
 * and the join ends at their calendar, not at the welcome screen.
 */
function AccessCodeButton() {
  const navigation = useNavigation();
  return (
    <View style={styles.code}>
      <AccessCode size={38} />
      <SecondaryButton
        text="Enter Access Code"
        onPress={() => navigation.navigate('AccessCodeEntry', { skipWelcomeView: true })}
        style={styles.codeButton}
      />
    </View>
  );
}

/**
 * The headings and the code row share the same left padding and so line up. The heading has a
 * background of its own because section headings stick to the top on iOS, where the cards would
 * otherwise show through as they scroll beneath.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  heading: {
    paddingHorizontal: 2 * PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: COLORS.LIGHT_GRAY,
    backgroundColor: COLORS.WHITE,
  },
  code: { ...Layout.rowRowJustifiedLeft, padding: PADDING_INCREMENT, paddingLeft: 2 * PADDING_INCREMENT },
  codeButton: { marginTop: 0 },
});
