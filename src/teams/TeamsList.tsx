/*
 * Lists the teams among the person's memberships, with a header that stays when there are none.
 * Whether the person is a coach changes two things together: a coach gets the "Create Team" button
 * in the header, anybody else gets a line of text when the list is empty.
 */
import { useNavigation } from '@react-navigation/native';
import { FlatList, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT, TEAM_LOGO_RADIUS_MEDIUM } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useIsCoach } from '@/core/user/useIsCoach';
import { ListItemButton } from '@/library/lists/ListItemButton';
import type { LibraryNavigation } from '@/library/routes';
import { useMembershipsQuery } from './api';

/**
 * Compared with a membership's `type`. Zero is falsy, so the filter has to use `===`; a plain
 * truth test would drop the teams.
 */
const TEAM = 0;

/** The teams that the person belongs to. */
export function TeamsList() {
  const navigation = useNavigation<LibraryNavigation>();
  const isCoach = useIsCoach();
  // Teams and other memberships come in one array; the filter below keeps the teams. Without data
  // it works on an empty array.
  const { data: memberships = [] } = useMembershipsQuery();
  // A missing or empty `orgTitle` gives null through the ternary. With `&&` an empty text would
  // itself become a child of the View, and React Native wants texts inside a Text.
  return (
    <FlatList
      data={memberships.filter(({ type }) => type === TEAM)}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item: { title, orgTitle, logo } }) => (
        <View style={styles.row}>
          <RemoteImage url={logo} style={styles.logo} />
          <View style={styles.text}>
            <Paragraph style={styles.title}>{title}</Paragraph>
            {orgTitle ? <Paragraph style={styles.small}>{orgTitle}</Paragraph> : null}
          </View>
        </View>
      )}
      ListHeaderComponent={
        <>
          <H2 style={styles.heading}>My Teams</H2>
          {isCoach && <ListItemButton text="Create Team" onPress={() => navigation.navigate('CreateTeam')} />}
        </>
      }
      ListEmptyComponent={
        isCoach ? undefined : (
          <Paragraph style={[styles.heading, styles.small]}>When you add a team it will show here.</Paragraph>
        )
      }
      style={styles.list}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: COLORS.WHITE },
  heading: { marginTop: PADDING_INCREMENT, marginLeft: 2 * PADDING_INCREMENT },
  row: { ...Layout.rowRowJustifiedLeft, gap: 1.5 * PADDING_INCREMENT, padding: 2 * PADDING_INCREMENT },
  logo: { width: 40, height: 40, borderRadius: TEAM_LOGO_RADIUS_MEDIUM },
  text: { flex: 1 },
  title: { fontWeight: 'bold' },
  small: { fontSize: 14 },
});
