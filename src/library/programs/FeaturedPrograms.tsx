/*
 * Shows a card with a few program logos that leads to the full list. It uses the same query as
 * that list, so both share one cached answer. The card reads the calendar context where it stands
 * and sends the value along as a route parameter, from which the list sets the context anew.
 */
import { useNavigation } from '@react-navigation/native';
import { use } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { raisedCard } from '@/common/kit/look/raisedCard';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { TeamLogo } from '@/common/kit/pictures/TeamLogo';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useFeaturedProgramsQuery } from '@/library/api';
import { CalendarFabContext } from '@/library/CalendarFabContext';
import type { LibraryNavigation } from '@/library/routes';

/** The way to the programs that are free for everybody. */
export function FeaturedPrograms() {
  const navigation = useNavigation<LibraryNavigation>();
  const isInCalendarFABContext = use(CalendarFabContext);
  const { data = [], isLoading } = useFeaturedProgramsQuery();
  // While the first answer is awaited the card is there without logos, and can already be pressed.
  // If the answer is empty, or the request fails and leaves `data` at its default, the card goes
  // away entirely; the failure itself is shown only on the list's own screen.
  if (!isLoading && data.length === 0) return null;
  return (
    <Pressable
      role="button"
      onPress={() => navigation.navigate('FeaturedProgramList', { isInCalendarFABContext })}
      style={({ pressed }) => [raisedCard, styles.card, pressed && styles.pressed]}
    >
      <View style={styles.pictures}>
        {data.slice(0, 5).map(({ teamId, logo }) => (
          <TeamLogo key={teamId} url={logo} style={styles.picture} />
        ))}
      </View>
      <View style={styles.row}>
        <H2>Free Programs</H2>
        <View style={styles.link}>
          <Paragraph style={styles.linkText}>See all</Paragraph>
          <Icon name="chevron-right" color={COLORS.BLUE} />
        </View>
      </View>
    </Pressable>
  );
}

/**
 * The `minHeight` of `pictures` equals the height of a logo, 24, so the card does not jump when
 * the logos arrive. At most five are drawn: of eight programs, the first five.
 */
const styles = StyleSheet.create({
  card: { margin: 2 * PADDING_INCREMENT, padding: 2 * PADDING_INCREMENT, gap: PADDING_INCREMENT },
  pressed: { opacity: 0.6 },
  pictures: { flexDirection: 'row', gap: PADDING_INCREMENT, minHeight: 24 },
  picture: { width: 24, height: 24, borderRadius: 4 },
  row: Layout.rowRowSpaceBetween,
  link: Layout.rowRowJustifiedLeft,
  linkText: { fontSize: 14, fontWeight: 'bold', color: COLORS.BLUE },
});
