/*
 * Draws the places of a board as a list that starts near the own place, with the own row repeated
 * below it. `listBoard` turns the sections and the opened ranks into lines: a person, a folded
 * group or a gap. A tap on a group adds its rank to `opened`, and the next render lists its people
 * one by one. The list works out positions from a fixed row height, so every kind of line has to
 * keep to `ROW_HEIGHT`.
 */
import { useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { formatDay } from '@/common/dates';
import { Dumbbell } from '@/common/kit/art/Dumbbell';
import { InfoButton } from '@/common/kit/buttons/InfoButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { Icon } from '@/common/kit/pictures/Icon';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { capitalizeEachWord, formatNumberToLocaleText } from '@/common/text';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import type { BoardReply, BoardRow } from '@/leaderboard/api';
import { LeaderboardRank } from '@/leaderboard/LeaderboardRank';
import { isMotionReduced } from '@/platform/device/motion';
import { TouchArea } from '@/platform/touch/TouchArea';
import { type BoardItem, listBoard } from './rankGroups';

/** Everybody's place, opened at one's own, which also stays at the bottom. */
export function RankedBoard({ board, showsScaled = false }: { board: BoardReply; showsScaled?: boolean }) {
  const { id: ownId } = useCurrentUser();
  // Holds ranks, not people, and only grows: an opened rank can't be folded again, and stays open
  // if the board gets other rows while this is mounted.
  const [opened, setOpened] = useState<ReadonlySet<number>>(new Set());
  const list = useRef<FlatList<BoardItem>>(null);
  const items = listBoard(board.sections, opened);
  const isOwn = (row: BoardRow) => row.userId === ownId;
  const ownPlace = items.findIndex(
    (item) => (item.kind === 'person' && isOwn(item.row)) || (item.kind === 'group' && item.rows.some(isOwn)),
  );

  return (
    <>
      <FlatList
        ref={list}
        data={items}
        keyExtractor={({ key }) => key}
        getItemLayout={(_, index) => ({ length: ROW_HEIGHT, offset: ROW_HEIGHT * index, index })}
        // A few people above the own place are in view, too.
        initialScrollIndex={Math.max(0, ownPlace - 3)}
        renderItem={({ item }) =>
          item.kind === 'person' ? (
            <PersonRow row={item.row} isOwn={isOwn(item.row)} />
          ) : item.kind === 'group' ? (
            <GroupRow
              rows={item.rows}
              own={item.rows.find(isOwn)}
              showsScaled={showsScaled}
              open={() => setOpened(new Set([...opened, item.rows[0].rank]))}
            />
          ) : (
            <View aria-label="Some places are left out" style={styles.gap}>
              <Paragraph style={styles.dots}>. . .</Paragraph>
            </View>
          )
        }
        ListEmptyComponent={
          <EmptyState
            image={<Dumbbell size={88} />}
            headerText="No Results."
            subText="Try adjusting your filters."
          />
        }
        style={styles.list}
      />
      {board.userRow && (
        <View style={styles.own}>
          <PersonRow row={board.userRow} isOwn />
        </View>
      )}
    </>
  );
}

function PersonRow({ row, isOwn }: { row: BoardRow; isOwn: boolean }) {
  const isOn = useFeatureFlag();
  // Concerns the own row alone; the setting of the current user says nothing about other people.
  const isHidden = useCurrentUser().exclude_from_leaderboards === true && isOwn;
  const { rank, imageProfile, fullName, date, value, units, scaledValue, confidenceScore } = row;
  // The mark needs both the row and the feature. The red figures and the button with the
  // confidence depend on it together.
  const isFlagged = row.isFlagged && isOn(FEATURES.LEADERBOARD_FLAGGED_RECORDS);
  const color = isFlagged ? { color: COLORS.RED } : undefined;
  // The scaled value is compared with undefined, so that a 0 is still shown, as 0.00. The name
  // takes the room that the other parts leave.
  return (
    <View style={styles.row}>
      <LeaderboardRank rank={rank} isOwn={isOwn} />
      <Avatar url={imageProfile} diameter={40} />
      <View style={styles.name}>
        <Paragraph numberOfLines={2} maxFontSizeMultiplier={MOST_IN_ROW} style={styles.title}>
          {capitalizeEachWord(fullName.trim())}
        </Paragraph>
        <Paragraph numberOfLines={1} maxFontSizeMultiplier={MOST_IN_ROW} style={styles.date}>
          {formatDay(date, 'short')}
        </Paragraph>
      </View>
      {isFlagged && <InfoButton isAlert title={`Confidence : ${confidenceScore}%`} body="" />}
      {isHidden && (
        <InfoButton
          title="You are hidden on RevevOv"
          body="Your settings hide you on RevevOv leaderboards. Other people can’t see your name, but we still show it to you."
        />
      )}
      <Paragraph numberOfLines={1} maxFontSizeMultiplier={MOST_IN_ROW} style={[styles.value, color]}>
        {value}
      </Paragraph>
      <Paragraph numberOfLines={1} maxFontSizeMultiplier={MOST_IN_ROW} style={[styles.units, color]}>
        {units}
      </Paragraph>
      {scaledValue !== undefined && (
        <Paragraph
          numberOfLines={1}
          maxFontSizeMultiplier={MOST_IN_ROW}
          style={[styles.value, styles.scaled]}
        >
          {scaledValue.toFixed(2)}
        </Paragraph>
      )}
    </View>
  );
}

/**
 * `rows` must not be empty, as the first one is read without a check; `listBoard` folds only more
 * than five. `own` is the row of the current user, if it is among them.
 */
type GroupRowProps = { rows: BoardRow[]; own?: BoardRow; showsScaled: boolean; open: () => void };

/** Many who share a rank, in one row until it is opened. */
function GroupRow({ rows, own, showsScaled, open }: GroupRowProps) {
  // Stands for the whole group: its rank and result are shown for everybody in it.
  const [first] = rows;
  // With the own row in the group its picture stays, so a count of 1 keeps the timer off.
  const turn = useTurns(own ? 1 : rows.length);
  // Of six people one sees "6 Athletes", or "+5 Others" beside the own name if one is among them.
  const people = formatNumberToLocaleText(own ? rows.length - 1 : rows.length);
  // A missing scaled value reads as 0.00. Otherwise value and units are joined, such as "100 lb".
  const result = showsScaled ? (first.scaledValue ?? 0).toFixed(2) : `${first.value} ${first.units}`;
  return (
    <TouchArea
      aria-label={`Rank ${first.rank}, ${result}: show ${people} ${own ? 'others' : 'athletes'}`}
      onPress={open}
      style={styles.row}
    >
      <LeaderboardRank rank={first.rank} isOwn={own !== undefined} />
      <View>
        <View style={styles.others} />
        <Avatar url={(own ?? rows[turn]).imageProfile} diameter={40} borderColor={COLORS.WHITE} />
      </View>
      <View style={styles.name}>
        {own && (
          <Paragraph
            numberOfLines={1}
            maxFontSizeMultiplier={MOST_IN_ROW}
            style={[styles.title, styles.closed]}
          >
            {capitalizeEachWord(own.fullName.trim())}
          </Paragraph>
        )}
        <Paragraph
          numberOfLines={1}
          maxFontSizeMultiplier={MOST_IN_ROW}
          style={[styles.title, styles.closed]}
        >
          {own ? `+${people} Others` : `${people} Athletes`}
        </Paragraph>
      </View>
      <Paragraph numberOfLines={1} maxFontSizeMultiplier={MOST_IN_ROW} style={styles.value}>
        {result}
      </Paragraph>
      <Icon name="chevron-down" size={24} color={COLORS.BLACK} />
    </TouchArea>
  );
}

/** The people of a folded row are shown in turn, three seconds each. Answers whose turn it is. */
function useTurns(count: number) {
  // Can be beyond the end once the group shrinks: a turn of 6 with 5 people left gives 6 % 5 = 1,
  // so the picture is always taken from a row that exists.
  const [turn, setTurn] = useState(0);
  useEffect(() => {
    // One picture has nothing to take turns with, and with reduced motion the first stays.
    if (count === 1 || isMotionReduced()) return undefined;
    // Counts on from the last state, so one timer serves all turns; `turn` need not be a
    // dependency. With six people, 5 is followed by (5 + 1) % 6 = 0.
    const turning = setInterval(() => setTurn((last) => (last + 1) % count), 3000);
    // Stops the timer when the count changes or the row goes away, as it does when the group is
    // opened.
    return () => clearInterval(turning);
  }, [count]);
  // There may be fewer after a reload.
  return turn % count;
}

/**
 * The fullest row has two lines of a name and a date: 17 + 17 + 14 = 48, and 48 * 1.2 = 57.6 with
 * the largest text. Raising a line height or `MOST_IN_ROW` needs a check against this. It has to
 * be defined before the styles, which read it as the module loads.
 */
const ROW_HEIGHT = 60;
/** All rows are equally high, however large the text. */
const MOST_IN_ROW = 1.2;

/**
 * The dark disc starts 6 to the left of the picture, which is drawn after it and covers the rest.
 * The list takes all free height, which keeps the own row at the bottom.
 */
const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: COLORS.WHITE },
  row: {
    ...Layout.rowRowSpaceBetween,
    height: ROW_HEIGHT,
    paddingHorizontal: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: COLORS.GRAY,
    backgroundColor: COLORS.WHITE,
  },
  name: { flex: 1, marginHorizontal: PADDING_INCREMENT },
  // Two lines of a name and the date fit into a row, also with large text.
  title: { fontSize: 14, lineHeight: 17, fontFamily: FontStyles.boldFont, color: COLORS.FOREGROUND },
  closed: { color: COLORS.BLUE },
  /** A dark disc that looks out from behind the picture of one person: there are others. */
  others: {
    position: 'absolute',
    left: -6,
    width: 39,
    height: 39,
    borderRadius: 20,
    backgroundColor: COLORS.BLACK,
  },
  date: { fontSize: 12, lineHeight: 14, color: COLORS.FOREGROUND },
  value: { marginLeft: 5, fontSize: 16, fontFamily: FontStyles.boldFont, color: COLORS.FOREGROUND },
  units: { marginLeft: 2, fontSize: 12, color: COLORS.FOREGROUND },
  scaled: { width: 62, textAlign: 'right' },
  gap: { ...Layout.columnJustifyCenter, height: ROW_HEIGHT, backgroundColor: COLORS.BACKGROUND_GRAY },
  dots: { fontSize: 26, color: COLORS.BLACK },
  own: { borderTopWidth: 1, borderTopColor: COLORS.BLACK, backgroundColor: COLORS.WHITE },
});
