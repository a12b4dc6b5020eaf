import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { raisedCard } from '@/common/kit/look/raisedCard';
import { COLORS } from '@/common/kit/look/theme';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { Icon } from '@/common/kit/pictures/Icon';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { formatNumberToLocaleText } from '@/common/text';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import type { BoardFilter, BoardReply, BoardSelection } from '@/leaderboard/api';
import { FilterButton } from '@/leaderboard/FilterButton';
import { VerifyProfile } from '@/leaderboard/standing/VerifyProfile';
import { RankedBoard } from './RankedBoard';

type Load = { error?: Parameters<typeof LoadFailed>[0]['error']; refetch: () => unknown };

type BoardScreenProps = {
  filters: BoardFilter[];
  selection: BoardSelection;
  setSelection: (selection: BoardSelection) => void;
  filterEvent: keyof typeof SEGMENT_EVENTS;
  board?: BoardReply;
  load: Load;
  showsScaled?: boolean;
  /** How one stands oneself; without a result a word on how to find one. */
  standing?: React.ReactNode;
  /** Between the filters and the list. */
  children?: React.ReactNode;
  /** Part of another screen, which has a heading of its own. */
  isEmbedded?: boolean;
};

/** A board of all who are like oneself: the own standing, the filters, the list. */
export function BoardScreen({
  filters,
  selection,
  setSelection,
  filterEvent,
  board,
  load,
  showsScaled,
  standing,
  children,
  isEmbedded = false,
}: BoardScreenProps) {
  const { profileThumb, profile_validated } = useCurrentUser();
  useBoardHeading(board, isEmbedded);

  function choose(filterKey: string, selectedOption: string) {
    setSelection({ ...selection, [filterKey]: selectedOption });
    EventTrackingService.track(SEGMENT_EVENTS[filterEvent].key, { filterKey, selectedOption });
  }

  return (
    <SafeAreaView edges={['bottom']} style={styles.screen}>
      <View style={styles.header}>
        <View style={[raisedCard, styles.card]}>
          {profile_validated ? (
            <>
              <Avatar url={profileThumb} diameter={40} />
              <View style={styles.standing}>
                {standing ??
                  (board && (
                    <Paragraph style={styles.text}>
                      {'You don’t have any results. Try adjusting your\u00a0filters.'}
                    </Paragraph>
                  ))}
              </View>
            </>
          ) : (
            // Only people who have checked their profile stand on a board.
            <VerifyProfile />
          )}
        </View>
      </View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.filters}>
        {filters.map(({ key, title, options }) => (
          <FilterButton
            key={key}
            name={title}
            // The filter's title stands in place of its first option: "All" would not say of what.
            text={(selection[key] !== '0' && options[selection[key]]) || title}
            options={options}
            selected={selection[key] ?? ''}
            onChange={(option) => choose(key, option)}
          />
        ))}
      </ScrollView>
      {children}
      {board ? (
        // A list of its own for each choice and order: it opens at the own place again.
        <RankedBoard key={JSON.stringify([selection, showsScaled])} board={board} showsScaled={showsScaled} />
      ) : load.error ? (
        <LoadFailed what="Leaderboard" error={load.error} retry={load.refetch} />
      ) : (
        <LoadingState />
      )}
    </SafeAreaView>
  );
}

function useBoardHeading(board: BoardReply | undefined, isEmbedded: boolean) {
  const navigation = useNavigation();
  useLayoutEffect(() => {
    if (isEmbedded || !board) return;
    const { title, numberOfRecordsInFullLeaderboard: count } = board;
    navigation.setOptions({
      title: title.toUpperCase(),
      headerRight: () => (
        <View aria-label={`${count} ${count === 1 ? 'person' : 'people'}`} style={styles.total}>
          <Icon name="account-multiple" size={20} color={COLORS.FOREGROUND} />
          <Paragraph allowFontScaling={false} style={styles.count}>
            {formatNumberToLocaleText(count)}
          </Paragraph>
        </View>
      ),
    });
  }, [navigation, board, isEmbedded]);
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  header: { padding: 2 * PADDING_INCREMENT, backgroundColor: COLORS.BACKGROUND_GRAY },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    // With a goal of two lines: the filters below stay under the finger when it comes.
    minHeight: 120,
    padding: 16,
    borderRadius: 6,
    backgroundColor: COLORS.WHITE,
  },
  standing: { flex: 1, justifyContent: 'center', marginLeft: 16 },
  text: { fontSize: 14, color: COLORS.BLACK },
  filters: { flexGrow: 0, paddingHorizontal: 4, paddingBottom: 8 },
  total: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minWidth: 60 },
  count: { marginLeft: 4, fontSize: 14, color: COLORS.FOREGROUND },
});
