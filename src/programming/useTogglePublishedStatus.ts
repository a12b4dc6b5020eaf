/*
 * Publishes a planned session or takes it back, and answers whether that was done. Before
 * publishing, unsent writing goes to the server; before unpublishing, the server is asked whether
 * athletes have logged anything. Either check can end the attempt. Only after the status call
 * succeeds is the store changed, and then the days on which the plan stands are reloaded.
 */
import type { AppDispatch, RootState } from '@/app/store';
import { reloadDayOfArrival } from '@/calendar/day/reloadDays';
import { type OpenCalendar, selectOpenCalendar } from '@/calendar/openCalendar';
import type { Failure } from '@/core/ask';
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
import { useProgramWorkoutContext } from './ProgramWorkoutContext';
import { reloadIfGone, selectDaysOfPlan } from './programWorkoutChanges';
import { ACTIONS, type ProgramWorkoutRecord } from './template';
import { sendPlans } from './writing/sendPlans';

const giveUp =
  (title: string, failure: Failure, ...plan: [programWorkoutId: number, calendar: OpenCalendar]) =>
  async (dispatch: AppDispatch) => {
    // The coach gets the message at once, while callers wait until `reloadIfGone` has finished as
    // well.
    dispatch(reportFailure(title, failure));
    await dispatch(reloadIfGone(failure, ...plan));
  };

const pasteUnpublishedCopy =
  ({ id, teamId, date }: ProgramWorkoutRecord, calendar: OpenCalendar) =>
  async (dispatch: AppDispatch) => {
    const { error } = await copyAndPasteProgramWorkout(id, teamId, date);
    // The copy lands on the same day as its original, so that day is the one to reload.
    if (error) await dispatch(giveUp('Session Not Copied', error, id, calendar));
    else dispatch(getTeamCalendarForDay(teamId, date));
  };

/** Shows the new state only when the server has it: by it the coach knows what the athletes see. */
const setProgramWorkoutPublishedStatus =
  ({ id, published }: ProgramWorkoutRecord, calendar: OpenCalendar) =>
  async (dispatch: AppDispatch) => {
    // The direction comes from the record that was passed in, so a published session is
    // unpublished and the other way round.
    const send = published ? unPublishProgramWorkout : publishProgramWorkout;
    const { error } = await send(id);
    if (error) {
      // The title names the state that still holds, since the change did not happen.
      const title = published ? 'Session Still Published' : 'Session Not Published';
      await dispatch(giveUp(title, error, id, calendar));
      return false;
    }
    // Has to come before the dispatch, whose new layout is the one to animate.
    animateNextLayout();
    dispatch({
      type: ACTIONS.UPDATE_PROGRAM_WORKOUT_PUBLISHED,
      programWorkoutId: id,
      published: !published,
    });
    return true;
  };

/** Answers whether it was done. */
export const togglePublishedStatus =
  (programWorkout: ProgramWorkoutRecord) => async (dispatch: AppDispatch, getState: () => RootState) => {
    const { id, published } = programWorkout;
    // Taken before the first wait, so all later steps refer to the calendar that was open when the
    // coach pressed, even if another is opened meanwhile.
    const calendar = selectOpenCalendar(getState());
    if (published) {
      const { data, error } = await getHasBeenLogged(id);
      if (error) {
        await dispatch(giveUp('Session Still Published', error, id, calendar));
        return false;
      }
      if (data.hasBeenLogged) {
        showAlert(
          'Can’t Unpublish Session',
          'Athletes have already logged data for this session. Would you like to copy and paste a new unpublished session?',
          [
            {
              text: 'Yes, Copy and Paste Session',
              onPress: () => dispatch(pasteUnpublishedCopy(programWorkout, calendar)),
            },
            { text: 'Cancel', style: 'cancel' },
          ],
        );
        // Answers without waiting for the alert. A copy made from it later does not count as a
        // change of status: the original stays published.
        return false;
      }
    } else {
      // The athletes get all that was written, or nothing yet.
      const notSent = await dispatch(sendPlans());
      if (notSent) {
        dispatch(reportFailure('Session Not Published', notSent));
        return false;
      }
    }
    if (!(await dispatch(setProgramWorkoutPublishedStatus(programWorkout, calendar)))) return false;
    // An athlete may have moved it.
    for (const day of selectDaysOfPlan(getState(), id, calendar)) {
      // One day after the other; the answer comes after the last.
      await dispatch(reloadDayOfArrival(day, calendar));
    }
    return true;
  };

/** For the program workout of `ProgramWorkoutContext`. */
export function useTogglePublishedStatus() {
  const dispatch = useAppDispatch();
  const programWorkout = useProgramWorkoutContext();
  return {
    publishedStatus: programWorkout?.published,
    // Without a record in the store nothing is sent and the answer is false.
    togglePublishedStatus: async () =>
      programWorkout ? dispatch(togglePublishedStatus(programWorkout)) : false,
  };
}
