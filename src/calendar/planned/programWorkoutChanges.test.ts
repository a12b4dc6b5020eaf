/*
 * Runs the thunks that add, move, copy, delete, publish and unpublish planned sessions against a
 * fake server, then checks the store, the alerts and the recorded calls. Answers are set per call
 * before the action, and several given at once are used in turn. Where timing matters, a promise
 * holds an answer back so that the test can act while the request is under way. All tests share
 * one store and one server, so what one leaves there reaches the next unless it is reset.
 */
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { selectDayItems } from '@/calendar/day/dayItems';
import { rescheduleSessionAction } from '@/calendar/sessionMenu/rescheduling';
import { getToday } from '@/common/weeks';
import { ACTIONS as FEATURE_ACTIONS, FEATURES } from '@/core/features';
import { userInitialized } from '@/core/user/user';
import { getTeamTemplatesForDay } from '@/planning/loading';
import { ACTIONS as PLAN_ACTIONS } from '@/planning/template';
import { mergeBlocks } from '@/planning/writing/changeBlocks';
import { sendPlans } from '@/planning/writing/sendPlans';
import { alerts } from '@/platform/windows/dialog';
import { setAthleteContext, unsetContext } from '@/training/coachContext';
import { updateSession } from '@/training/editing';
import { getDay, getDayForAthlete } from '@/training/loading';
import { find } from '@/training/lookup';
import { sessionPayload } from '@/training/testing';
import type { TrainingSession } from '@/training/trainingTransform';
import { getUnsavedItems } from '@/training/unsavedItems';
import { addNewProgramWorkout } from './addNewProgramWorkout';
import { copyProgramWorkout, deleteProgramWorkout, moveProgramWorkout } from './programWorkoutChanges';
import { publishSession, unpublishSession } from './publishing';

/**
 * Fixed days in the past: none of them can equal getToday(), which the first test takes as the
 * sign that the calendar has not turned.
 */
const [MONDAY, TUESDAY, FRIDAY] = ['2024-03-11', '2024-03-12', '2024-03-15'];
const PLAN = 101;
/**
 * Serves as both the user's personal team and the team of the session in the last group, which
 * makes that session the user's own.
 */
const OWN_TEAM = 7;

const server = fakeServer();
const { dispatch, getState } = getStore();

/**
 * Asks for the current alert again after each removal, so alerts that were waiting behind it are
 * closed as well.
 */
const closeAlerts = () => {
  for (let open = alerts.current(); open; open = alerts.current()) alerts.remove(open.key);
};
/**
 * The second id follows from the first: 40 gives 1040, the team that the tests plan for.
 */
const openCalendarOf = (id: number) => dispatch(setAthleteContext(id, id + 1000));

test.each([
  ['moved', () => dispatch(moveProgramWorkout(PLAN, MONDAY, FRIDAY))],
  ['copied', () => dispatch(copyProgramWorkout(PLAN, 1040, FRIDAY))],
])('a session that is %s late belongs to the calendar that was open then', async (_, change) => {
  server.reset();
  openCalendarOf(40);
  // Not awaited: the thunk runs up to its first request and has by then noted calendar 40 as the
  // open one. Calendar 50 opens while that request is under way.
  const changing = change();
  openCalendarOf(50);
  expect(await changing).toBe(true);
  expect(getState().calendarDates.selectedDate).toBe(getToday());
  // The last part of these paths is the athlete's id. The reloads must ask for 40, whose session
  // was changed, although 50 is open by now. A move reloads two days and a copy one, so the ids
  // are compared as a set.
  const loads = server.calls.filter(({ call }) => call.startsWith('GET 3.0/coach/athlete/programworkout'));
  expect(new Set(loads.map(({ call }) => call.split('/').pop()))).toEqual(new Set(['40']));

  // The counterpart: with no switch in between, the calendar does turn to Friday. Without this,
  // the check for today above would also pass if it never turned at all.
  await change();
  expect(getState().calendarDates.selectedDate).toBe(FRIDAY);
  // The next row expects today as the selected date, so the Friday reached here must not carry
  // over.
  dispatch({ type: 'RESET_ALL' });
});

test('the editor of a new session opens over its own calendar only', async () => {
  const [openEditor, workout] = [jest.fn(), { id: 900, title: '', instruction: '' }];
  server.answer('POST v5/programWorkouts', { body: { id: PLAN, date: MONDAY, workout } });
  openCalendarOf(40);
  await dispatch(addNewProgramWorkout(MONDAY, 1040, openEditor));
  expect(openEditor).toHaveBeenCalledWith(PLAN);
  // Started over calendar 40 and answered over 50. The session is still created, but the callback
  // is skipped, so the count stays at the one call from before.
  const planning = dispatch(addNewProgramWorkout(MONDAY, 1040, openEditor));
  openCalendarOf(50);
  await planning;
  expect(openEditor).toHaveBeenCalledTimes(1);
});

test('a new session that a load has brought before its own answer stands on its day once', async () => {
  server.reset();
  const planned = { id: PLAN, date: MONDAY, workout: { id: 900, title: '', instruction: '' } };
  // Holds back the answer to the creation while the load of the day, which already contains the
  // session, is answered at once. The store thus gets the same id twice, first from the load and
  // then from the creation.
  const answered = Promise.withResolvers<void>();
  server.answer('POST v5/programWorkouts', { body: planned, after: answered.promise });
  server.answer('GET v5/calendars/teams/1040', { body: { programWorkouts: [planned] } });
  const planning = dispatch(addNewProgramWorkout(MONDAY, 1040));
  await dispatch(getTeamTemplatesForDay(1040, MONDAY));
  server.cut();
  answered.resolve();
  await planning;
  // For arrays toMatchObject also compares the length, so a second entry with the same id would
  // fail here.
  expect(getState().template.programWorkoutDateLookup[1040][MONDAY]).toMatchObject([{ id: PLAN }]);
});

test.each([
  ['moved', `PUT v5/programWorkouts/${PLAN}`, () => dispatch(moveProgramWorkout(PLAN, MONDAY, FRIDAY))],
  ['copied', `POST v5/programWorkouts/${PLAN}/paste`, () => dispatch(copyProgramWorkout(PLAN, 1040, FRIDAY))],
  ['deleted', `DELETE v5/programWorkouts/${PLAN}`, () => dispatch(deleteProgramWorkout(PLAN))],
])('a session is %s though the first answer was lost', async (_, call, change) => {
  server.reset();
  // The first answer is lost and the second succeeds. Two recorded calls show that the request was
  // repeated, and the user sees no alert for the first try.
  server.answer(call, { isLost: true }, {});
  expect(await change()).toBe(true);
  expect(server.callsOf(call)).toHaveLength(2);
  expect(alerts.current()).toBeUndefined();
});

test('a copy waits for what is still being written', async () => {
  server.reset();
  // Leaves an edit in the store that has not been sent. The paste names the session by its id and
  // carries no title, so the edit has to reach the server first or the copy would lack it.
  dispatch({ type: PLAN_ACTIONS.UPDATE_WORKOUT, workoutId: 900, updatedValues: { title: 'Legs' } });
  await dispatch(copyProgramWorkout(PLAN, 1040, FRIDAY));
  const changes = server.calls.filter(({ call }) => !call.startsWith('GET'));
  expect(changes.map(({ call }) => call)).toEqual([
    'PUT v5/workouts/900',
    `POST v5/programWorkouts/${PLAN}/paste`,
  ]);
  dispatch({ type: 'RESET_ALL' });
});

test('a session that somebody else has deleted already is deleted', async () => {
  server.reset();
  // The first deletion gets the 404, which counts as done. The second gets the 500, which is a
  // real failure and raises the alert.
  server.answer(`DELETE v5/programWorkouts/${PLAN}`, { status: 404 }, { status: 500 });
  await dispatch(deleteProgramWorkout(PLAN));
  expect(alerts.current()).toBeUndefined();
  await dispatch(deleteProgramWorkout(PLAN));
  expect(alerts.current()?.title).toBe('Session Not Deleted');
});

describe('a session of a team that the athlete has moved', () => {
  const ANA = 40;
  const TEAM = ANA + 1000;
  const RANGE = `GET 3.0/coach/athlete/programworkout/range/${ANA}`;
  const plan = {
    id: PLAN,
    date: MONDAY,
    isSubscription: false,
    published: true,
    teamTitle: '',
    teamLogo: null,
  };
  const PLANS = `GET v5/calendars/teams/${TEAM}`;
  // Sets what the server will answer from now on and loads nothing. The store keeps its old state
  // until some action reloads, which is how the tests let device and server differ.
  const answerWith = (session: object[], plans: object[]) => {
    server.answer(RANGE, { body: session });
    server.answer(PLANS, { body: { programWorkouts: plans } });
    server.answer(`${PLANS}/subscriptions`, { body: { programWorkouts: [] } });
  };
  // Gives short strings such as "template 101" for a plan or "instance 100" for an athlete's
  // session, so a whole day can be compared at once.
  const itemsOn = (date: string) =>
    selectDayItems(getState(), date, { teamId: TEAM, athleteId: ANA }).map(({ type, id }) => `${type} ${id}`);

  beforeEach(async () => {
    server.reset();
    dispatch({ type: 'RESET_ALL' });
    openCalendarOf(ANA);
    const workout = { id: 900, title: 'Legs', instruction: '' };
    answerWith(
      [sessionPayload({ id: 100, date: MONDAY, saved: { date_rescheduled: FRIDAY }, blocks: [] })],
      [{ ...plan, workout }],
    );
    // The plan is dated Monday and the athlete's session was rescheduled to Friday, so both days
    // are loaded to have the two in the store.
    for (const day of [MONDAY, FRIDAY]) await dispatch(getDayForAthlete(day, ANA));
    await dispatch(getTeamTemplatesForDay(TEAM, MONDAY));
    // From here the server has no session of the athlete and an unpublished plan, while the store
    // still shows the published state. A test sees the new state as soon as its action reloads a
    // day.
    answerWith([], [{ ...plan, workout, published: false }]);
  });

  const PUBLISH = 'PUT v5/programWorkouts/publish';

  // With true, the device has already loaded the unpublished plan when the coach taps; with false,
  // it learns of it through the tap. Both must end the same.
  test.each([false, true])(
    'is planned again once it is unpublished; elsewhere before: %s',
    async (isKnown) => {
      expect([itemsOn(MONDAY), itemsOn(FRIDAY)]).toEqual([[], ['instance 100']]);
      server.answer(`GET v5/programWorkouts/${PLAN}/hasBeenLogged`, { body: { hasBeenLogged: false } });
      if (isKnown) await dispatch(getTeamTemplatesForDay(TEAM, MONDAY));
      await dispatch(unpublishSession(PLAN));
      // Both days are reloaded: Friday because the athlete's session stood there, Monday because
      // the plan does. If only the plan's day were, instance 100 would stay on Friday.
      expect([itemsOn(MONDAY), itemsOn(FRIDAY)]).toEqual([[`template ${PLAN}`], []]);
      expect(server.callsOf(PUBLISH)).toEqual([]);
    },
  );

  test('is deleted with the words that were still to be sent: nobody misses them', async () => {
    const words = { instruction: 'Belt on' };
    dispatch({ type: PLAN_ACTIONS.UPDATE_WORKOUT, workoutId: 900, updatedValues: words });
    await dispatch(deleteProgramWorkout(PLAN));
    // The edit is still sent after the deletion and finds nothing. That 404 must not become a
    // message, since the coach has deleted the session on purpose.
    server.answer('PUT v5/workouts/900', { status: 404 });
    await dispatch(sendPlans());
    expect(server.callsOf('PUT v5/workouts/900')).toHaveLength(1);
    expect(getState().userFeedback).toBeNull();
  });

  test('is copied in place of being unpublished with the words that were still to be sent', async () => {
    // An earlier test may have left an alert open, and the button pressed below would then belong
    // to that one.
    closeAlerts();
    server.answer(`GET v5/programWorkouts/${PLAN}/hasBeenLogged`, { body: { hasBeenLogged: true } });
    const words = { instruction: 'Belt on' };
    dispatch({ type: PLAN_ACTIONS.UPDATE_WORKOUT, workoutId: 900, updatedValues: words });
    await dispatch(unpublishSession(PLAN));
    // The first button is the one that copies. unpublishSession has already answered false by
    // then, and the copy starts with this press.
    alerts.current().buttons[0].onPress?.();
    closeAlerts();
    await new Promise((passed) => setTimeout(passed, 20));
    const changes = server.calls.filter(({ call }) => !call.startsWith('GET'));
    // The list is exact: the words go out before the paste, and no request to unpublish is among
    // the changes.
    expect(changes.map(({ call }) => call)).toEqual([
      'PUT v5/workouts/900',
      `POST v5/programWorkouts/${PLAN}/paste`,
    ]);
  });

  test.each([
    ['once its blocks are joined', { body: { id: 900, title: 'Legs', instruction: '' } }, true],
    ['not at all when they could not be', { status: 409 }, false],
  ])('is published %s, if that was asked for before', async (_, answer, expected) => {
    const answered = Promise.withResolvers<void>();
    server.answer('PUT v5/workouts/900/mergeWorkoutSets', { ...answer, after: answered.promise });
    dispatch(mergeBlocks(900, 1, 2));
    const publishing = dispatch(publishSession(PLAN));
    // Gives a publish request that did not wait for the join time to show up, so the empty list
    // below means something.
    await new Promise((passed) => setTimeout(passed, 20));
    expect(server.callsOf(PUBLISH)).toEqual([]);
    answered.resolve();
    // A failed join makes publishSession stop before it sends or reads the plan, hence false for
    // the 409.
    expect(await publishing).toBe(expected);
  });

  test('is published from the day to which its coach has moved it, and not when it has left that day', async () => {
    const moved = {
      ...plan,
      date: TUESDAY,
      published: false,
      workout: { id: 900, title: 'Legs', instruction: '' },
    };
    answerWith([], [moved]);
    // Sets Tuesday in the store, too. The plan read before the reload then equals the one read
    // after it, and publishing goes ahead instead of stopping at a change.
    await dispatch(moveProgramWorkout(PLAN, MONDAY, TUESDAY));
    expect(await dispatch(publishSession(PLAN))).toBe(true);
    // Now the reload no longer finds the plan on its day. That counts as gone, so no second
    // publish request follows.
    answerWith([], []);
    expect(await dispatch(publishSession(PLAN))).toBe(false);
    expect(server.callsOf(PUBLISH)).toHaveLength(1);
  });

  test('that another coach has moved shows on its new day, and only the next tap publishes it there', async () => {
    dispatch(userInitialized({ id: 1, isCoach: true }));
    dispatch({
      type: FEATURE_ACTIONS.FEATURES_SET,
      features: { [FEATURES.MOBILE_COACH_PROGRAMMING_V1]: true },
    });
    const workout = { id: 900, title: 'Legs', instruction: '' };
    answerWith([], [{ ...plan, date: TUESDAY, published: false, workout }]);
    // The store still says Monday when the plan is first read, and the reload brings Tuesday. The
    // two readings differ, so nothing is published yet.
    expect(await dispatch(publishSession(PLAN))).toBe(false);
    expect([itemsOn(MONDAY), itemsOn(TUESDAY)]).toEqual([[], [`template ${PLAN}`]]);
    expect(getState().userFeedback?.title).toBe('Session Has Changed');
    // Both readings now say Tuesday, so the same tap goes through.
    expect(await dispatch(publishSession(PLAN))).toBe(true);
  });

  test('keeps nothing that is logged in it once the athlete has left, which the coach hears elsewhere, too', async () => {
    // No athlete's calendar is open any more, yet the save below still goes to the athlete's own
    // path, and its failure has to reach the coach.
    dispatch(unsetContext());
    server.answer(`PUT 1.0/coach/savedworkout/100/${ANA}`, { status: 404 });
    server.answer(RANGE, { status: 404 });
    await dispatch(updateSession({ id: 100, rpe: 7 }));
    await new Promise((passed) => setTimeout(passed, 20));
    expect(getState().userFeedback).toMatchObject({ title: 'Session Not Saved' });
  });

  test.each([
    ['unpublished', () => dispatch(unpublishSession(PLAN))],
    ['copied', () => dispatch(copyProgramWorkout(PLAN, TEAM, FRIDAY))],
    ['moved', () => dispatch(moveProgramWorkout(PLAN, MONDAY, FRIDAY))],
  ])('leaves the calendar when it cannot be %s because somebody has deleted it', async (_, change) => {
    // The message is looked for among the alerts first, so an old alert would hide the feedback
    // that unpublishing gives.
    closeAlerts();
    answerWith([], []);
    const gone = { status: 404 };
    server.answer(`GET v5/programWorkouts/${PLAN}/hasBeenLogged`, gone);
    server.answer(`POST v5/programWorkouts/${PLAN}/paste`, gone);
    server.answer(`PUT v5/programWorkouts/${PLAN}`, gone);
    await change();
    // After a failed move or copy the reload is started without being awaited, so the thunk
    // answers before the days are up to date.
    await new Promise((passed) => setTimeout(passed, 50));
    expect([itemsOn(MONDAY), itemsOn(FRIDAY)]).toEqual([[], []]);
    // Moving and copying tell of a failure in an alert, unpublishing in the feedback.
    const told = alerts.current()?.message ?? getState().userFeedback?.message;
    expect(told).toContain('no longer there');
  });
});

describe('a session of the own calendar', () => {
  const session = () => find(getState().training.sessionLookup, 100) as TrainingSession;
  // Searches all days in the store, so a session left behind on its old day shows as a second
  // entry.
  const daysOfSession = () => {
    const { dateLookup } = getState().training;
    return Object.keys(dateLookup).filter((day) => dateLookup[day].includes(100));
  };
  const RANGE = 'GET 3.0/athlete/programworkout/range';
  const RESCHEDULE = 'PUT v5/savedWorkouts/100/reschedule';
  const stands = (date: string) => ({
    body: [sessionPayload({ id: 100, date, team_id: OWN_TEAM, team_org_id: null, blocks: [] })],
  });

  beforeEach(async () => {
    server.reset();
    dispatch({ type: 'RESET_ALL' });
    dispatch(userInitialized({ id: 1, personalTeam: { id: OWN_TEAM } }));
    server.answer(RANGE, stands(MONDAY));
    await dispatch(getDay(MONDAY));
  });

  test('stays where it was moved last, whatever became of an earlier move', async () => {
    // The move to Tuesday stays unconfirmed on the device when the plan is moved to Friday.
    server.answer(RESCHEDULE, { isLost: true });
    await dispatch(rescheduleSessionAction(session(), TUESDAY));
    server.answer(RANGE, stands(FRIDAY));
    await dispatch(moveProgramWorkout(PLAN, TUESDAY, FRIDAY));
    expect(daysOfSession()).toEqual([FRIDAY]);
    // The move to Tuesday must not stay among the unsaved changes, as sending it later could undo
    // the one to Friday.
    expect(getUnsavedItems(getState().training).unsavedItemCount).toBe(0);
  });

  test('stays where it was moved while an earlier move was on its way', async () => {
    const moved = Promise.withResolvers<void>();
    server.answer(`PUT v5/programWorkouts/${PLAN}`, { after: moved.promise });
    const moving = dispatch(moveProgramWorkout(PLAN, MONDAY, FRIDAY));
    const movingOn = dispatch(rescheduleSessionAction(session(), TUESDAY));
    // The second move waits until the first is answered, so the server gets them in the order in
    // which they were made.
    expect(server.callsOf(RESCHEDULE)).toEqual([]);
    // What the server holds after both moves: the plan on Friday, and the athlete's own choice of
    // Tuesday, which decides where the session stands.
    server.answer(RANGE, {
      body: [sessionPayload({ id: 100, date: FRIDAY, saved: { date_rescheduled: TUESDAY }, blocks: [] })],
    });
    moved.resolve();
    await Promise.all([moving, movingOn]);
    expect(server.callsOf(RESCHEDULE)).toHaveLength(1);
    expect(daysOfSession()).toEqual([TUESDAY]);
  });

  test('is gone once it is deleted, though a slow move of it is answered while the day reloads', async () => {
    const [saved, loaded] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
    server.answer(RESCHEDULE, { after: saved.promise });
    const saving = dispatch(rescheduleSessionAction(session(), TUESDAY));
    server.answer(RANGE, { body: [], after: loaded.promise });
    const deleting = dispatch(deleteProgramWorkout(PLAN));
    // A timeout without delay lets the deletion be answered and stored, while the move and the
    // reload are still held back.
    await new Promise((passed) => setTimeout(passed));
    expect(daysOfSession()).toEqual([]);
    // The late answer to the move arrives before that of the reload. It must not put the deleted
    // session back on Tuesday.
    saved.resolve();
    await new Promise((passed) => setTimeout(passed));
    loaded.resolve();
    await Promise.all([saving, deleting]);
    expect(daysOfSession()).toEqual([]);
  });

  test('that somebody else has deleted leaves its day with the first save that finds nothing, and says so', async () => {
    // The save finds nothing and the reload of the day is empty, so the session has to go from the
    // store and the user has to be told that the entry was lost.
    server.answer('PUT 1.0/athlete/savedworkout/100', { status: 404 });
    server.answer(RANGE, { body: [] });
    await dispatch(updateSession({ id: 100, rpe: 7 }));
    await new Promise((passed) => setTimeout(passed, 20));
    expect(daysOfSession()).toEqual([]);
    expect(getState().userFeedback).toMatchObject({ title: 'Session Not Saved' });
  });
});
