import { useNavigation } from '@react-navigation/native';
import type { CalendarNavigation } from '@/calendar/routes';
import { useBusy } from '@/common/useBusy';
import { useAppDispatch } from '@/core/hooks';
import { addNewProgramWorkout } from './addNewProgramWorkout';

/** Puts an empty session on a team's day and opens its editor. */
export function usePlanSession(teamId: number, date: string) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<CalendarNavigation>();
  const { isBusy, run } = useBusy();

  function openEditor(programWorkoutId: number) {
    // The coach may have left the calendar meanwhile.
    if (navigation.isFocused()) navigation.navigate('EditProgramWorkout', { programWorkoutId });
  }

  const planSession = () => run(() => dispatch(addNewProgramWorkout(date, teamId, openEditor)));
  return { planSession, isPlanning: isBusy };
}
