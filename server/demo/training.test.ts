/*
 * Builds the demo world under a fixed clock and checks it through the same calls that the app
 * makes. `demoOn` freezes the time, fills a test server and reads sam's calendar back as short
 * records, which the first test searches for the cases that the demo has to show. The second test
 * sends loaded sessions back through `TrainingTransform` and compares the tables before and after.
 */
import type { ProgramWorkoutReply } from '@/planning/api';
import type { ProgramWorkoutPayload } from '@/training/api';
import { TrainingTransform } from '@/training/trainingTransform';
import { addDays, weekStart } from '../rules/dates.ts';
import { testServer } from '../testing.ts';
import { addDemoWorld, type World } from './world.ts';

const DAY = 86_400_000;

/** The demo world as it is made on a day. */
async function demoOn(moment: number) {
  // Has to come before the server is made, since the demo counts its days from today. It holds for
  // the later calls too, until `afterEach` restores the clock.
  jest.spyOn(Date, 'now').mockReturnValue(moment);
  // Filled inside the callback and read right after `testServer` returns, so the callback has to
  // run before that.
  const worlds: World[] = [];
  const { as } = testServer((db) => {
    worlds.push(addDemoWorld(db, ''));
  });
  const [world] = worlds;
  const get = async (path: string) => (await as(world.people.sam).get(path)).body;
  // Start of last week. With the 20 days added below, the range covers three whole weeks: last,
  // this and next.
  const first = addDays(weekStart(world.today, false), -7);
  const payloads: ProgramWorkoutPayload[] = await get(
    `3.0/athlete/programworkout/range?startDate=${first}&endDate=${addDays(first, 20)}`,
  );
  // A session counts on the day it was moved to; without one, the planned date stands.
  const sessions = payloads.map(({ date, team_title, summarizedSavedWorkout: { saved_workout } }) => ({
    day: saved_workout.date_rescheduled || date,
    team: team_title,
    isMoved: Boolean(saved_workout.date_rescheduled),
    isStarted: Boolean(saved_workout.timestamp_started),
    isFinished: Boolean(saved_workout.completed),
  }));
  return {
    ...world,
    as,
    get,
    sessions,
    on: (day: string) => sessions.filter((session) => session.day === day),
  };
}

// Without this the second test, which asks for `Date.now()` itself, would get the frozen moment of
// the last case.
afterEach(() => jest.restoreAllMocks());

// Every weekday, across the new year: weeks begin on different days before and behind today.
test.each([0, 1, 2, 3, 4, 5, 6])(
  'the calendars of sam and Varsity show every case, %i days after December 28',
  async (later) => {
    // Noon in UTC is the same date in nearly every time zone, so the machine's own zone hardly
    // matters. The last case, 6 days later, is January 3.
    const { as, db, people, calendars, today, day, get, sessions, on } = await demoOn(
      Date.parse('2027-12-28T12:00:00Z') + later * DAY,
    );
    expect(
      on(today)
        .map(({ team }) => team)
        .sort(),
    ).toEqual(['Base', 'Sam Reed', 'Varsity']);
    // No session can match both this and the next line, so yesterday needs at least two: one
    // untouched, one finished.
    expect(on(day(-1))).toContainEqual(expect.objectContaining({ isStarted: false, isFinished: false }));
    expect(on(day(-1))).toContainEqual(expect.objectContaining({ isFinished: true }));
    expect(on(day(1))).toContainEqual(expect.objectContaining({ isMoved: true }));

    // Nobody is in two sessions at once.
    expect(db.all`
      SELECT one.user_id, one.id, other.id FROM saved_workout AS one JOIN saved_workout AS other USING (user_id)
      WHERE one.id <> other.id
        AND other.timestamp_started BETWEEN one.timestamp_started AND one.timestamp_completed`).toEqual([]);

    const thisWeek = weekStart(today, false);
    expect(sessions).toContainEqual(
      expect.objectContaining({ isStarted: true, isFinished: false, day: expect.any(String) }),
    );
    const unfinished = sessions.find(({ isStarted, isFinished }) => isStarted && !isFinished);
    // If no session were found, `today` would give the start of this week, and the comparison
    // would fail.
    expect(weekStart(unfinished?.day ?? today, false)).toBe(addDays(thisWeek, -7));

    // Offsets 7 to 13 are the days of next week, the last that `demoOn` loaded. One day must be
    // crowded with four sessions and another empty.
    const nextWeek = [7, 8, 9, 10, 11, 12, 13].map((offset) => on(addDays(thisWeek, offset)).length);
    expect(nextWeek).toContain(4);
    expect(nextWeek).toContain(0);

    const streaks = await get('v5/sessions/streaks/summary');
    expect(streaks.currentStreakLengthWeeks).toBe(6);
    // The longest streak has to be an earlier one, not the six weeks still running.
    expect(streaks.longestStreakLengthWeeks).toBeGreaterThan(6);

    const varsity = `v5/calendars/teams/${calendars.varsity}`;
    const weeks = `startDate=${day(-7)}&endDate=${day(7)}`;
    const planned: ProgramWorkoutReply[] = (await as(people.coach).get(`${varsity}?${weeks}`)).body
      .programWorkouts;
    expect(new Set(planned.map(({ published }) => published))).toEqual(new Set([true, false]));
    // Fewer dates than sessions means that two share a day, as `combine` does with the regular
    // session two days from today.
    expect(new Set(planned.map(({ date }) => date)).size).toBeLessThan(planned.length);
    const subscribed = (await as(people.coach).get(`${varsity}/subscriptions?${weeks}`)).body.programWorkouts;
    expect(subscribed).toContainEqual(
      expect.objectContaining({ isSubscription: true, teamTitle: 'Off-Season' }),
    );
  },
);

test('what the app sends back as it came leaves everybody’s training as it was', async () => {
  const { as, db, people, day } = await demoOn(Date.now());
  const stored = () =>
    JSON.stringify([
      db.all`SELECT * FROM saved_workout`,
      db.all`SELECT * FROM saved_workout_set`,
      db.all`SELECT * FROM saved_workout_set_exercise`,
      db.all`SELECT * FROM logged_value`,
      db.all`SELECT * FROM workout_set_exercise`,
      db.all`SELECT * FROM prescribed_value`,
    ]);
  const range = `startDate=${day(-12)}&endDate=${day(9)}`;
  for (const [reader, athlete, path] of [
    [people.sam, undefined, '3.0/athlete/programworkout/range'],
    [people.kim, undefined, '3.0/athlete/programworkout/range'],
    // In pounds what was lifted in kilograms.
    [people.coach, people.kim, `3.0/coach/athlete/programworkout/range/${people.kim}`],
  ] as const) {
    const { get, put } = as(reader);
    const payloads: ProgramWorkoutPayload[] = (await get(`${path}?${range}`)).body;
    // Taken after the sessions are read, so that only the calls that write are judged.
    const before = stored();
    for (const session of TrainingTransform.deserializeSessions(payloads, athlete)) {
      // The app takes a session without blocks for done.
      if (session.blocks.length === 0) continue;
      const { useMetric } = session;
      // Session, block and exercise each go to a call of their own, so the lists inside the outer
      // two are emptied first.
      const replies = [
        await put(
          `1.0/athlete/savedworkout/${session.id}`,
          TrainingTransform.serializeSession({ ...session, blocks: [] }),
        ),
      ];
      for (const block of session.blocks) {
        const body = TrainingTransform.serializeBlock({ ...block, exercises: [] }, useMetric);
        replies.push(await put(`1.0/athlete/savedworkoutset/${block.id}`, body));
        for (const exercise of block.exercises) {
          const logged = TrainingTransform.serializeExercise(exercise, useMetric);
          replies.push(await put(`1.0/athlete/savedworkoutsetexercise/${exercise.id}`, logged));
          // Exercises on a personal calendar are also sent as they are, not serialized, since
          // there the athlete plans as well as logs.
          if (session.isPersonalCalendar) {
            replies.push(await put('v5/personalCalendar/programAndLog', exercise));
          }
        }
      }
      // Comparing the failed replies with an empty list shows them whole when one is refused.
      expect(replies.filter(({ status }) => status !== 200)).toEqual([]);
    }
    expect(stored()).toBe(before);
  }
});
