import type { AppDispatch, RootState } from '@/app/store';
import { reloadDayOfArrival } from '@/calendar/day/reloadDays';
import { selectOpenCalendar } from '@/calendar/openCalendar';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { animateNextLayout } from '@/platform/animateNextLayout';
import { showAlert } from '@/platform/dialog';
import {
  copyAndPasteProgramWorkout,
  getHasBeenLogged,
  publishProgramWorkout,
  unPublishProgramWorkout,
} from './api';
import { getTeamCalendarForDay } from './loading';
import { ACTIONS, type ProgramWorkoutRecord } from './template';
import { useProgramWorkoutContext } from './useProgramWorkoutContext';

const pasteUnpublishedCopy =
  ({ id, teamId, date }: ProgramWorkoutRecord) =>
  async (dispatch: AppDispatch) => {
    const { error } = await copyAndPasteProgramWorkout(id, teamId, date);
    if (error) dispatch(reportFailure('Session Not Copied', error));
    else dispatch(getTeamCalendarForDay(teamId, date));
  };

/** Shows the new state only when the server has it: by it the coach knows what the athletes see. */
const setProgramWorkoutPublishedStatus =
  ({ id, published }: ProgramWorkoutRecord) =>
  async (dispatch: AppDispatch) => {
    const send = published ? unPublishProgramWorkout : publishProgramWorkout;
    const { error } = await send(id);
    if (error) {
      dispatch(reportFailure(published ? 'Session Still Published' : 'Session Not Published', error));
      return false;
    }
    animateNextLayout();
    dispatch({
      type: ACTIONS.UPDATE_PROGRAM_WORKOUT_PUBLISHED,
      programWorkoutId: id,
      published: !published,
    });
    return true;
  };

const togglePublishedStatus =
  (programWorkout: ProgramWorkoutRecord) => async (dispatch: AppDispatch, getState: () => RootState) => {
    const { id, published, date } = programWorkout;
    const calendar = selectOpenCalendar(getState());
    if (published) {
      const { data, error } = await getHasBeenLogged(id);
      if (error) return void dispatch(reportFailure('Session Still Published', error));
      if (data.hasBeenLogged) {
        showAlert(
          'Can’t Unpublish Session',
          'Athletes have already logged data for this session. Would you like to copy and paste a new unpublished session?',
          [
            {
              text: 'Yes, Copy and Paste Session',
              onPress: () => dispatch(pasteUnpublishedCopy(programWorkout)),
            },
            { text: 'Cancel', style: 'cancel' },
          ],
        );
        return;
      }
    }
    if (!(await dispatch(setProgramWorkoutPublishedStatus(programWorkout)))) return;
    await dispatch(reloadDayOfArrival(date, calendar));
  };

/** For the program workout of `ProgramWorkoutContext`. */
export function useTogglePublishedStatus() {
  const dispatch = useAppDispatch();
  const programWorkout = useProgramWorkoutContext();
  return {
    publishedStatus: programWorkout?.published,
    togglePublishedStatus: async () => {
      if (programWorkout) await dispatch(togglePublishedStatus(programWorkout));
    },
  };
}
