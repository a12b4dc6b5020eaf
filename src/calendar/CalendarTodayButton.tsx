import { StyleSheet } from 'react-native';
import { H4 } from '@/common/H4';
import { COLORS } from '@/common/theme';
import { useAppDispatch } from '@/core/hooks';
import { resetDate } from '@/core/ui';
import { TouchArea } from '@/platform/TouchArea';

export function CalendarTodayButton() {
  const dispatch = useAppDispatch();
  return (
    <TouchArea onPress={() => dispatch(resetDate(0, new Date()))} style={styles.button}>
      <H4 role="none" numberOfLines={1} adjustsFontSizeToFit>
        Today
      </H4>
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
