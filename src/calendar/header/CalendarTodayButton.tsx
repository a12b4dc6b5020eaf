import { StyleSheet } from 'react-native';
import { goToDate } from '@/calendar/weeks/calendarDates';
import { COLORS } from '@/common/kit/look/theme';
import { H4Styles } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { getToday } from '@/common/weeks';
import { useAppDispatch } from '@/core/hooks';
import { TouchArea } from '@/platform/TouchArea';

export function CalendarTodayButton() {
  const dispatch = useAppDispatch();
  return (
    <TouchArea onPress={() => dispatch(goToDate(getToday()))} style={styles.button}>
      <Paragraph allowFontScaling={false} numberOfLines={1} adjustsFontSizeToFit style={H4Styles.text}>
        Today
      </Paragraph>
    </TouchArea>
  );
}

const styles = StyleSheet.create({
  button: {
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: COLORS.BLACK,
    borderRadius: 4,
    paddingHorizontal: 6,
    paddingVertical: 3,
  },
});
