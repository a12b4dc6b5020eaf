/*
 * Lists the followed programs as cards, with the featured programs and a heading above them as
 * part of the scrolled content. The data, the loading state and the refresh come from one hook,
 * and pulling down calls the same refresh as the retry button. The styles at the end are shared
 * with the list of teams.
 */
import { FlatList, StyleSheet } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { RefreshControl } from '@/common/kit/screens/RefreshControl';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { FeaturedPrograms } from '@/library/programs/FeaturedPrograms';
import { ProgramCard } from './ProgramCard';
import { useMemberships } from './useMemberships';

/** The programs that the person follows, below those that are free. */
export function ProgramsList() {
  // `error` matters here just for an empty list: programs already loaded stay in view when a later
  // request fails.
  const { programs, isLoading, error, refresh } = useMemberships();
  // An empty list says why: a failure comes first, then nothing while loading, and the invitation
  // to start once an empty answer is in. Without the middle case the invitation would flash up
  // before the programs arrive.
  return (
    <FlatList
      data={programs}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <ProgramCard program={item} />}
      ListHeaderComponent={
        <>
          <FeaturedPrograms />
          <H2 style={membershipListStyles.heading}>My Programs</H2>
        </>
      }
      ListEmptyComponent={
        error ? (
          <LoadFailed what="Programs" error={error} retry={refresh} />
        ) : isLoading ? undefined : (
          <Paragraph style={membershipListStyles.empty}>Get started now with a free program. ☝</Paragraph>
        )
      }
      refreshControl={<RefreshControl refreshing={isLoading} onRefresh={refresh} />}
      style={membershipListStyles.list}
    />
  );
}

/** The look of the library's lists of programs and teams. */
export const membershipListStyles = StyleSheet.create({
  list: { flex: 1, backgroundColor: COLORS.WHITE },
  heading: {
    marginTop: PADDING_INCREMENT,
    marginBottom: PADDING_INCREMENT,
    marginLeft: 2 * PADDING_INCREMENT,
  },
  empty: { marginLeft: 2 * PADDING_INCREMENT, fontSize: 14, color: COLORS.BLACK },
});
