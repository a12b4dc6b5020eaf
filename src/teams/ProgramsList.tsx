/*
 * Lists the person's programs, picked out of the memberships query, under a header with the
 * featured programs. The header belongs to the list, so it scrolls with the rows and stays when
 * there are none.
 */
import { FlatList, StyleSheet } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { FeaturedPrograms } from '@/library/programs/FeaturedPrograms';
import { ProgramRow } from '@/library/programs/ProgramRow';
import { useMembershipsQuery } from './api';

/**
 * Compared with a membership's `type`, because the query answers other kinds of membership in the
 * same array.
 */
const PROGRAM = 2;

/** The programs that the person follows, below those that are free. */
export function ProgramsList() {
  // The empty default gives the filter below an array while the query has no data.
  const { data: memberships = [] } = useMembershipsQuery();
  // ProgramRow gets the membership's id twice, as `id` and as `teamId`.
  return (
    <FlatList
      data={memberships.filter(({ type }) => type === PROGRAM)}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <ProgramRow program={{ ...item, teamId: item.id }} />}
      ListHeaderComponent={
        <>
          <FeaturedPrograms />
          <H2 style={styles.heading}>My Programs</H2>
        </>
      }
      ListEmptyComponent={<Paragraph style={styles.empty}>Get started now with a free program. ☝</Paragraph>}
      style={styles.list}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: COLORS.WHITE },
  heading: { marginTop: PADDING_INCREMENT, marginLeft: 2 * PADDING_INCREMENT },
  empty: { marginLeft: 2 * PADDING_INCREMENT, fontSize: 14 },
});
