/*
 * Binds the changes of a planned session to one record for a coach's menu. Publishing,
 * unpublishing and deleting share one busy state; moving and copying run through their day pickers
 * and leave it alone.
 */
import { useDayPicker } from '@/common/kit/fields/useDayPicker';
import { useBusy } from '@/common/useBusy';
import { useAppDispatch } from '@/core/hooks';
import type { ProgramWorkoutRecord } from '@/planning/template';
import { showAlert } from '@/platform/windows/dialog';
import { copyProgramWorkout, deleteProgramWorkout, moveProgramWorkout } from './programWorkoutChanges';
import { publishSession, unpublishSession } from './publishing';

/** What a coach can do with a planned session from the calendar. */
export function useProgramWorkoutMenu(programWorkout: ProgramWorkoutRecord, onDeleted?: () => void) {
  const dispatch = useAppDispatch();
  const { isBusy, run } = useBusy();
  const { id, teamId, date } = programWorkout;

  // Picking the day on which it already stands answers true without a request. A copy to that same
  // day is a real change and does go through.
  const movePicker = useDayPicker(async (day) => day === date || dispatch(moveProgramWorkout(id, date, day)));
  const copyPicker = useDayPicker((day) => dispatch(copyProgramWorkout(id, teamId, day)));

  const showDeleteSessionAlert = () =>
    showAlert(
      'Delete Session?',
      'If you delete this session, any athlete logged values will also be deleted.',
      [
        { text: 'No thanks', style: 'cancel' },
        {
          text: 'Yes!',
          style: 'destructive',
          onPress: () =>
            run(async () => {
              // Also runs when the server no longer had the session, as that counts as deleted;
              // after any other failure onDeleted is skipped.
              if (await dispatch(deleteProgramWorkout(id))) onDeleted?.();
            }),
        },
      ],
    );

  return {
    movePicker,
    copyPicker,
    publish: () => run(() => dispatch(publishSession(id))),
    unpublish: () => run(() => dispatch(unpublishSession(id))),
    showDeleteSessionAlert,
    /** The session is being published, unpublished or deleted. */
    isBusy,
  };
}
