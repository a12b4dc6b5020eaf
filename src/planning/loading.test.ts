/*
 * Loads a team's calendar from a fake server and checks what the store holds afterwards. All tests
 * share one server and one store, so sessions loaded earlier are still there later; every test
 * after the first therefore begins by resetting the server.
 */
import { waitFor } from '@testing-library/react';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { alerts } from '@/platform/windows/dialog';
import { setAthleteContext, setTeamContext } from '@/training/coachContext';
import type { ProgramWorkoutReply } from './api';
import { getTeamCalendarForWeek, getTeamTemplatesForDay } from './loading';
import { setWorkoutProperties } from './writing/writePlan';

const DAY = '2024-03-11';
const VARSITY = 12;

const server = fakeServer();
const { dispatch, getState } = getStore();

/**
 * The workout's id lies 1000 above that of its session, so that one cannot pass for the other:
 * `planned(2)` holds workout 1002.
 */
const planned = (id: number, isSubscription = false): ProgramWorkoutReply => ({
  id,
  date: DAY,
  isSubscription,
  published: true,
  teamTitle: 'Varsity',
  teamLogo: null,
  workout: { id: id + 1000, title: `Session ${id}`, instruction: '' },
});

const load = async (own: object, subscribed: object) => {
  server.answer(`GET v5/calendars/teams/${VARSITY}`, own);
  server.answer(`GET v5/calendars/teams/${VARSITY}/subscriptions`, subscribed);
  // A rejected load is swallowed here, because the tests look at what the store keeps after it.
  await dispatch(getTeamTemplatesForDay(VARSITY, DAY)).catch(() => {});
  const { programWorkoutDateLookup, loading } = getState().template;
  // No loading mark may remain, after a failure as little as after a success.
  expect(loading).toEqual({});
  // Undefined means that the day was never stored, an empty list that it was loaded and has no
  // sessions.
  return programWorkoutDateLookup[VARSITY]?.[DAY]?.map(({ id, teamId }) => [id, teamId]);
};

test('a team’s day holds its own sessions, then those it subscribes to, and keeps them through a failure', async () => {
  const none = { body: { programWorkouts: [] } };
  const own = { body: { programWorkouts: [planned(2)] } };
  const subscribed = { body: { programWorkouts: [planned(1, true)] } };
  // The own session comes first although its id is higher, which shows that the order is not by
  // id.
  const both = [
    [2, VARSITY],
    [1, VARSITY],
  ];
  expect(await load({ status: 500 }, none)).toBeUndefined();
  expect(await load(own, subscribed)).toEqual(both);
  // One failed half is enough to leave the day alone: the empty list of own sessions is not
  // applied without the subscriptions.
  expect(await load(none, { status: 500 })).toEqual(both);
  server.cut();
  expect(await load(none, none)).toEqual(both);
  server.reset();
  expect(await load(none, none)).toEqual([]);
});

test('the calendar of a team that is gone closes, wherever else one stays open', async () => {
  server.reset();
  const open = () => getState().coachContext.id;
  // The first round has team 13 open while team 12 is answered with 404, so 13 stays; the second
  // has 12 itself open, and it closes.
  for (const id of [VARSITY + 1, VARSITY]) {
    dispatch(setTeamContext(id));
    await load({ status: 404 }, { status: 404 });
    expect(open()).toBe(id === VARSITY ? null : id);
  }
});

test('a coach who plans elsewhere still sees what an athlete does', async () => {
  server.reset();
  dispatch(setAthleteContext(40));
  await dispatch(getTeamCalendarForWeek(VARSITY));
  // With an athlete's calendar open, the only call is for that athlete, and none goes out for the
  // team that was passed in.
  expect(server.calls.map(({ call }) => call)).toEqual(['GET 3.0/coach/athlete/programworkout/range/40']);
});

test('an answer that a later one has overtaken brings no deleted session back', async () => {
  server.reset();
  const call = `GET v5/calendars/teams/${VARSITY}`;
  server.answer(`${call}/subscriptions`, { body: { programWorkouts: [] } });
  // The early load gets the list with the session, the later one the empty list.
  server.answer(call, { body: { programWorkouts: [planned(2)] } }, { body: { programWorkouts: [] } });
  const { fetch } = globalThis;
  const first = Promise.withResolvers<void>();
  globalThis.fetch = async (...call) => {
    // The answer is fetched before the wait, so the early load keeps the first one in line even
    // though it is delivered last.
    const answer = await fetch(...call);
    await first.promise;
    return answer;
  };
  const early = dispatch(getTeamTemplatesForDay(VARSITY, DAY));
  // By now the early load must have made its calls through the delaying version; the next load
  // uses the plain one and finishes first.
  globalThis.fetch = fetch;
  await dispatch(getTeamTemplatesForDay(VARSITY, DAY));
  first.resolve();
  await early;
  expect(getState().template.programWorkoutDateLookup[VARSITY][DAY]).toEqual([]);
});

test('instructions that somebody else has written later take the place of older ones, which are handed back', async () => {
  server.reset();
  // The server's reply to the change carries the text that stands, in place of the one just sent.
  const stands = { instruction: 'Knee hurts, no squats' };
  const session = planned(2);
  const later = { ...session, workout: { ...session.workout, ...stands } };
  expect(
    await load({ body: { programWorkouts: [session] } }, { body: { programWorkouts: [] } }),
  ).toHaveLength(1);
  server.answer(`GET v5/calendars/teams/${VARSITY}`, { body: { programWorkouts: [later] } });
  server.answer('PUT v5/workouts/1002', { body: { stands } });
  dispatch(setWorkoutProperties(1002, { instruction: 'Go easy' }));
  // The alert has to show the standing text and then the person's own, so that what they typed is
  // not lost. The `s` flag lets the match run across line breaks.
  await waitFor(() => expect(alerts.current()?.message).toMatch(/no squats.*Go easy/s), { timeout: 3000 });
  expect(getState().template.workoutLookup[1002]).toMatchObject(stands);
  // The refused text must not stay behind as a change still to be saved.
  expect(getState().unsavedPlans).toEqual({});
  const [{ body = '' }] = server.callsOf('PUT v5/workouts/1002');
  // The time of entry goes along with the text; its value differs from run to run, so any number
  // will do.
  expect(JSON.parse(body)).toEqual({ instruction: 'Go easy', enteredAt: expect.any(Number) });
});
