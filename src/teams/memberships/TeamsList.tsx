/*
 * Lists the user's teams as cards under a heading, in the same styles as the programs. Coaches
 * also get a button in the header that leads to the screen for creating a team. Loading, failure
 * and refresh work as in the list of programs, from the same hook.
 */
import { useNavigation } from '@react-navigation/native';
import { FlatList } from 'react-native';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { RefreshControl } from '@/common/kit/screens/RefreshControl';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useIsCoach } from '@/core/user/useIsCoach';
import { ListItemButton } from '@/library/lists/ListItemButton';
import type { LibraryNavigation } from '@/library/routes';
import { membershipListStyles } from './ProgramsList';
import { TeamCard } from './TeamCard';
import { useMemberships } from './useMemberships';

/** The teams that the person belongs to. */
export function TeamsList() {
  const navigation = useNavigation<LibraryNavigation>();
  const isCoach = useIsCoach();
  const { teams, isLoading, error, refresh } = useMemberships();
  // `canOwnerTry` is left at false, so owners see no delete button on their teams here. An empty
  // list shows a coach no hint, as the button above already offers the next step.
  return (
    <FlatList
      data={teams}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <TeamCard team={item} />}
      ListHeaderComponent={
        <>
          <H2 style={membershipListStyles.heading}>My Teams</H2>
          {isCoach && <ListItemButton text="Create Team" onPress={() => navigation.navigate('CreateTeam')} />}
        </>
      }
      ListEmptyComponent={
        error ? (
          <LoadFailed what="Teams" error={error} retry={refresh} />
        ) : isCoach || isLoading ? undefined : (
          <Paragraph style={membershipListStyles.empty}>When you add a team it will show here.</Paragraph>
        )
      }
      refreshControl={<RefreshControl refreshing={isLoading} onRefresh={refresh} />}
      style={membershipListStyles.list}
    />
  );
}
