/*
 * Shows the results of one block as a list under two filters, and lets people like a result. A
 * chosen filter goes to the app store; `useBlockBoard` reads it there, asks for the matching board
 * and hands back rows and load state. It also returns `shown`, the arguments of that request,
 * which go down to each row because `toggleLike` needs the same ones to find the cached answer it
 * changes. The caller's own row lies outside the list and so stays in view while the list scrolls.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { Dumbbell } from '@/common/kit/art/Dumbbell';
import { HapticFeedback } from '@/common/kit/buttons/HapticFeedback';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { RefreshControl } from '@/common/kit/screens/RefreshControl';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { type BlockBoards, type BlockResult, toggleLike } from '@/leaderboard/api';
import { FilterButton } from '@/leaderboard/FilterButton';
import { LeaderboardRank } from '@/leaderboard/LeaderboardRank';
import { chooseBoardFilter } from '@/leaderboard/leaderboard';
import { HapticGenerator } from '@/platform/touch/haptics';
import { TouchArea } from '@/platform/touch/TouchArea';
import { FistIcon } from './FistIcon';
import { useBlockBoard } from './useBlockBoard';

/**
 * Keyed by `isGlobal` as a number: false becomes 0 and reads "Team", true becomes 1 and reads
 * "Global". The button hands the key back as text, so the way back is a comparison with '1'.
 */
const SCOPES: Record<string, string> = { 0: 'Team', 1: 'Global' };
/**
 * The keys are the numbers sent to the server as `gender`. A choice of "Female" arrives as '2' and
 * is stored as 2, so the type in the store stays a number.
 */
const GENDERS: Record<string, string> = { 0: 'All', 1: 'Male', 2: 'Female' };

/** Everybody's score of one block, with one's own at the bottom. */
export function BlockLeaderboard({ route }: ScreenProps<{ blockId: number }>) {
  const dispatch = useAppDispatch();
  const { isGlobal, gender } = useAppSelector(({ leaderboard }) => leaderboard);
  // `results` is an empty array rather than undefined when there is no answer, so the list can
  // take it as it is. `own` is undefined then, and the bottom row is left out.
  const { shown, results, own, isLoading, error, isFetching, refetch } = useBlockBoard(route.params.blockId);

  // Only the pull gives a haptic signal; the retry and refresh buttons call `refetch` directly.
  function pull() {
    HapticGenerator?.generate('notification');
    void refetch();
  }

  // Loading and failure take the place of the list only while there is no answer for these
  // filters. A reload over an existing answer keeps the rows and shows just the refresh control,
  // through `isFetching`.
  return (
    <View style={styles.screen}>
      <View style={styles.filters}>
        <FilterButton
          name="Whose results"
          text={SCOPES[Number(isGlobal)]}
          options={SCOPES}
          selected={String(Number(isGlobal))}
          onChange={(key) => dispatch(chooseBoardFilter({ isGlobal: key === '1' }))}
        />
        <FilterButton
          name="Gender"
          text={GENDERS[gender]}
          options={GENDERS}
          selected={String(gender)}
          onChange={(key) => dispatch(chooseBoardFilter({ gender: Number(key) }))}
        />
      </View>
      {isLoading ? (
        <LoadingState />
      ) : error ? (
        <LoadFailed what="Results" error={error} retry={refetch} />
      ) : (
        <FlatList
          data={results}
          keyExtractor={({ sws_id }) => String(sws_id)}
          renderItem={({ item }) => <ResultRow result={item} shown={shown} />}
          getItemLayout={(_, index) => ({ length: ROW_HEIGHT, offset: ROW_HEIGHT * index, index })}
          // Few rows at a time: a browser paints the whole list again with each new one.
          maxToRenderPerBatch={5}
          windowSize={5}
          refreshControl={<RefreshControl refreshing={isFetching} onRefresh={pull} />}
          ListEmptyComponent={
            <EmptyState
              image={<Dumbbell size={88} />}
              headerText="No Leaderboard Results"
              subText="There are no results to show. This means no one is on the leaderboard yet, or your filters are hiding the entries."
              buttonText="Manually Refresh"
              onPress={refetch}
            />
          }
        />
      )}
      {own && (
        <View style={styles.own}>
          <ResultRow result={own} shown={shown} />
        </View>
      )}
    </View>
  );
}

/**
 * Draws a result both in the list and at the bottom. The caller's result can stand in both places;
 * `toggleLike` changes both copies in the cache, so their counts stay equal.
 */
function ResultRow({ result, shown }: { result: BlockResult; shown?: BlockBoards }) {
  const dispatch = useAppDispatch();
  const { ranking, profileImageUrl, athleteName, athleteResult, like_count, liked, isCurrentUser } = result;
  // Blue tells that somebody has liked the result, not that the reader has: a count of 3 with
  // `liked` false is blue too. The difference is in the label of the touch area.
  const color = like_count > 0 ? COLORS.BLUE : COLORS.BLACK;

  async function like() {
    HapticFeedback.tap();
    // The new count does not wait for this: `toggleLike` changes the cached board first, which
    // draws the row again. By the time an error comes back, that change has been undone. Without
    // `shown` there is no board to change, and nothing is sent.
    const error = shown && (await toggleLike(shown, result));
    if (error) dispatch(reportFailure('Like Not Sent', error));
  }

  return (
    <View style={styles.row}>
      <LeaderboardRank rank={ranking} isOwn={isCurrentUser} />
      <Avatar url={profileImageUrl} diameter={36} />
      <Paragraph numberOfLines={2} maxFontSizeMultiplier={1.2} style={styles.name}>
        {athleteName}
      </Paragraph>
      <Paragraph numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.result}>
        {athleteResult}
      </Paragraph>
      <TouchArea
        aria-label={`${liked ? 'Take back the like for' : 'Like'} ${athleteName}, ${like_count} so far`}
        onPress={like}
        style={styles.like}
      >
        <FistIcon fillColor={color} height={20} />
        <Paragraph allowFontScaling={false} style={[styles.likes, { color }]}>
          {like_count}
        </Paragraph>
      </TouchArea>
    </View>
  );
}

/**
 * Shared by the row style and `getItemLayout`, which must agree: the list places row 10 at 570
 * without measuring it. The name fits at its largest, two lines of 20 scaled by 1.2 making 48;
 * raise the line height or the multiplier only with this number in mind.
 */
const ROW_HEIGHT = 57;

/**
 * In `own`, the negative offset throws the shadow upwards, towards the list; Android draws its
 * shadow from `elevation` instead.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  filters: { flexDirection: 'row', paddingHorizontal: 4, marginBottom: 2 * PADDING_INCREMENT },
  row: {
    ...Layout.rowRowSpaceBetween,
    height: ROW_HEIGHT,
    paddingLeft: PADDING_INCREMENT,
    borderBottomWidth: 1,
    borderBottomColor: COLORS.LIGHT_GRAY,
    backgroundColor: COLORS.WHITE,
  },
  name: { flex: 5, marginLeft: PADDING_INCREMENT, fontSize: 16, lineHeight: 20, color: COLORS.FOREGROUND },
  result: { flex: 4, fontSize: 14, textAlign: 'right', color: COLORS.FOREGROUND },
  like: {
    flexDirection: 'row',
    alignItems: 'center',
    minWidth: 64,
    height: 48,
    paddingHorizontal: PADDING_INCREMENT,
  },
  likes: { marginLeft: 4, fontSize: 16 },
  own: {
    borderTopWidth: 1,
    borderTopColor: COLORS.BLACK,
    shadowColor: COLORS.BLACK,
    shadowOffset: { width: 0, height: -10 },
    shadowOpacity: 0.1,
    shadowRadius: 7,
    elevation: 100,
  },
});
