/*
 * Checks which days the calendar asks the server for, with the real store and a fake server. The
 * helpers put empty days into the store as known, or mark days as on their way, and the tests then
 * look at the marks a load sets or at the calls the server received. The store is reset before
 * each test, and a test that starts a load without awaiting it waits until its marks are gone.
 */
import { waitFor } from '@testing-library/react';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { addDays, getToday, getWeekDays } from '@/common/weeks';
import { ACTIONS as FEATURE_ACTIONS, FEATURES } from '@/core/features';
import { dayKey } from '@/core/marks';
import { ACTIONS as USER_ACTIONS } from '@/core/user/user';
import { ACTIONS as TEMPLATE_ACTIONS } from '@/planning/template';
import { setAthleteContext } from '@/training/coachContext';
import { ACTIONS } from '@/training/training';
import { ACTIONS as LOADING_ACTIONS } from '@/training/trainingLoading';
import type { TrainingSession } from '@/training/trainingTransform';
import { setVisibleDate } from './calendarDates';
import { catchUpOnLoads, loadMissingDays, refreshCalendar, refreshWeeksInView } from './loadWeeks';

jest.mock('@/core/logger');

const ANA = { id: 40 };
const OWN_TEAM = 7;
const WEEK = getWeekDays('2024-11-06', true);

const server = fakeServer();
const { dispatch, getState } = getStore();

/**
 * A day with an empty list counts as known; a day without an entry counts as missing.
 */
const empty = (dates: string[]) => Object.fromEntries(dates.map((date) => [date, []]));
const storeSessions = (dates: string[], athleteId?: number) =>
  dispatch({
    ...(athleteId
      ? { type: ACTIONS.CONTEXT_SESSIONS_LOADED, id: athleteId }
      : { type: ACTIONS.SESSIONS_LOADED }),
    sessionsById: {},
    sessionsByDate: empty(dates),
    blocks: {},
    exercises: {},
  });
const storePlans = (dates: string[]) =>
  dispatch({
    type: TEMPLATE_ACTIONS.LOAD_PROGRAM_WORKOUTS,
    programWorkouts: {},
    workouts: {},
    workoutSets: {},
    workoutSetExercises: {},
    programWorkoutsByDate: empty(dates),
    teamId: OWN_TEAM,
  });

/** The days that a load has set out for. */
function loadedBy(load: () => void) {
  // The load is not awaited: its marks are set at once, so comparing the keys before and after
  // shows what it set out for. Days that were already marked are left out.
  const before = getState();
  load();
  const { trainingLoading, template } = getState();
  const fresh = (now: object, then: object) => Object.keys(now).filter((key) => !(key in then));
  return {
    sessions: fresh(trainingLoading, before.trainingLoading),
    plans: fresh(template.loading, before.template.loading),
  };
}

// The user is a coach with a team of their own and the programming feature, so that a load
// concerns plans as well as sessions.
beforeEach(() => {
  dispatch({ type: 'RESET_ALL' });
  dispatch({
    type: USER_ACTIONS.INITIALIZED,
    value: { id: 1, isCoach: true, personalTeam: { id: OWN_TEAM } },
  });
  dispatch({
    type: FEATURE_ACTIONS.FEATURES_SET,
    features: { [FEATURES.MOBILE_COACH_PROGRAMMING_V1]: true },
  });
});

// The columns are the known days, those on their way, and those expected to load. WEEK runs from
// Monday the 4th to Sunday the 10th. A week from Sunday covers the 3rd to the 9th, so the 10th
// alone is missing.
test.each([
  ['nothing is known', [], [], WEEK],
  ['a week from Sunday was loaded', getWeekDays('2024-11-06', false), [], WEEK.slice(6)],
  ['the first days are on their way', [], WEEK.slice(0, 2), WEEK.slice(2)],
  ['all is known or on its way', WEEK.slice(3), WEEK.slice(0, 3), []],
])('when %s, the other days of a coach’s own week are loaded', async (_, known, onTheirWay, missing) => {
  storeSessions(known);
  storePlans(known);
  // Plans are marked by day and team together, while the sessions of the user's own calendar are
  // marked by the bare date.
  const keys = onTheirWay.map((date) => dayKey(date, OWN_TEAM));
  dispatch({ type: LOADING_ACTIONS.LOADING_TRAINING_RANGE_START, dates: onTheirWay });
  dispatch({ type: TEMPLATE_ACTIONS.LOADING_RANGE_START, dates: keys });

  expect(loadedBy(() => dispatch(loadMissingDays(WEEK)))).toEqual({
    sessions: missing,
    plans: missing.map((date) => dayKey(date, OWN_TEAM)),
  });
  // These marks were set by the test itself, so no load will clear them. Without this the wait
  // below would run out.
  dispatch({ type: LOADING_ACTIONS.LOADING_TRAINING_RANGE_COMPLETE, dates: onTheirWay });
  dispatch({ type: TEMPLATE_ACTIONS.LOADING_RANGE_COMPLETE, dates: keys });
  await waitFor(() => expect(getState().trainingLoading).toEqual({}));
});

test('an athlete’s week that is on the device from before is loaded again, once', async () => {
  dispatch(setAthleteContext(ANA.id, 900));
  // The sessions are in the store, but no load has brought them in this run, so all seven days
  // count as old. After the first load they count as loaded, and the second finds nothing to do.
  storeSessions(WEEK, ANA.id);
  server.reset();
  const load = () => dispatch(loadMissingDays(WEEK));
  expect(loadedBy(load).sessions).toEqual(WEEK.map((date) => dayKey(date, ANA.id)));
  await waitFor(() => expect(getState().trainingLoading).toEqual({}));
  expect(loadedBy(load)).toEqual({ sessions: [], plans: [] });
});

test('on the way to an athlete, what is unsaved goes out and the coach’s own week does not come in', async () => {
  // A session that was moved to another day without the server knowing: it has to cause the one
  // PUT expected below.
  const moved = { id: 70, dateString: WEEK[0], rescheduledAndSaved: false, saved: true, blocks: [] };
  dispatch({
    type: ACTIONS.REPLACE_EXISTING_SESSIONS,
    sessions: { 70: moved as unknown as TrainingSession },
    blocks: {},
    exercises: {},
  });
  dispatch(setAthleteContext(ANA.id, 900));
  server.reset();
  await dispatch(refreshCalendar());
  // The whole list is compared, so a single GET for the coach's own week would fail the test.
  expect(server.calls.map(({ call }) => call)).toEqual(['PUT v5/savedWorkouts/70/reschedule']);
});

test('a new connection brings the week that the strip of dates was paged to, too', async () => {
  // Three weeks ahead lies outside the selected week, so two weeks are in view and each makes its
  // own range call.
  dispatch(setVisibleDate(addDays(getToday(), 21)));
  server.reset();
  await dispatch(refreshWeeksInView());
  expect(server.callsOf('GET 3.0/athlete/programworkout/range')).toHaveLength(2);
});

test('what got no answer is loaded again, and no day shows as loading meanwhile', async () => {
  // A load without an answer is what makes the calendar count as behind; otherwise catchUpOnLoads
  // would return at once.
  server.cut();
  await dispatch(refreshWeeksInView());
  server.reset();
  const marks = new Set<string>();
  // Marks come and go during a load, so they are collected at every change of the store. A look at
  // the end alone would miss them.
  const stop = getStore().subscribe(() => {
    const { trainingLoading, template } = getState();
    for (const key of Object.keys({ ...trainingLoading, ...template.loading })) marks.add(key);
  });
  await dispatch(catchUpOnLoads());
  stop();
  // After the reset the strip and the open page are on the same week, so one range call is enough.
  expect(server.callsOf('GET 3.0/athlete/programworkout/range')).toHaveLength(1);
  expect(server.calls.some(({ call }) => call.startsWith('GET v5/calendars/teams/'))).toBe(true);
  expect([...marks]).toEqual([]);
});
