import type { AppDispatch, RootState } from '@/app/store';
import { getFutureSessionsToReschedule } from '@/calendar/api';
import { selectSessionsOfDay } from '@/calendar/day/dayItems';
import { reloadDayOfArrival } from '@/calendar/day/reloadDays';
import { selectOpenCalendar } from '@/calendar/openCalendar';
import { goToDate } from '@/calendar/weeks/calendarDates';
import { formatDate } from '@/common/time';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { setHasSeenRescheduleAlert } from '@/core/seenNotices';
import { showAlert } from '@/platform/dialog';
import { rescheduleSession } from '@/training/api';
import { find } from '@/training/lookup';
import { saveReschedule } from '@/training/saving';
import { ACTIONS } from '@/training/training';
import type { TrainingSession } from '@/training/trainingTransform';

type GetState = () => RootState;

/** On this device alone; the session stays unsaved until the server has heard of it. */
const placeOnDay = (session: TrainingSession, newDate: string) => ({
  type: session.athleteId ? ACTIONS.CONTEXT_RESCHEDULE_SESSION : ACTIONS.RESCHEDULE_SESSION,
  session,
  previousDate: session.dateString,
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
    await dispatch(reloadDayOfArrival(date, calendar));
  };

/** The same, and moves all later sessions of its team or program by as many days. */
export const rescheduleSessionAndFuture =
  (session: TrainingSession, date: string) => async (dispatch: AppDispatch, getState: GetState) => {
    const calendar = selectOpenCalendar(getState());
    dispatch(placeOnDay(session, date));
    dispatch(goToDate(date));
    // The server counts from the day on which it knows the session: it hears of the move after it has answered.
    const { data: later } = await getFutureSessionsToReschedule(session.id, date);
    await dispatch(saveReschedule(session.id));
    if (!later) {
      dispatch(reportLeftBehind('Only this session was moved.'));
      return;
    }

    const { sessionLookup } = getState().training;
    for (const { savedWorkoutId, dateRescheduled } of later) {
      const stored = find(sessionLookup, savedWorkoutId);
      if (stored) dispatch(placeOnDay(stored, dateRescheduled));
    }
    const arrivals = new Set([date]);
    let leftBehind = 0;
    for (const { savedWorkoutId, dateRescheduled } of later) {
      if (find(sessionLookup, savedWorkoutId)) {
        await dispatch(saveReschedule(savedWorkoutId));
        continue;
      }
      const { error } = await rescheduleSession(savedWorkoutId, dateRescheduled);
      if (error) leftBehind += 1;
      else arrivals.add(dateRescheduled);
    }
    if (leftBehind > 0) {
      dispatch(reportLeftBehind(`${leftBehind} of ${later.length} later sessions were not moved.`));
    }
    for (const day of arrivals) {
      const isStored = selectSessionsOfDay(getState(), day, session.athleteId) !== undefined;
      if (isStored) await dispatch(reloadDayOfArrival(day, calendar));
    }
  };

const reportLeftBehind = (message: string) =>
  setFeedback(
    'Later Sessions Not Moved',
    `${message} Check your connection and try again.`,
    FEEDBACK_TYPES.ERROR,
  );

/** Offers once for each session that is opened on another day to do it today. */
export const launchRescheduleAlert =
  ({ id, dateString }: TrainingSession) =>
  (dispatch: AppDispatch, getState: GetState) => {
    const today = formatDate(new Date());
    if (dateString === today || getState().hasSeenRescheduleAlert.includes(id)) return;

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
