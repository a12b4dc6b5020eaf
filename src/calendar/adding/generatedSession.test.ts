/*
 * Runs the creation of an athlete's own session against a fake server and reads the result as the
 * calendar day would show it. The store is filled through the same actions and loads as in the
 * app, and promises held back by the tests decide which answer comes first. That order is the
 * point: the temporary session, the server's session and a load of the whole day may overlap, and
 * the day must still show exactly one item.
 */
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { selectDayItems } from '@/calendar/day/dayItems';
import { ACTIONS as USER_ACTIONS } from '@/core/user/user';
import { getDay } from '@/training/loading';
import { sessionPayload } from '@/training/testing';
import { createGeneratedSession } from './generatedSession';

const DAY = '2024-03-11';
const PERSONAL_TEAM = 7;

const server = fakeServer();
const { dispatch, getState } = getStore();
const itemsOfDay = () => selectDayItems(getState(), DAY, { teamId: PERSONAL_TEAM });
const create = () => dispatch(createGeneratedSession(PERSONAL_TEAM, DAY, DAY));

beforeEach(() => {
  // The server and the store are shared by the tests, so both are emptied before the user is set
  // again.
  server.reset();
  dispatch({ type: 'RESET_ALL' });
  dispatch({ type: USER_ACTIONS.INITIALIZED, value: { id: 1, personalTeam: { id: PERSONAL_TEAM } } });
});

test('a new session is there at once, and then with the server’s id and title', async () => {
  const answered = Promise.withResolvers<void>();
  server.answer('POST v5/programWorkouts/personal', {
    after: answered.promise,
    body: { programWorkout: { id: 51 }, savedWorkout: { id: 50 } },
  });
  const payload = sessionPayload({
    id: 50,
    date: DAY,
    team_id: PERSONAL_TEAM,
    team_org_id: null,
    workout_title: 'Monday',
    blocks: [],
  });
  server.answer(`GET v5/programWorkouts/51/teams/${PERSONAL_TEAM}`, { body: payload });
  server.answer('GET 3.0/athlete/programworkout/range', { body: [payload] });

  // Not awaited: the thunk adds the temporary session before its first wait, so the day can be
  // checked while the request is still open.
  const creation = create();
  expect(itemsOfDay()).toMatchObject([{ title: DAY, isLocalToDevice: true }]);
  // The day is loaded when the server has made the session, but its answer to the creation is still on its way.
  await dispatch(getDay(DAY));
  answered.resolve();
  await creation;
  // An array in `toMatchObject` must also match in length, so this fails if the temporary session
  // remains beside the loaded one.
  expect(itemsOfDay()).toMatchObject([{ id: 50, title: 'Monday', isLocalToDevice: false }]);
});

test('a new session stays on its day when a load from before its making comes late', async () => {
  const loaded = Promise.withResolvers<void>();
  server.answer('GET 3.0/athlete/programworkout/range', { after: loaded.promise, body: [] });
  // This load starts before the session exists, and its empty answer is held back until the
  // session has been made.
  const loading = dispatch(getDay(DAY));
  server.answer('POST v5/programWorkouts/personal', {
    body: { programWorkout: { id: 61 }, savedWorkout: { id: 60 } },
  });
  server.answer(`GET v5/programWorkouts/61/teams/${PERSONAL_TEAM}`, {
    body: sessionPayload({ id: 60, date: DAY, team_id: PERSONAL_TEAM, team_org_id: null, blocks: [] }),
  });
  await create();
  expect(itemsOfDay()).toMatchObject([{ id: 60 }]);
  loaded.resolve();
  await loading;
  expect(itemsOfDay()).toMatchObject([{ id: 60 }]);
});

test('a new session can be used though its first load got no answer', async () => {
  server.answer('POST v5/programWorkouts/personal', {
    body: { programWorkout: { id: 71 }, savedWorkout: { id: 70 } },
  });
  // Loading the session alone fails here, so it has to come with the load of its day.
  server.answer(`GET v5/programWorkouts/71/teams/${PERSONAL_TEAM}`, { isLost: true });
  server.answer('GET 3.0/athlete/programworkout/range', {
    body: [sessionPayload({ id: 70, date: DAY, team_id: PERSONAL_TEAM, team_org_id: null, blocks: [] })],
  });
  await create();
  expect(itemsOfDay()).toMatchObject([{ id: 70, isLocalToDevice: false }]);
});

test.each([
  ['refused', () => server.answer('POST v5/programWorkouts/personal', { status: 500 })],
  ['not heard', server.cut],
])('a creation that is %s leaves nothing behind and says so', async (_, fail) => {
  // Either the server answers with status 500 or the connection is cut; both must remove the
  // temporary session.
  fail();
  await create();
  expect(itemsOfDay()).toEqual([]);
  expect(getState().userFeedback).toMatchObject({ status: 'error', title: 'Session Not Created' });
});
