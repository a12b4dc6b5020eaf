/*
 * Runs the thunks for leaving a team and for placing programs against a fake server and the app's
 * store. Most checks look at two results: the notice left in `userFeedback`, and whether the
 * calendar range was requested again. The store is shared by the tests, so it is reset and given a
 * user before each one.
 */
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ACTIONS as USER_ACTIONS } from '@/core/user/user';
import '@/platform/device/withResolvers';
import { leaveTeam } from './leaveTeam';
import { removeProgramPlacement, saveProgramPlacement } from './placements';

const server = fakeServer();
const { dispatch, getState } = getStore();
/**
 * Its id matches the `team_id` of license 7 below, which is why the cancel path contains 7 and not
 * 12.
 */
const varsity = { id: 12, type: 0, title: 'Varsity' };
const base = { id: 30, type: 2, title: 'Base', lengthWeeks: 6 };

const LICENSES = 'GET 1.0/athlete/userlicense';
const CANCEL = 'POST v5/userLicenses/7/cancelLicense';
/**
 * License 6 belongs to another team and is there to show that the right one is picked.
 */
const licenses = {
  body: {
    licenses: {
      team: [
        { id: 6, team_id: 11 },
        { id: 7, team_id: 12 },
      ],
      teamShare: [],
      coach: [],
      org: [],
      unlicensed: [],
    },
  },
};

// The reset comes before the user is set, so that each test starts with user 1 and no notice from
// the test before.
beforeEach(() => {
  server.reset();
  dispatch({ type: 'RESET_ALL' });
  dispatch({ type: USER_ACTIONS.INITIALIZED, value: { id: 1 } });
  jest.spyOn(console, 'warn').mockImplementation();
});

test('a team is left by its own license, and the calendar follows', async () => {
  server.answer(LICENSES, licenses);
  await dispatch(leaveTeam(varsity));
  expect(server.callsOf(CANCEL)).toHaveLength(1);
  expect(server.callsOf('GET 3.0/athlete/programworkout/range').length).toBeGreaterThan(1);
  expect(getState().userFeedback).toBeNull();
});

// The first cancellation reaches the server but its answer is lost, so `leaveTeam` tries again.
// The second list has no license for team 12, which counts as having left: no error notice, and
// the calendar is loaded again.
test('a team is left when only the answer was lost', async () => {
  server.answer(LICENSES, licenses, { body: { licenses: { ...licenses.body.licenses, team: [] } } });
  server.answer(CANCEL, { isLost: true });
  await dispatch(leaveTeam(varsity));
  expect(getState().userFeedback).toBeNull();
  expect(server.callsOf('GET 3.0/athlete/programworkout/range').length).toBeGreaterThan(1);
});

// The owner is turned down before any request, so the empty answer in that row is not used. The
// refusal gets the fixed text about support, and the lost answer gets the general explanation of
// the failure.
test.each([
  ['its owner', { ...varsity, owner: true }, {}, 'Whoops, failed to delete Varsity', /If you own the team/],
  ['a refusal', varsity, { status: 409 }, 'Whoops, failed to delete Varsity', /contact support/],
  ['no answer', varsity, { isLost: true }, 'Whoops, failed to delete Varsity', /Check your connection/],
])('who can’t leave a team reads why: %s', async (_, team, answer, title, message) => {
  server.answer(LICENSES, licenses);
  server.answer(CANCEL, answer);
  await dispatch(leaveTeam(team));
  expect(getState().userFeedback).toMatchObject({ title, message: expect.stringMatching(message) });
  // Nothing was left, so the calendar must not be loaded again.
  expect(server.callsOf('GET 3.0/athlete/programworkout/range')).toEqual([]);
});

test('a program is told to be on the calendar only once it is', async () => {
  const day = '2026-03-02';
  // The last part of the path is the placement's id, and 0 stands for a program that is not placed
  // yet.
  const place = `PUT 1.0/athlete/programming/updatePersonalCalendar/30/${day}/0`;
  // The two answers are used in turn: the first attempt is refused and the second one succeeds.
  server.answer(place, { status: 409 }, { body: { id: 5, start_date: day } });
  expect(await dispatch(saveProgramPlacement(base, day))).toBeUndefined();
  expect(getState().userFeedback).toMatchObject({ title: 'Program Not Added' });
  expect(await dispatch(saveProgramPlacement(base, day))).toEqual({ id: 5, start_date: day });
  expect(getState().userFeedback).toMatchObject({ message: 'Program Added' });

  server.answer('POST 1.0/athlete/programming/removeProgramFromPersonalCalendar/5', { status: 500 });
  await dispatch(removeProgramPlacement(base, { id: 5, start_date: day }));
  expect(getState().userFeedback).toMatchObject({ title: 'Program Not Deleted' });
});

// The path ends in 5, as an existing placement is moved. The 404 means that it is gone, so the
// user reads of the failure and the calendar is still loaded again.
test('a program that another device has taken off the calendar goes from this one, too', async () => {
  server.answer('PUT 1.0/athlete/programming/updatePersonalCalendar/30/2026-03-09/5', { status: 404 });
  await dispatch(saveProgramPlacement(base, '2026-03-09', { id: 5, start_date: '2026-03-02' }));
  expect(getState().userFeedback).toMatchObject({ title: 'Program Not Moved' });
  expect(server.callsOf('GET 3.0/athlete/programworkout/range').length).toBeGreaterThan(0);
});
