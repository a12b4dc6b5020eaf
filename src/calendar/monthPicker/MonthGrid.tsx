/*
 * Draws one month as a title above rows of seven days that can be pressed, and tells how high that
 * drawing is before it is drawn. The indent of the first day decides both the number of rows and
 * the place of each day. The grid and `getMonthHeight` share `countWeeks`, and the styles share
 * the height constants, so that the height told is the height drawn. The list in `MonthPicker`
 * depends on that to find a month without measuring it.
 */
import type { Dayjs } from 'dayjs';
import { Pressable, StyleSheet, View } from 'react-native';
import { formatDay } from '@/common/dates';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';

/** Places of a month's grid before its first day. */
const getIndent = (month: Dayjs, startsOnMonday: boolean) =>
  (month.startOf('month').day() - (startsOnMonday ? 1 : 0) + 7) % 7;

/**
 * September 2024 has 30 days from a Sunday. With Monday first its indent is (0 - 1 + 7) % 7 = 6,
 * and 36 places need 6 rows; with Sunday first the indent is 0, and 5 rows do.
 */
const countWeeks = (month: Dayjs, startsOnMonday: boolean) =>
  Math.ceil((getIndent(month, startsOnMonday) + month.daysInMonth()) / 7);

/** The days of the month in rows of seven, with nothing where another month's days would be. */
export function getMonthGrid(month: Dayjs, startsOnMonday: boolean): (number | undefined)[][] {
  const indent = getIndent(month, startsOnMonday);
  return Array.from({ length: countWeeks(month, startsOnMonday) }, (_, week) =>
    Array.from({ length: 7 }, (_, weekday) => {
      // With an indent of 6, the last place of the first row is 0 + 6 - 6 + 1 = 1, and the first
      // place of the sixth row is 35 + 0 - 6 + 1 = 30.
      const day = week * 7 + weekday - indent + 1;
      // Places before the first day come out as 0 or less, those after the last day as more than
      // the month has.
      return day >= 1 && day <= month.daysInMonth() ? day : undefined;
    }),
  );
}

/**
 * Both heights are used by the styles and by `getMonthHeight`. A row that grew with its content
 * instead would put the months after it in the wrong place.
 */
const TITLE_HEIGHT = 48;
const WEEK_HEIGHT = 48;

/**
 * A month of 5 rows is 48 + 5 * 48 = 288 high, one of 6 rows 336.
 */
export const getMonthHeight = (month: Dayjs, startsOnMonday: boolean) =>
  TITLE_HEIGHT + countWeeks(month, startsOnMonday) * WEEK_HEIGHT;

type MonthGridProps = {
  month: Dayjs;
  startsOnMonday: boolean;
  /** "YYYY-MM-DD" */
  selectedDay: string;
  /** Is given the selected day. */
  selectedRef?: React.Ref<React.ComponentRef<typeof View>>;
  /**
   * Given "YYYY-MM-DD", like `selectedDay`.
   */
  onDayPress: (day: string) => void;
};

export function MonthGrid({ month, startsOnMonday, selectedDay, selectedRef, onDayPress }: MonthGridProps) {
  return (
    <View>
      <H2 style={styles.title}>{formatDay(month, 'month')}</H2>
      {getMonthGrid(month, startsOnMonday).map((week, row) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the weeks of a month keep their places
        <View key={row} style={styles.week}>
          {week.map((day, column) => {
            // biome-ignore lint/suspicious/noArrayIndexKey: and so do their days
            if (!day) return <View key={column} style={styles.place} />;
            // Day.js dates do not change: this makes a new one and leaves `month` as it is for the
            // other days.
            const date = month.date(day);
            // Compared as text, so `selectedDay` needs its leading zeros, and a time of day plays
            // no part.
            const isSelected = date.format('YYYY-MM-DD') === selectedDay;
            // The whole place takes the press, not just the circle in it. The ref goes to the
            // selected day alone, so a month without that day leaves it untouched.
            return (
              <Pressable
                // biome-ignore lint/suspicious/noArrayIndexKey: as above
                key={column}
                ref={isSelected ? selectedRef : undefined}
                role="button"
                aria-label={`${formatDay(date, 'name')}${isSelected ? ', selected' : ''}`}
                onPress={() => onDayPress(date.format('YYYY-MM-DD'))}
                style={styles.place}
              >
                <View style={[styles.day, isSelected && styles.selectedDay]}>
                  <Paragraph
                    allowFontScaling={false}
                    style={isSelected ? styles.selectedNumber : styles.number}
                  >
                    {day}
                  </Paragraph>
                </View>
              </Pressable>
            );
          })}
        </View>
      ))}
    </View>
  );
}

/**
 * The padding of the title is part of its 48, not added to it. A radius of 18, half of 36, makes
 * the day a circle.
 */
const styles = StyleSheet.create({
  title: { height: TITLE_HEIGHT, paddingTop: 16, textAlign: 'center' },
  week: { flexDirection: 'row', height: WEEK_HEIGHT },
  place: { ...Layout.columnJustifyCenter, flex: 1 },
  day: { ...Layout.columnJustifyCenter, width: 36, height: 36, borderRadius: 18 },
  selectedDay: { backgroundColor: COLORS.BLUE },
  number: { color: COLORS.FOREGROUND },
  selectedNumber: { color: COLORS.ALWAYS_WHITE },
});
