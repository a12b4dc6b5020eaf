/*
 * Shows the banner, the weekly sessions and the description of one program. The route carries the
 * answers and the program's title rather than the program itself; the screen finds it again among
 * the teams that suit those answers. The header takes its name from the result.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { type Choice, useTeamsOf, withLineBreaks } from './useChoice';

type ProductDetailProps = ScreenProps<Choice & { team: string; isTopPick?: boolean }>;

/** What the questionnaire knows of one program. */
export function ProductDetail({ route }: ProductDetailProps) {
  const navigation = useNavigation();
  // Titles serve as ids here, so they have to be unique among the teams of one answer; of two
  // equal ones the first would be shown.
  const team = useTeamsOf(route.params).find(({ title }) => title === route.params.team);
  const title = team?.teamName.toUpperCase();
  // Runs again when the name changes, as it does once the team is found after a first render
  // without it.
  useEffect(() => navigation.setOptions({ title }), [navigation, title]);
  // Has to stay below the hooks, because React needs them to run in the same order on every
  // render.
  if (!team) return null;
  const { banner, sessionsPerWeek, shortDescription } = team.iapProduct;
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      <RemoteImage url={banner} style={styles.banner} />
      <Paragraph style={styles.sessions}>{`${sessionsPerWeek} sessions/wk`}</Paragraph>
      <Paragraph>{withLineBreaks(shortDescription)}</Paragraph>
    </ScrollView>
  );
}

/**
 * The banner's height is its width / 1.7: a width of 510 gives 300. Below a width of about 398 the
 * minimum of 234 applies instead.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  content: { gap: PADDING_INCREMENT, padding: 2 * PADDING_INCREMENT },
  // Higher in a wide window, which would otherwise cut off most of it.
  banner: { width: '100%', minHeight: 234, aspectRatio: 1.7 },
  sessions: { fontWeight: 'bold' },
});
