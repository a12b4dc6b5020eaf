/*
 * Draws a bordered button that resets the calendar's date to the current day through the store.
 */
import { StyleSheet } from 'react-native';
import { Paragraph } from '@/common/Paragraph';
import { COLORS } from '@/common/theme';
import { H4Styles } from '@/common/typography';
import { useAppDispatch } from '@/core/hooks';
import { resetDate } from '@/core/ui';
import { TouchArea } from '@/platform/TouchArea';

export function CalendarTodayButton() {
  const dispatch = useAppDispatch();
  // The date is made at the press, not at drawing, so a button that has stood there past midnight
  // still leads to the new day.
  return (
    <TouchArea onPress={() => dispatch(resetDate(0, new Date()))} style={styles.button}>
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
