/*
 * Lists the programs for the given answers, with the first set apart as the top pick: its banner
 * wears a ribbon and a card describes it. The others follow as plain banners. Every press goes
 * through `open`, which adds the program's title to the answers and leads to `ProductDetail`.
 */
import { useNavigation } from '@react-navigation/native';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { raisedCard } from '@/common/kit/look/raisedCard';
import { COLORS } from '@/common/kit/look/theme';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { CoachFinderTeam } from './api';
import type { CoachFinderNavigation } from './Marketplace';
import { type Choice, useTeamsOf, withLineBreaks } from './useChoice';

/** The programs that suit the answers. */
export function Results({ route }: ScreenProps<Choice>) {
  const navigation = useNavigation<CoachFinderNavigation>();
  // The order of the list decides: from "Peak" and "Base", "Peak" becomes the top pick and "Base"
  // the only other one. An empty list leaves `topPick` undefined, and nothing is drawn.
  const [topPick, ...others] = useTeamsOf(route.params);
  if (!topPick) return null;
  // Passes the answers along because the detail screen searches the same list of teams again.
  // `isTopPick` is added only when true; spreading false adds no key, so for other programs the
  // parameter is absent.
  const open = (team: CoachFinderTeam, isTopPick = false) =>
    navigation.navigate('ProductDetail', {
      ...route.params,
      team: team.title,
      ...(isTopPick && { isTopPick }),
    });
  const { sessionsPerWeek, shortDescription } = topPick.iapProduct;
  return (
    <ScrollView style={styles.screen}>
      <Banner team={topPick} isTopPick onPress={() => open(topPick, true)} />
      <View style={[raisedCard, styles.card]}>
        <Paragraph style={styles.tag}>{`${sessionsPerWeek} sessions/wk`}</Paragraph>
        <Paragraph>{withLineBreaks(shortDescription)}</Paragraph>
        <PrimaryButton text="See More" onPress={() => open(topPick, true)} />
      </View>
      <H3 style={styles.others}>Other Recommended</H3>
      {others.map((team) => (
        <Banner key={team.title} team={team} onPress={() => open(team)} />
      ))}
    </ScrollView>
  );
}

type BannerProps = { team: CoachFinderTeam; isTopPick?: boolean; onPress: () => void };

/**
 * The picture bears no text that a screen reader could use, so the pressable takes the program's
 * name as its label. The ribbon's text does not grow with the system's font size, since it has to
 * fit a strip of fixed width.
 */
const Banner = ({ team, isTopPick = false, onPress }: BannerProps) => (
  <Pressable role="button" aria-label={team.teamName} onPress={onPress} style={styles.banner}>
    <RemoteImage url={team.iapProduct.banner} style={styles.picture} />
    {isTopPick && (
      <View style={styles.ribbon}>
        <Paragraph allowFontScaling={false} style={styles.ribbonText}>
          Top Pick
        </Paragraph>
      </View>
    )}
  </Pressable>
);

/**
 * The ribbon is 140 wide and starts 30 outside the left edge; turned by 45 degrees, it runs across
 * the corner, and the banner's `overflow: 'hidden'` cuts off its ends. The card moves up by 54, of
 * which the banner's bottom margin takes 12, so it covers the lowest 42 of the picture. The
 * banner's height is its width / 1.84, but at least 234, which applies below a width of about 430.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.BACKGROUND },
  // Higher in a wide window, which would otherwise cut off most of it.
  banner: { width: '100%', minHeight: 234, aspectRatio: 1.84, marginBottom: 12, overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  ribbon: {
    position: 'absolute',
    top: 20,
    left: -30,
    width: 140,
    paddingVertical: 4,
    backgroundColor: COLORS.ALWAYS_HIGHLIGHT,
    transform: [{ rotate: '-45deg' }],
  },
  ribbonText: {
    fontSize: 16,
    fontWeight: 'bold',
    textAlign: 'center',
    textTransform: 'uppercase',
    color: COLORS.ALWAYS_BLACK,
  },
  card: {
    marginTop: -54,
    marginHorizontal: 2 * PADDING_INCREMENT,
    padding: 2 * PADDING_INCREMENT,
    gap: PADDING_INCREMENT,
  },
  tag: {
    alignSelf: 'flex-start',
    paddingHorizontal: PADDING_INCREMENT,
    borderRadius: 4,
    fontSize: 12,
    color: COLORS.ALWAYS_WHITE,
    backgroundColor: COLORS.ALWAYS_BLACK,
  },
  others: { margin: 2 * PADDING_INCREMENT },
});
