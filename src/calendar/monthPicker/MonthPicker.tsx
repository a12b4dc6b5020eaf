/*
 * Lists the months from top to bottom and takes the calendar to the day that is tapped.
 * `MonthPicker` deals with the navigation and the store, while `Months` draws and reports presses
 * through its callbacks. A tapped day and the Today button end in the same function, which closes
 * the screen and dispatches `goToDate`. The list is told the height of each month in advance, so
 * that it can open in the middle without drawing what comes before.
 */
import dayjs from 'dayjs';
import { type ComponentRef, useEffect, useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LocalizedStrings } from '@/calendar/calendarStrings';
import { goToDate } from '@/calendar/weeks/calendarDates';
import { getMonths } from '@/calendar/weeks/weekRanges';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { H1 } from '@/common/kit/text/H1';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { getToday } from '@/common/weeks';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { selectStartsOnMonday } from '@/core/user/user';
import { moveFocus } from '@/platform/touch/moveFocus';
import { TouchArea } from '@/platform/touch/TouchArea';
import { useColumnSize } from '@/platform/windows/columnSize';
import { getMonthHeight, MonthGrid } from './MonthGrid';

type Props = ScreenProps<{ selectedDate?: Date }>;

/** Moves the calendar to the day that is tapped. */
export function MonthPicker({ navigation, route }: Props) {
  const dispatch = useAppDispatch();
  const startsOnMonday = useAppSelector(selectStartsOnMonday);

  // Closes the picker, then moves the calendar below it. The Today button asks for the date when
  // it is pressed, so a picker that stayed open past midnight goes to the new day.
  function openDay(day: string) {
    navigation.goBack();
    dispatch(goToDate(day));
  }

  return (
    <Months
      isMondayStartOfWeek={startsOnMonday}
      selectedDate={route.params?.selectedDate}
      onBackPress={navigation.goBack}
      onTodayPress={() => openDay(getToday())}
      onDayPress={openDay}
    />
  );
}

type MonthsProps = {
  isMondayStartOfWeek: boolean;
  /**
   * Today, if left out.
   */
  selectedDate?: Date;
  onBackPress: () => void;
  onTodayPress: () => void;
  /** Given "YYYY-MM-DD". */
  onDayPress: (day: string) => void;
};

/** All months that the calendar reaches, opened on the one of the selected date. */
function Months({ isMondayStartOfWeek, selectedDate, onBackPress, onTodayPress, onDayPress }: MonthsProps) {
  const { top } = useSafeAreaInsets();
  const { width } = useColumnSize();
  // Takes either a `Date` from the route or the day that `getToday` gives; from here on both are
  // handled alike.
  const selected = dayjs(selectedDate ?? getToday());
  // Filled by the `MonthGrid` that holds the selected day, once that month is drawn.
  const selectedDay = useRef<ComponentRef<typeof View>>(null);
  // Runs once, after the first drawing. The list starts with the month of the selected day, so
  // that its button is there to receive the focus. A later change of the date does not move the
  // focus again.
  useEffect(() => moveFocus(selectedDay), []);
  const months = getMonths();
  // In the order of `months`, since `getItemLayout` looks them up by index. The heights differ
  // with the number of weeks, so an offset is the sum of those before it: after months of 288 and
  // 336 the third begins at 624. Without these numbers the list could not start at a month that is
  // far down.
  const heights = months.map((month) => getMonthHeight(month, isMondayStartOfWeek));
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <View style={styles.header}>
        <TouchArea aria-label="Back" onPress={onBackPress} style={styles.side}>
          <Icon name="keyboard-backspace" size={24} color={COLORS.FOREGROUND} />
        </TouchArea>
        <H1 style={width < 360 && styles.narrow}>{LocalizedStrings.SelectDate}</H1>
        <View style={[styles.side, styles.right]}>
          <TouchArea onPress={onTodayPress} style={styles.today}>
            <Paragraph allowFontScaling={false} style={styles.todayLabel}>
              {LocalizedStrings.Today}
            </Paragraph>
          </TouchArea>
        </View>
      </View>
      <FlatList
        data={months}
        keyExtractor={(month) => month.format('YYYY-MM')}
        renderItem={({ item }) => (
          <MonthGrid
            month={item}
            startsOnMonday={isMondayStartOfWeek}
            selectedDay={selected.format('YYYY-MM-DD')}
            selectedRef={selectedDay}
            onDayPress={onDayPress}
          />
        )}
        getItemLayout={(_, index) => ({
          index,
          length: heights[index],
          offset: heights.slice(0, index).reduce((sum, height) => sum + height, 0),
        })}
        initialScrollIndex={months.findIndex((month) => month.isSame(selected, 'month'))}
        initialNumToRender={3}
        windowSize={5}
      />
    </View>
  );
}

/**
 * Both sides of the header have the same width, which keeps the title in the middle whatever
 * stands in them. With the padding of the header each side takes up 90 from the edge, so a change
 * of the padding leaves the room for the title as it is.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  header: { ...Layout.rowRowSpaceBetween, height: 48, paddingHorizontal: 2 * PADDING_INCREMENT },
  side: { width: 90 - 2 * PADDING_INCREMENT },
  right: { alignItems: 'flex-end' },
  narrow: { fontSize: 18 },
  today: {
    paddingHorizontal: PADDING_INCREMENT,
    paddingVertical: 4,
    borderRadius: 4,
    backgroundColor: COLORS.BLUE,
  },
  todayLabel: { fontSize: 12, fontWeight: 'bold', textTransform: 'uppercase', color: COLORS.ALWAYS_WHITE },
});
