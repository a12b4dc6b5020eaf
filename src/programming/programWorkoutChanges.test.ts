/*
 * Runs the moves, copies and deletions of planned sessions against a fake server and the real
 * store, and checks which day a session ends up on. The cases are mostly about timing: another
 * calendar is opened, or a second change starts, while an answer is still awaited. Server and
 * store are shared by all tests, so answers and state have to be reset between them.
 */
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { rescheduleSessionAction } from '@/calendar/sessionMenu/rescheduling';
import { getToday } from '@/common/weeks';
import { userInitialized } from '@/core/user';
import { alerts } from '@/platform/dialog';
import { setAthleteContext } from '@/training/coachContext';
import { getDay } from '@/training/loading';
import { find } from '@/training/lookup';
import { sessionPayload } from '@/training/testing';
import type { TrainingSession } from '@/training/trainingTransform';
import { getUnsavedItems } from '@/training/unsavedItems';
import { copyProgramWorkout, deleteProgramWorkout, moveProgramWorkout } from './programWorkoutChanges';

/**
 * These days lie in one week, the 11th being a Monday.
 */
const [MONDAY, TUESDAY, FRIDAY] = ['2024-03-11', '2024-03-12', '2024-03-15'];
const PLAN = 101;
const OWN_TEAM = 7;

const server = fakeServer();
const { dispatch, getState } = getStore();

const openCalendarOf = (id: number) =>
  dispatch(
    setAthleteContext(id, {
      id,
      firstName: 'Ana',
      lastName: 'Diaz',
      fullName: 'Ana Diaz',
      imageProfile: null,
      team: { id: id + 1000 },
    }),
  );

// Both changes end on FRIDAY, so the same expectations hold for them. In the copy, 1040 is the
// team of athlete 40, as openCalendarOf adds 1000 to the id.
test.each([
  ['moved', () => dispatch(moveProgramWorkout(PLAN, MONDAY, FRIDAY))],
  ['copied', () => dispatch(copyProgramWorkout(PLAN, 1040, FRIDAY))],
])('a session that is %s late belongs to the calendar that was open then', async (_, change) => {
  server.reset();
  openCalendarOf(40);
  // Not awaited: the change notes calendar 40 before its first pause, and the other calendar opens
  // before the answer is handled.
  const changing = change();
  openCalendarOf(50);
  expect(await changing).toBe(true);
  // The date has not turned, because calendar 50 is open by then.
  expect(getState().calendarDates.selectedDate).toBe(getToday());
  const loads = server.calls.filter(({ call }) => call.startsWith('GET 3.0/coach/athlete/programworkout'));
  // The last part of the path is the athlete's id; the set shows that no reload went to 50.
  expect(new Set(loads.map(({ call }) => call.split('/').pop()))).toEqual(new Set(['40']));

  // This time the calendar stays the same throughout, so it does turn to the day.
  await change();
  expect(getState().calendarDates.selectedDate).toBe(FRIDAY);
  dispatch({ type: 'RESET_ALL' });
});

test('a session that somebody else has deleted already is deleted', async () => {
  server.reset();
  // The answers are used in turn: 404 means already gone and counts as success, 500 is a real
  // failure.
  server.answer(`DELETE v5/programWorkouts/${PLAN}`, { status: 404 }, { status: 500 });
  await dispatch(deleteProgramWorkout(PLAN, MONDAY));
  expect(alerts.current()).toBeUndefined();
  await dispatch(deleteProgramWorkout(PLAN, MONDAY));
  expect(alerts.current()?.title).toBe('Session Not Deleted');
});

describe('a session of the own calendar', () => {
  const session = () => find(getState().training.sessionLookup, 100) as TrainingSession;
  // Looks through every loaded day, so a session left behind on its old day would show up as a
  // second entry.
  const daysOfSession = () => {
    const { dateLookup } = getState().training;
    return Object.keys(dateLookup).filter((day) => dateLookup[day].includes(100));
  };
  const RANGE = 'GET 3.0/athlete/programworkout/range';
  const RESCHEDULE = 'PUT v5/savedWorkouts/100/reschedule';
  const stands = (date: string) => ({
    body: [sessionPayload({ id: 100, date, team_id: OWN_TEAM, team_org_id: null, blocks: [] })],
  });

  // The user's own team must match the team_id of the payload, and the answer must be set before
  // getDay asks for it.
  beforeEach(async () => {
    server.reset();
    dispatch({ type: 'RESET_ALL' });
    dispatch(userInitialized({ id: 1, personalTeam: { id: OWN_TEAM } }));
    server.answer(RANGE, stands(MONDAY));
    await dispatch(getDay(MONDAY));
  });

  test('stays where it was moved last, whatever became of an earlier move', async () => {
    // The answer gets lost, so the app cannot tell what became of this move.
    server.answer(RESCHEDULE, { isLost: true });
    await dispatch(rescheduleSessionAction(session(), TUESDAY));
    server.answer(RANGE, stands(FRIDAY));
    await dispatch(moveProgramWorkout(PLAN, TUESDAY, FRIDAY));
    expect(daysOfSession()).toEqual([FRIDAY]);
    // Nothing of the first move may remain to be sent, or it could undo the later one.
    expect(getUnsavedItems(getState().training).unsavedItemCount).toBe(0);
  });

  test('stays where it was moved while an earlier move was on its way', async () => {
    // Holds back the answer to the first move until the test resolves it.
    const moved = Promise.withResolvers<void>();
    server.answer(`PUT v5/programWorkouts/${PLAN}`, { after: moved.promise });
    const moving = dispatch(moveProgramWorkout(PLAN, MONDAY, FRIDAY));
    const movingOn = dispatch(rescheduleSessionAction(session(), TUESDAY));
    // The second move has to wait for the first, so nothing has been sent yet.
    expect(server.callsOf(RESCHEDULE)).toEqual([]);
    // Must be set before the first move is released, since its reloads ask for this range.
    server.answer(RANGE, {
      body: [sessionPayload({ id: 100, date: FRIDAY, saved: { date_rescheduled: TUESDAY }, blocks: [] })],
    });
    moved.resolve();
    await Promise.all([moving, movingOn]);
    expect(server.callsOf(RESCHEDULE)).toHaveLength(1);
    expect(daysOfSession()).toEqual([TUESDAY]);
  });

  test('is gone once it is deleted, though a slow move of it is answered while the day reloads', async () => {
    // Two gates let the test choose the order of the answers: first the save, then the reload.
    const [saved, loaded] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
    server.answer(RESCHEDULE, { after: saved.promise });
    const saving = dispatch(rescheduleSessionAction(session(), TUESDAY));
    server.answer(RANGE, { body: [], after: loaded.promise });
    const deleting = dispatch(deleteProgramWorkout(PLAN, TUESDAY));
    // A timer fires after the waiting promise callbacks, so the deletion has got as far as its
    // reload, which is still held back.
    await new Promise((passed) => setTimeout(passed));
    expect(daysOfSession()).toEqual([]);
    saved.resolve();
    await new Promise((passed) => setTimeout(passed));
    loaded.resolve();
    await Promise.all([saving, deleting]);
    // Neither the late answer to the move nor the reload may bring the session back.
    expect(daysOfSession()).toEqual([]);
  });
});
