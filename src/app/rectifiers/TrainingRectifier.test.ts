/*
 * Checks, by the calls that reach a fake server, what a change of the store or a return to the app
 * sets off in the background. Importing './rectifiers' starts the watchers; the tests then
 * dispatch actions, let answers come in, or hide and show the document. They share one signed-in
 * user, one store and one log of calls, so their order matters: each finds the store as the one
 * before left it, and the log is emptied between counts.
 */
import { renderHook, waitFor } from '@testing-library/react';
import { createElement, type PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { useAthleteSummaryQuery } from '@/analytics/api';
import { fakeServer } from '@/app/fakeServer';
import { getState, getStore } from '@/app/store';
import { setVisibleDate } from '@/calendar/weeks/calendarDates';
import { addDays, getToday } from '@/common/weeks';
import { AppReady } from '@/core/device/AppReady';
import { ask } from '@/core/server/ask';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { AUTH_ACTIONS, getAuthStore } from '@/core/user/authStore';
import { useLiftStandingQuery } from '@/leaderboard/api';
import { setAthleteContext, setTeamContext, unsetContext } from '@/training/coachContext';
import { ACTIONS } from '@/training/training';
import type { TrainingSession } from '@/training/trainingTransform';
import './rectifiers';

const server = fakeServer();
const { dispatch } = getStore();
const rest = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/** The calendars that were asked for since the last look. */
function asked() {
  // Emptying the log in place makes each look count only what came after the last one. Team ids
  // stay in the order of the calls with their duplicates, so two weeks of team 900 give ['900',
  // '900'].
  const made = server.calls.splice(0).map(({ call }) => call);
  return {
    ownWeeks: made.filter((call) => call === 'GET 3.0/athlete/programworkout/range').length,
    teams: made.flatMap((call) => call.match(/^GET v5\/calendars\/teams\/(\d+)$/)?.[1] ?? []),
  };
}

beforeAll(async () => {
  await AppReady.getInstance().ready();
  await rest(200);
  // The answers are set before the login, which is what sets these calls off.
  server.answer('GET user/mobile', { body: { teams: [], programs: [], roles: ['COACH'] } });
  server.answer('GET v5/users/12/features', { body: { features: { mobile_coach_programming_v1: true } } });
  getAuthStore().dispatch({ type: AUTH_ACTIONS.LOGIN, session: { id: 12, session_id: 'token' } });
  await waitFor(() => expect(getState().features).not.toEqual({}));
  await rest(50);
  // Throws away the calls of the start and the sign-in, which the first row would otherwise count
  // as its own.
  asked();
});

// Each row starts where the row before it ended: the third asks for nothing because the second
// already went to 21 days back. Own weeks are loaded only in the own calendar, so a move to an
// athlete asks for the team alone. A change of unit reloads two weeks, hence the doubled calls.
test.each([
  ['a week on', () => setVisibleDate(addDays(getToday(), 7)), { ownWeeks: 1, teams: ['900'] }],
  ['four weeks back', () => setVisibleDate(addDays(getToday(), -21)), { ownWeeks: 1, teams: ['900'] }],
  ['the same week again', () => setVisibleDate(addDays(getToday(), -21)), { ownWeeks: 0, teams: [] }],
  ['an athlete', () => setAthleteContext(5, 31), { ownWeeks: 0, teams: ['31'] }],
  ['the next athlete', () => setAthleteContext(6, 32), { ownWeeks: 0, teams: ['32'] }],
  [
    'kilograms, an athlete’s as well',
    () => ({ type: 'user-updated' as const, key: 'use_metric' as const, value: true }),
    { ownWeeks: 0, teams: ['32', '32'] },
  ],
  ['a team', () => setTeamContext(33), { ownWeeks: 0, teams: ['33'] }],
  ['the own calendar', unsetContext, { ownWeeks: 1, teams: ['900'] }],
  [
    'pounds',
    () => ({ type: 'user-updated' as const, key: 'use_metric' as const, value: false }),
    { ownWeeks: 2, teams: ['900', '900'] },
  ],
])('the calendar moves to %s', async (_, move, expected) => {
  dispatch(move());
  // Waits a fixed time rather than for a call, since some rows expect none.
  await rest(50);
  expect(asked()).toEqual(expected);
});

test('an account that another phone has changed to kilograms is shown in kilograms from the next answer on', async () => {
  // The last row of the table above went back to pounds.
  expect(getState().user.use_metric).toBe(false);
  const say = (unit: string, after?: Promise<unknown>) => {
    server.answer('GET somewhere', { headers: { 'Weight-Unit': unit }, after });
    return ask('somewhere');
  };
  let answerLate = () => {};
  // This request goes out first but is answered last. Its 'lb' is older than the 'kg' that arrives
  // meanwhile, and must not turn the user back to pounds.
  const late = say('lb', new Promise<void>((resolve) => (answerLate = resolve)));
  await say('kg');
  await rest(50);
  expect(asked()).toEqual({ ownWeeks: 2, teams: ['900', '900'] });
  answerLate();
  await late;
  expect(getState().user.use_metric).toBe(true);
});

/**
 * The query hooks read a store and a context of their own, not those of the app.
 */
const provide = ({ children }: PropsWithChildren) =>
  createElement(Provider, { store: serverDataStore, context: ServerDataContext, children });

test('after a new body weight the open standing is worked out anew', async () => {
  const lift = { exerciseId: 31, userId: 12, selection: {}, weight: 100 };
  const standing = renderHook(() => useLiftStandingQuery(lift), { wrapper: provide });
  await waitFor(() => expect(standing.result.current.isSuccess).toBe(true));
  // Drops the first load of the standing, so that the one call expected below can only come from
  // the new weight.
  server.calls.length = 0;
  dispatch({ type: 'user-profile-bulk-update', user: { weight: { value: 180 } } });
  await waitFor(() => expect(server.callsOf('GET v5/exercises/31/relationalStats')).toHaveLength(1));
  standing.unmount();
});

function show(visibility: DocumentVisibilityState) {
  // Set before the event goes out, so that a listener already reads the new value.
  jest.spyOn(document, 'visibilityState', 'get').mockReturnValue(visibility);
  document.dispatchEvent(new Event('visibilitychange'));
}

async function leaveAndReturn() {
  server.calls.length = 0;
  show('hidden');
  show('visible');
  // Outlasts the delay of 1000 ms after which a return starts to synchronise.
  await rest(1100);
  return server.calls.splice(0).map(({ call }) => call);
}

test('what did not get through goes out when the app is opened again; without it, a short absence loads nothing', async () => {
  // Other calls are left out, as the feature flags are asked for at each return.
  const changedCalls = (calls: string[]) => calls.filter((call) => /range|reschedule/.test(call));
  expect(changedCalls(await leaveAndReturn())).toEqual([]);

  // A new date that is not yet saved makes the session count as unsaved, which brings on a
  // synchronisation although the last load is recent.
  const moved = { id: 7, dateString: '2026-03-05', rescheduledAndSaved: false, saved: true, blocks: [] };
  dispatch({
    type: ACTIONS.REPLACE_EXISTING_SESSIONS,
    sessions: { 7: moved as unknown as TrainingSession },
    blocks: {},
    exercises: {},
  });
  // The order counts too: the move is sent before the weeks are asked for.
  expect(changedCalls(await leaveAndReturn())).toEqual([
    'PUT v5/savedWorkouts/7/reschedule',
    // The week of the open day, and the one to which the strip of dates was paged.
    'GET 3.0/athlete/programworkout/range',
    'GET 3.0/athlete/programworkout/range',
  ]);
});

test.each([
  ['a team', () => setTeamContext(33), ['GET v5/calendars/teams/33']],
  [
    'an athlete',
    () => setAthleteContext(5, 31),
    ['GET 3.0/coach/athlete/programworkout/range/5', 'GET v5/calendars/teams/31'],
  ],
  ['their own', unsetContext, ['GET 3.0/athlete/programworkout/range', 'GET v5/calendars/teams/900']],
])(
  'who comes back to this calendar after hours sees what was done there elsewhere: %s',
  async (_, open, expected) => {
    dispatch(open());
    const reader = { userId: 12, useMetric: false };
    const totals = renderHook(() => useAthleteSummaryQuery(reader), { wrapper: provide });
    await rest(50);
    // Three hours exceed the two after which a return loads again. Only Date.now is moved; the
    // timers run on in real time.
    const later = Date.now() + 3 * 60 * 60 * 1000;
    const clock = jest.spyOn(Date, 'now').mockReturnValue(later);
    const calls = await leaveAndReturn();
    clock.mockRestore();
    totals.unmount();
    // Further calls and another order are allowed here.
    expect(calls).toEqual(expect.arrayContaining([...expected, 'GET v5/athleteProfile/summary']));
  },
);
