/*
 * Draws one day of the strip of dates as a tab: the day of the month, an underline when it is
 * selected, and up to three marks for its sessions. The counts and whether the day is known come
 * from the store by date. They feed both the spoken label and the dots. A press goes back to the
 * store as goToDate, which moves the open page and the strip together, and the new selection then
 * comes in through isSelectedDay.
 */
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { type DayCounts, isDayKnown, selectDayCounts } from '@/calendar/day/dayItems';
import { formatDay } from '@/common/dates';
import { dot } from '@/common/kit/look/dot';
import { Layout } from '@/common/kit/look/layout';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { goToDate } from './calendarDates';

type StripDayProps = {
  /** "YYYY-MM-DD" */
  date: string;
  isSelectedDay: boolean;
};

export function StripDay({ date, isSelectedDay }: StripDayProps) {
  const dispatch = useAppDispatch();
  // Compared field by field, so a selector result with equal counts does not draw the day again,
  // even if it is a new object.
  const counts = useAppSelector((state) => selectDayCounts(state, date), shallowEqual);
  // Kept apart from the counts, because zeros alone cannot tell a day without sessions from one
  // that has not been loaded. The label says "not loaded" for the latter.
  const isKnown = useAppSelector((state) => isDayKnown(state, date));
  return (
    <Pressable
      role="tab"
      aria-selected={isSelectedDay}
      aria-label={`${formatDay(date, 'nameInMonth')}, ${isKnown ? describe(counts) : 'not loaded'}`}
      onPress={() => {
        // The field that has the keyboard goes out of sight with the open day.
        Keyboard.dismiss();
        // A press on the selected day still puts the keyboard away, but leaves the dates in the
        // store untouched.
        if (!isSelectedDay) dispatch(goToDate(date));
      }}
      style={styles.area}
    >
      <DayAndDots day={Number(date.slice(-2))} selectedDay={isSelectedDay} {...counts} />
    </Pressable>
  );
}

/**
 * Parts that do not apply become false and are filtered out before joining. With 1 completed, 0
 * unpublished and 2 uncompleted this gives "3 sessions, 1 completed"; with zeros throughout, "no
 * sessions".
 */
function describe({ completedSessions, unpublishedSessions, uncompletedSessions }: DayCounts) {
  const total = completedSessions + unpublishedSessions + uncompletedSessions;
  return [
    total === 0 ? 'no sessions' : total === 1 ? '1 session' : `${total} sessions`,
    completedSessions > 0 && `${completedSessions} completed`,
    unpublishedSessions > 0 && `${unpublishedSessions} unpublished`,
  ]
    .filter(Boolean)
    .join(', ');
}

/**
 * Places for marks, counted from 0. Keeping those below the total gives no mark for 0 sessions,
 * two for 2, and three from 3 upwards.
 */
const SLOTS = [0, 1, 2];

/** Quiet, and still readable on the background colour. */
const QUIET_COLOR = currentTheme === 'dark' ? COLORS.GRAY : COLORS.GRAY_NO_8;

type DayAndDotsProps = DayCounts & { day: number; selectedDay: boolean };

/** The day of the month over a dot for each session, up to three. */
function DayAndDots({
  day,
  selectedDay,
  completedSessions,
  unpublishedSessions,
  uncompletedSessions,
}: DayAndDotsProps) {
  // Up to 3 sessions get a dot each. Above that the third place holds a plus and the number that
  // the two dots leave over: 5 sessions show as two dots and "+3".
  const total = completedSessions + unpublishedSessions + uncompletedSessions;
  return (
    <View style={styles.tab}>
      <View style={[styles.underline, selectedDay && styles.selectedUnderline]}>
        <Paragraph allowFontScaling={false} style={[styles.day, selectedDay && styles.selectedDay]}>
          {day}
        </Paragraph>
      </View>
      <View style={styles.dots}>
        {SLOTS.filter((slot) => slot < total).map((slot) =>
          slot === 2 && total > 3 ? (
            <View key={slot} style={Layout.rowRowJustifiedLeft}>
              <Icon name="plus" size={8} color={QUIET_COLOR} />
              <Paragraph allowFontScaling={false} style={styles.more}>
                {total - 2}
              </Paragraph>
            </View>
          ) : (
            <SessionDot
              key={slot}
              completed={slot < completedSessions}
              published={slot >= unpublishedSessions}
            />
          ),
        )}
      </View>
    </View>
  );
}

/**
 * The completed style has to stay last: its thicker green border then replaces the gray one of an
 * unpublished session.
 */
function SessionDot({ completed, published }: { completed: boolean; published: boolean }) {
  return <View style={[styles.dot, !published && styles.unpublished, completed && styles.completed]} />;
}

/**
 * The selected underline swaps 1.5 of padding for a border of 1.5, so selecting a day does not
 * move the dots below. The row of dots has a fixed height, which keeps days with and without
 * sessions equally tall.
 */
const styles = StyleSheet.create({
  area: { flex: 1, minHeight: 44, paddingTop: 6 },
  tab: { alignItems: 'center' },
  underline: { paddingBottom: 1.5 },
  selectedUnderline: { paddingBottom: 0, borderBottomWidth: 1.5, borderBottomColor: COLORS.FOREGROUND },
  day: {
    fontFamily: FontStyles.mediumFont,
    fontSize: 14,
    minWidth: 20,
    textAlign: 'center',
    color: QUIET_COLOR,
  },
  selectedDay: { color: COLORS.FOREGROUND },
  dots: { ...Layout.rowJustifiedCentered, height: 14 },
  more: { fontSize: 10, color: QUIET_COLOR },
  // What is done is full, and the others are rings: not everybody can tell the colours apart.
  dot: { ...dot(4, COLORS.BLACK), borderWidth: 1, marginHorizontal: 1 },
  unpublished: { borderColor: COLORS.GRAY },
  completed: { borderWidth: 2, borderColor: COLORS.GREEN },
});
