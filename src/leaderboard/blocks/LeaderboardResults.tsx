/*
 * Sums up a block's board in one row that opens the full leaderboard. It uses the same
 * `useBlockBoard` as the full board, so it follows the filters chosen there and both read one
 * cached answer. Nothing is sorted here: the first result is taken as the best, which relies on
 * the order in which the server sends them.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { BlockResult } from '@/leaderboard/api';
import type { LoggingNavigation } from '@/logging/routes';
import { TouchArea } from '@/platform/touch/TouchArea';
import { useBlockBoard } from './useBlockBoard';

/**
 * How many faces are drawn before the rest becomes a number: 8 results give three faces and "+5",
 * while exactly 3 give no number.
 */
const SHOWN = 3;

/** Today's best score of a block and who is ahead; leads to the whole board. */
export function LeaderboardResults({ blockId }: { blockId: number }) {
  const navigation = useNavigation<LoggingNavigation>();
  const { results } = useBlockBoard(blockId);
  // `results` is empty while the board loads, after a failure and when nobody has a score, so
  // `best` is undefined in all three cases. A first result with an empty `value` is treated alike.
  const [best] = results;
  // What is below stays under the finger when the first score comes.
  if (!best?.value) return <View style={styles.row} />;
  // The label counts all results, not just the faces shown.
  return (
    <TouchArea
      aria-label={`Leaderboard, ${results.length} ${results.length === 1 ? 'result' : 'results'}, best ${best.value}`}
      onPress={() => navigation.navigate('BlockLeaderboard', { blockId })}
      style={styles.row}
    >
      <View>
        <Paragraph style={styles.title}>Today's Top Score</Paragraph>
        <Paragraph style={styles.value}>{best.value}</Paragraph>
      </View>
      <View style={styles.people}>
        {results.slice(0, SHOWN).map((result) => (
          <LeaderboardAvatar key={result.sws_id} result={result} />
        ))}
        {results.length > SHOWN && (
          <View style={styles.more}>
            <Paragraph
              allowFontScaling={false}
              style={styles.count}
            >{`+${results.length - SHOWN}`}</Paragraph>
          </View>
        )}
      </View>
    </TouchArea>
  );
}

/**
 * The badge shows the `ranking` from the server rather than the position in the row, so two equal
 * best scores both carry a 1.
 */
function LeaderboardAvatar({ result }: { result: BlockResult }) {
  return (
    <View style={styles.person}>
      <Avatar url={result.profileImageUrl} diameter={35} />
      <View style={styles.badge}>
        <Paragraph allowFontScaling={false} style={styles.rank}>
          {result.ranking}
        </Paragraph>
      </View>
    </View>
  );
}

/**
 * A person is 43 wide and the face 35, so the badge of 16 at the right edge covers only 8 of the
 * face. The row's minimum of 56 leaves room for the 50 of a person even while it is empty.
 */
const styles = StyleSheet.create({
  row: { ...Layout.rowRowSpaceBetween, minHeight: 56, marginTop: 8 },
  title: { fontSize: 12, fontFamily: FontStyles.boldFont, color: COLORS.FOREGROUND },
  value: { fontSize: 14, color: COLORS.FOREGROUND },
  people: { flexDirection: 'row', alignItems: 'center' },
  person: { width: 43, height: 50, paddingTop: 10 },
  badge: {
    position: 'absolute',
    top: 7,
    right: 0,
    zIndex: 7,
    alignItems: 'center',
    justifyContent: 'center',
    width: 16,
    height: 16,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: COLORS.WHITE,
    backgroundColor: COLORS.FOREGROUND,
  },
  rank: { fontSize: 10, lineHeight: 14, fontFamily: FontStyles.boldFont, color: COLORS.WHITE },
  more: {
    ...Layout.columnJustifyCenter,
    width: 35,
    height: 35,
    marginTop: 6,
    borderRadius: 18,
    borderWidth: 1,
    borderColor: COLORS.GRAY,
  },
  count: { fontSize: 12, color: COLORS.FOREGROUND },
});
