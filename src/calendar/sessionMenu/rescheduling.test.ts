/*
 * Runs the rescheduling thunks on the app's store against a fake server, and checks two things:
 * the days on which sessions are listed, and the moves that were sent. The store is shared by all
 * tests, so it is reset before each one, which then loads its own sessions. Several tests hold
 * back or refuse an answer to look at the state in between, and let saveAll finish what was left.
 */
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { selectSessionsOfDay } from '@/calendar/day/dayItems';
import { getToday } from '@/common/weeks';
import { serverNow } from '@/core/server/serverClock';
import { ACTIONS as USER_ACTIONS } from '@/core/user/user';
import { alerts } from '@/platform/windows/dialog';
import { setAthleteContext } from '@/training/coachContext';
import { find } from '@/training/lookup';
import { saveAll } from '@/training/saving';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { ACTIONS } from '@/training/training';
import { type TrainingSession, TrainingTransform } from '@/training/trainingTransform';
import { getUnsavedItems } from '@/training/unsavedItems';
import { launchRescheduleAlert, rescheduleSessionAction, rescheduleSessionAndFuture } from './rescheduling';

/**
 * Moving Monday's session to Tuesday is a shift of one day, so the later session of Friday is
 * expected on Saturday.
 */
const [MONDAY, TUESDAY, FRIDAY, SATURDAY] = ['2024-03-11', '2024-03-12', '2024-03-15', '2024-03-16'];
const KIM = 40;

const server = fakeServer();
const { dispatch, getState } = getStore();

/** Session 100 on Monday and 200 on Friday; 300 is known to the server alone. */
function loadSessions(athleteId?: number) {
  const payloads = [
    sessionPayload({ id: 100, date: MONDAY, blocks: [] }),
    sessionPayload({ id: 200, date: FRIDAY, blocks: [{ id: 210, exercises: [{ id: 220 }] }] }),
  ];
  // The sessions are split off because the action wants them as sessionsById, while the other
  // records go in under their own names.
  const { sessions, ...records } = flattenSessions(
    TrainingTransform.deserializeSessions(payloads, athleteId),
  );
  // With an athlete's id the sessions are loaded into the calendar that a coach looks at, without
  // one into the user's own.
  dispatch({
    ...(athleteId
      ? { type: ACTIONS.CONTEXT_SESSIONS_LOADED, id: athleteId }
      : { type: ACTIONS.SESSIONS_LOADED }),
    ...records,
    sessionsById: sessions,
    sessionsByDate: { [MONDAY]: [100], [TUESDAY]: [], [FRIDAY]: [200], [SATURDAY]: [] },
  });
}

/**
 * Looks the session up at each call, so after a move it has the new day.
 */
const session = () => find(getState().training.sessionLookup, 100) as TrainingSession;

/** Where sessions 100 and 200 are listed. */
const daysOf = (athleteId?: number) =>
  [100, 200].map((id) =>
    [MONDAY, TUESDAY, FRIDAY, SATURDAY].filter((day) =>
      selectSessionsOfDay(getState(), day, athleteId)?.includes(id),
    ),
  );

/**
 * The id is the third part between slashes: "PUT v5/savedWorkouts/200/reschedule" gives "200". The
 * fields of the body are added beside it.
 */
const moveCalls = () =>
  server.calls
    .filter(({ call }) => call.endsWith('/reschedule'))
    .map(({ call, body = '' }) => ({ id: call.split('/')[2], ...JSON.parse(body) }));
/**
 * Each move as one string, such as "200 2024-03-16", in the order of sending.
 */
const movesSent = () => moveCalls().map(({ id, dateRescheduled }) => `${id} ${dateRescheduled}`);

/**
 * The planned date stays as it was; the move is told by date_rescheduled alone.
 */
const movedPayload = (id: number, date: string, date_rescheduled: string) =>
  sessionPayload({ id, date, saved: { date_rescheduled }, blocks: [] });

/** The server's days are as they were moved, so that a reload changes nothing. */
function answerWithMoved() {
  server.answer('GET 3.0/athlete/programworkout/range', { body: [movedPayload(100, MONDAY, TUESDAY)] });
  server.answer(`GET 3.0/coach/athlete/programworkout/range/${KIM}`, {
    body: [movedPayload(100, MONDAY, TUESDAY)],
  });
}

const later = 'GET v5/savedWorkouts/100/futureSessionsToReschedule';

// Calls that fail on purpose are logged as warnings.
jest.spyOn(console, 'warn').mockImplementation(() => {});

// The server is reset first, so that the answers given next are in place when the test starts.
beforeEach(() => {
  server.reset();
  answerWithMoved();
  dispatch({ type: 'RESET_ALL' });
  dispatch({ type: USER_ACTIONS.INITIALIZED, value: { id: 1, personalTeam: { id: 7 } } });
});

test('a session moves at once, and the calendar with it; without a connection it waits to be sent', async () => {
  loadSessions();
  // A session that nobody has named is titled with its date, which changes with the move.
  dispatch({ type: ACTIONS.SAVE_SESSION_DATA, session: { id: 100, title: MONDAY } });
  server.cut();
  const moving = dispatch(rescheduleSessionAction(session(), TUESDAY));
  // Checked before the move is awaited: the session has to be on its new day without any answer
  // from the server.
  expect(daysOf()).toEqual([[TUESDAY], [FRIDAY]]);
  expect(session().title).toBe(TUESDAY);
  expect(getState().calendarDates.selectedDate).toBe(TUESDAY);
  await moving;
  expect(daysOf()).toEqual([[TUESDAY], [FRIDAY]]);
  // The failed call leaves the move on the device, listed as unsaved.
  expect(getUnsavedItems(getState().training).rescheduledSessions).toEqual([100]);
});

test.each([
  ['one’s own', undefined],
  ['an athlete’s', KIM],
])('later sessions move along on %s calendar, once the server has said which', async (_, athleteId) => {
  loadSessions(athleteId);
  if (athleteId) dispatch(setAthleteContext(KIM, 12));
  server.answer(later, {
    body: [
      { savedWorkoutId: 200, dateRescheduled: SATURDAY },
      { savedWorkoutId: 300, dateRescheduled: '2024-04-02' },
    ],
  });
  await dispatch(rescheduleSessionAndFuture(session(), TUESDAY));
  expect(daysOf(athleteId)).toEqual([[TUESDAY], [SATURDAY]]);
  // Session 300 is not on the device and so appears in no day's list, yet its move is sent like
  // the others.
  expect(movesSent()).toEqual([`100 ${TUESDAY}`, `200 ${SATURDAY}`, '300 2024-04-02']);
  expect(getUnsavedItems(getState().training).unsavedItemCount).toBe(0);
});

const WHOLE_SERIES = {
  body: [
    { savedWorkoutId: 200, dateRescheduled: SATURDAY },
    { savedWorkoutId: 300, dateRescheduled: '2024-04-02' },
  ],
};

// Each case breaks another step: the question which sessions are later, the move of a distant one,
// and the move that started the series.
test.each([
  ['nobody says which they are', later],
  ['one that is not on the device is refused', 'PUT v5/savedWorkouts/300/reschedule'],
  ['the session itself is refused', 'PUT v5/savedWorkouts/100/reschedule'],
])('later sessions follow after the app was closed, when %s at first', async (_, call) => {
  loadSessions();
  server.answer(later, WHOLE_SERIES);
  server.answer(call, { status: 500 });
  await dispatch(rescheduleSessionAndFuture(session(), TUESDAY));
  expect(getState().userFeedback).toMatchObject({ title: 'Later Sessions Will Follow' });

  // Kept aside before the server is reset, since the last check needs the moves of both halves of
  // the test.
  const sentBefore = movesSent();
  // Stands for closing the app: only what survives being written as JSON is there to be restored.
  const stored = JSON.parse(JSON.stringify(getState().training));
  dispatch({ type: 'RESET_ALL' });
  dispatch({ type: ACTIONS.RESTORED, payload: { training: stored } });
  server.reset();
  server.answer(later, WHOLE_SERIES);
  // Nothing is tapped again after the restart, so saveAll has to find the open series in the
  // restored state.
  await dispatch(saveAll);
  expect(daysOf()).toEqual([[TUESDAY], [SATURDAY]]);
  // Depending on which call failed, 300 was sent before the restart or after it; either will do.
  expect([...sentBefore, ...movesSent()]).toContain('300 2024-04-02');
  expect(getUnsavedItems(getState().training).unsavedItemCount).toBe(0);
});

test('a series that moves again starts from where the server has all of it', async () => {
  loadSessions();
  // The first question is answered with session 200, the second with an empty list.
  server.answer(later, { body: [{ savedWorkoutId: 200, dateRescheduled: SATURDAY }] }, { body: [] });
  server.answer('PUT v5/savedWorkouts/200/reschedule', { status: 500 });
  await dispatch(rescheduleSessionAndFuture(session(), TUESDAY));
  await dispatch(rescheduleSessionAndFuture(session(), MONDAY));
  // While the move of 200 is still refused, the second move must not ask again: the server would
  // answer from a series that is only half moved.
  expect(server.callsOf(later)).toHaveLength(1);
  server.answer('PUT v5/savedWorkouts/200/reschedule', { body: {} });
  await dispatch(saveAll);
  // Once 200 has gone through, the question for the second move follows.
  expect(server.callsOf(later)).toHaveLength(2);
  expect(getUnsavedItems(getState().training).unsavedItemCount).toBe(0);
});

test('later sessions go out with the moment of the tap, and one that was trained stays', async () => {
  loadSessions();
  // Exercise 220 is part of session 200, so this logged value makes it a session that was trained.
  dispatch({ type: ACTIONS.SAVE_EXERCISE_DATA, exercise: { id: 220, param_1_made: 1 } });
  const answered = Promise.withResolvers<void>();
  // The reply is held until the promise resolves, which leaves time between the tap and the list
  // of later sessions.
  server.answer(later, { ...WHOLE_SERIES, after: answered.promise });
  const moving = dispatch(rescheduleSessionAndFuture(session(), TUESDAY));
  // Taken straight after the dispatch and 20 ms before the list arrives: a move stamped only on
  // arrival would be later than this.
  const tappedBy = serverNow();
  setTimeout(answered.resolve, 20);
  await moving;
  // Session 200 stays on Friday, and no move is sent for it either.
  expect(daysOf()).toEqual([[TUESDAY], [FRIDAY]]);
  expect(movesSent()).toEqual([`100 ${TUESDAY}`, '300 2024-04-02']);
  for (const { enteredAt } of moveCalls()) expect(enteredAt).toBeLessThanOrEqual(tappedBy);
});

test('a later session that is given a day of its own meanwhile keeps it', async () => {
  loadSessions();
  const answered = Promise.withResolvers<void>();
  server.answer(later, { ...WHOLE_SERIES, after: answered.promise });
  const moving = dispatch(rescheduleSessionAndFuture(session(), TUESDAY));
  // The reload after the second move has to report both sessions where they now are, or it would
  // put them back.
  server.answer('GET 3.0/athlete/programworkout/range', {
    body: [movedPayload(100, MONDAY, TUESDAY), movedPayload(200, FRIDAY, MONDAY)],
  });
  const friday = find(getState().training.sessionLookup, 200) as TrainingSession;
  // Friday's session goes to Monday while the series still waits for its list, which will say
  // Saturday.
  await dispatch(rescheduleSessionAction(friday, MONDAY));
  answered.resolve();
  await moving;
  expect(daysOf()).toEqual([[TUESDAY], [MONDAY]]);
  expect(movesSent()).not.toContain(`200 ${SATURDAY}`);
});

test('a session of another day is offered for today once', async () => {
  loadSessions();
  const today = getToday();
  // A session of today raises no question.
  dispatch(launchRescheduleAlert({ ...session(), dateString: today }));
  expect(alerts.current()).toBeUndefined();

  dispatch(launchRescheduleAlert(session()));
  const question = alerts.current();
  expect(question).toMatchObject({ title: 'Move session to today?', cancelable: false });
  alerts.remove(question.key);
  // The last button is the one that agrees.
  question.buttons.at(-1)?.onPress?.();
  expect(session().dateString).toBe(today);

  // The day is set back to Monday so that only the remembered id, not the date, can keep the
  // question from coming up again.
  dispatch(launchRescheduleAlert({ ...session(), dateString: MONDAY }));
  expect(alerts.current()).toBeUndefined();
});
