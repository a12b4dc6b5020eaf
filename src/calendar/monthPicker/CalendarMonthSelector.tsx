/*
 * Names the month that the calendar stands in, with an arrow beside it, and opens the
 * `CalendarDatePicker` route when tapped. The label is worked out from the `trainingView` state,
 * so it follows the paging of the calendar without being told by a parent. A parent can add a line
 * of text below it.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { CalendarNavigation } from '@/calendar/routes';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H1Styles } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { getShortMonth } from '@/common/weeks';
import { useAppSelector } from '@/core/hooks';
import type { TrainingView } from '@/core/ui';
import { TouchArea } from '@/platform/TouchArea';

/** "Sept ’25": the month of the selected day, or of the week that the strip was paged to. */
function getMonthLabel({ weekOffset, selectedDate, visibleDate }: TrainingView) {
  // At offset 0 the selected day names the month. At any other offset `visibleDate` does, so that
  // a selected 28 September with a visible 5 October reads as October.
  const date = weekOffset === 0 ? selectedDate : visibleDate;
  // Drops the first two digits of the year: 2025 becomes "25" and 2005 becomes "05".
  return `${getShortMonth(date)} ’${String(date.getFullYear()).slice(2)}`;
}

export function CalendarMonthSelector({ subTitle }: { subTitle?: string }) {
  const navigation = useNavigation<CalendarNavigation>();
  const { width } = useWindowDimensions();
  // Selects the finished text and not the slice, so that two states with the same label compare as
  // equal.
  const label = useAppSelector(({ ui }) => getMonthLabel(ui.trainingView));
  return (
    <View style={styles.selector}>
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
      {subTitle ? (
        <H3 numberOfLines={2} style={styles.subTitle}>
          {subTitle}
        </H3>
      ) : null}
    </View>
  );
}

/**
 * The counterweight has the 24 of the icon's size and has to change with it. It may shrink, which
 * leaves a long label more room.
 */
const styles = StyleSheet.create({
  selector: { flex: 1, alignItems: 'center' },
  counterweight: { width: 24, flexShrink: 1 },
  narrow: { fontSize: 16 },
  subTitle: { fontSize: 13, textAlign: 'center' },
});
