import type { AppDispatch, RootState } from '@/app/store';
import { reloadDayOfArrival } from '@/calendar/day/reloadDays';
import { goToDate } from '@/calendar/weeks/calendarDates';
import { getToday } from '@/common/weeks';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { setHasSeenRescheduleAlert } from '@/core/seenNotices';
import { showAlert } from '@/platform/windows/dialog';
import { find } from '@/training/lookup';
import { selectOpenCalendar } from '@/training/openCalendar';
import { renewFigures, saveMoves, saveReschedule } from '@/training/saving';
import { ACTIONS } from '@/training/training';
import type { TrainingSession } from '@/training/trainingTransform';
import { getUnsavedItems } from '@/training/unsavedItems';

type GetState = () => RootState;

/** Moves a session on this device alone: it counts as unsaved until the server has heard of the move. */
const placeOnDay = (session: TrainingSession, newDate: string) => ({
  type: session.athleteId ? ACTIONS.CONTEXT_RESCHEDULE_SESSION : ACTIONS.RESCHEDULE_SESSION,
  session,
  newDate,
});

/** Moves the athlete's session and the calendar to another day. What the coach planned stays where it is. */
export const rescheduleSessionAction =
  (session: TrainingSession, date: string) => async (dispatch: AppDispatch, getState: GetState) => {
    const calendar = selectOpenCalendar(getState());
    dispatch(placeOnDay(session, date));
    // Sent before the calendar moves: the week that it then loads has the session on its new day.
    const sending = dispatch(saveReschedule(session.id));
    dispatch(goToDate(date));
    await sending;
    dispatch(renewFigures());
    await dispatch(reloadDayOfArrival(date, calendar));
  };

/**
 * The same, and moves all later sessions of its team or program by as many days. Only the server knows them all:
 * without it they follow later, also when the app has been closed since.
 */
export const rescheduleSessionAndFuture =
  (session: TrainingSession, date: string) => async (dispatch: AppDispatch, getState: GetState) => {
    const calendar = selectOpenCalendar(getState());
    dispatch({ type: ACTIONS.LATER_SESSIONS_FOLLOW, id: session.id, to: date });
    dispatch(placeOnDay(session, date));
    dispatch(goToDate(date));
    await dispatch(saveMoves);
    dispatch(renewFigures());
    const { rescheduledSessions, distantSessions, movedSeries } = getUnsavedItems(getState().training);
    if (rescheduledSessions.length + distantSessions.length + movedSeries.length > 0) {
      const message = 'The server has not heard of all moves yet. Vantorix keeps trying to reach it.';
      dispatch(setFeedback('Later Sessions Will Follow', message, FEEDBACK_TYPES.INFO));
    }
    await dispatch(reloadDayOfArrival(date, calendar));
  };

/** Offers once for each session that is opened on another day to do it today. */
export const launchRescheduleAlert =
  ({ id, dateString, programWorkoutId }: TrainingSession) =>
  (dispatch: AppDispatch, getState: GetState) => {
    const today = getToday();
    const isBeingMade = programWorkoutId === 0;
    if (isBeingMade || dateString === today || getState().hasSeenRescheduleAlert.includes(id)) return;

    function moveToToday() {
      // It may have been started or renamed since the question.
      const session = find(getState().training.sessionLookup, id);
      if (session) dispatch(rescheduleSessionAction(session, today));
    }
    showAlert(
      'Move session to today?',
      '',
      [
        { text: 'No thanks', style: 'cancel' },
        { text: 'Yes!', onPress: moveToToday },
      ],
      { cancelable: false },
    );
    dispatch(setHasSeenRescheduleAlert(id));
  };
