import { useNavigation } from '@react-navigation/native';
import dayjs from 'dayjs';
import { StyleSheet, View } from 'react-native';
import type { RootState } from '@/app/store';
import type { CalendarNavigation } from '@/calendar/routes';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H1Styles } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { getShortMonth, getToday, getWeeksBetween } from '@/common/weeks';
import { useAppSelector } from '@/core/hooks';
import { selectStartsOnMonday } from '@/core/user/user';
import { TouchArea } from '@/platform/touch/TouchArea';
import { useColumnSize } from '@/platform/windows/columnSize';

/** "Sept ’25": the month of the selected day, or of the week that the strip was paged to. */
function selectMonthLabel(state: RootState) {
  const { selectedDate, visibleDate } = state.calendarDates;
  const isThisWeek = getWeeksBetween(getToday(), visibleDate, selectStartsOnMonday(state)) === 0;
  const date = isThisWeek ? selectedDate : visibleDate;
  return `${getShortMonth(dayjs(date).toDate())} ’${date.slice(2, 4)}`;
}

export function MonthButton({ subTitle }: { subTitle?: string }) {
  const navigation = useNavigation<CalendarNavigation>();
  const { width } = useColumnSize();
  const label = useAppSelector(selectMonthLabel);
  return (
    <View style={styles.selector}>
      {/* A heading, as the calendar has no other title at which a screen reader could begin. */}
      <View role="heading">
        <TouchArea
          aria-label={`${label}, select a date`}
          onPress={() => navigation.navigate('CalendarDatePicker', {})}
          style={Layout.rowJustifiedCentered}
        >
          {/* As wide as the arrow, so that the month stands in the middle. */}
          <View style={styles.counterweight} />
          <Paragraph
            allowFontScaling={false}
            numberOfLines={1}
            style={[H1Styles.text, width < 360 && styles.narrow]}
          >
            {label}
          </Paragraph>
          <Icon name="chevron-down" size={24} color={COLORS.BLACK} />
        </TouchArea>
      </View>
      {subTitle ? (
        <H3 numberOfLines={2} style={styles.subTitle}>
          {subTitle}
        </H3>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  selector: { flex: 1, alignItems: 'center' },
  counterweight: { width: 24, flexShrink: 1 },
  narrow: { fontSize: 16 },
  subTitle: { fontSize: 13, textAlign: 'center' },
});
