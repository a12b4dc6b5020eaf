import { StyleSheet } from 'react-native';
import { openDay } from '@/calendar/openDay';
import { showTeam } from '@/calendar/showTeam';
import { formatDay } from '@/common/dates';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { TouchArea } from '@/platform/touch/TouchArea';
import { selectIsOwnCalendar, unsetContext } from '@/training/coachContext';

type DateButtonProps = {
  day: string;
  /** The team or program under which the calendar shows the session. */
  teamId: number;
  /** Whose session it is, when it is not the user's own. */
  athleteId?: number;
};

/** The day of a session, which leads to it on the calendar. */
export function DateButton({ day, teamId, athleteId }: DateButtonProps) {
  const dispatch = useAppDispatch();
  const goToDay = useGoToDay(athleteId);

  function open() {
    // The filter that may hide this team belongs to the user's own calendar. An athlete's has none.
    if (!athleteId) dispatch(showTeam(teamId));
    goToDay(day);
  }

  return (
    <TouchArea role="link" onPress={open} style={styles.button}>
      <Paragraph style={styles.date}>{formatDay(day, 'done')}</Paragraph>
    </TouchArea>
  );
}

/** Opens a day on the calendar of the person whose history is shown, also while a coach has somebody else's in view. */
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
