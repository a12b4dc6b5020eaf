/*
 * Shows the current month in the calendar's header as a button that opens the date picker, with an
 * optional subtitle below. The label is worked out from the training view in the store, so it
 * follows both the choice of a day and paging through the weeks.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { H3 } from '@/common/H3';
import { Icon } from '@/common/Icon';
import { Layout } from '@/common/layout';
import { Paragraph } from '@/common/Paragraph';
import { COLORS } from '@/common/theme';
import { H1Styles } from '@/common/typography';
import { getShortMonth } from '@/common/weeks';
import { useAppSelector } from '@/core/hooks';
import type { TrainingView } from '@/core/ui';
import { TouchArea } from '@/platform/TouchArea';
import type { CalendarNavigation } from './routes';

/** "Sept ’25": the month of the selected day, or of the week that the strip was paged to. */
function getMonthLabel({ weekOffset, selectedDate, visibleDate }: TrainingView) {
  // At offset 0 the selected day decides. At any other offset, say -2, the visible date does, so
  // the label can show another month while the selected day stays as it was.
  const date = weekOffset === 0 ? selectedDate : visibleDate;
  // Cutting the first two digits leaves the short year: 2025 becomes 25.
  return `${getShortMonth(date)} ’${String(date.getFullYear()).slice(2)}`;
}

export function CalendarMonthSelector({ subTitle }: { subTitle?: string }) {
  const navigation = useNavigation<CalendarNavigation>();
  const { width } = useWindowDimensions();
  // The selector returns a finished string, so paging within one month gives an equal value and
  // causes no new drawing from here.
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
 * The counterweight's 24 has to follow the size of the arrow icon. It may shrink, so in a tight
 * row it gives up its space for the label.
 */
const styles = StyleSheet.create({
  selector: { flex: 1, alignItems: 'center' },
  counterweight: { width: 24, flexShrink: 1 },
  narrow: { fontSize: 16 },
  subTitle: { fontSize: 13, textAlign: 'center' },
});
