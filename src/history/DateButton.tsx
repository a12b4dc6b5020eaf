import { StyleSheet } from 'react-native';
import { openDay } from '@/calendar/openDay';
import { formatDay } from '@/common/dates';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { TouchArea } from '@/platform/touch/TouchArea';
import { selectIsOwnCalendar, unsetContext } from '@/training/coachContext';

type DateButtonProps = {
  day: string;
  /** Whose session it is, when it is not the user's own. */
  athleteId?: number;
};

/** The day of a session, which leads to it on the calendar. */
export function DateButton({ day, athleteId }: DateButtonProps) {
  const goToDay = useGoToDay(athleteId);
  return (
    <TouchArea role="link" onPress={() => goToDay(day)} style={styles.button}>
      <Paragraph style={styles.date}>{formatDay(day, 'done')}</Paragraph>
    </TouchArea>
  );
}

/** The day on the calendar of the person whose history it is: a coach may have that of somebody else in view. */
export function useGoToDay(athleteId?: number) {
  const dispatch = useAppDispatch();
  const isOtherCalendar = useAppSelector((state) => !athleteId && !selectIsOwnCalendar(state));
  return (day: string) => {
    if (isOtherCalendar) dispatch(unsetContext());
    dispatch(openDay(day));
  };
}

const styles = StyleSheet.create({
  button: { flexShrink: 1 },
  date: { fontSize: 14, fontWeight: 'bold', color: COLORS.BLUE },
});
