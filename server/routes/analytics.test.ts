/*
 * Checks the training figures and lift records that the server sends. The first test alters the
 * logged values of a demo world, then lets the app's own code add up the calendar payloads and
 * compares the result with the date range call. The tests of ranges and access share sessions of
 * one hour from `hoursOn`, so that expected sums are multiples of 60. The last one logs two
 * sessions through the training fixture and reads the records of the second as four different
 * people.
 */
import type { AthleteGraphs } from '@/analytics/api';
import { processSession } from '@/analytics/sessionTotals';
import { formatNumberToLocaleText } from '@/common/text';
import type { ProgramWorkoutPayload } from '@/training/api';
import { merge } from '@/training/lookup';
import { flattenSessions } from '@/training/schemas';
import { TrainingTransform } from '@/training/trainingTransform';
import { addSession } from '../demo/planning.ts';
import { addDemoWorld, type World } from '../demo/world.ts';
import { addDays } from '../rules/dates.ts';
import { testServer } from '../testing.ts';
import { testTraining } from '../testTraining.ts';

// The app's records take the moments of entries from this clock. Nothing is entered here, and the clock needs a phone.
jest.mock('@/core/server/serverClock', () => ({}));

/** Volume, reps and minutes of each session in which there is any, as they are shown. */
const figuresOf = ({ volume, reps, duration }: AthleteGraphs) =>
  [...volume.rows.keys()]
    .map((index) =>
      [volume, reps, duration].map(({ rows }) => formatNumberToLocaleText(rows[index].discrete_value)),
    )
    .filter(isAny)
    .sort();

/**
 * It looks at the formatted texts, not the numbers, so a session whose three figures all read '0'
 * drops out on both sides of the comparison.
 */
const isAny = (figures: string[]) => figures.some((figure) => figure !== '0');

test('the server works out the same volume, reps and minutes as the app', async () => {
  const worlds: World[] = [];
  const { as, db } = testServer((db) => {
    worlds.push(addDemoWorld(db, ''));
  });
  const [{ people, today }] = worlds;
  // This has to come before 'MAX' is written to the same column, or it would do arithmetic on
  // text. Set 2 of exercise 55, for example, gets its 0.3 first and then becomes 'MAX'.
  db.run`UPDATE logged_value SET param_2_data = param_2_data + 0.3 WHERE saved_workout_set_exercise_id % 11 = 0`;
  // What people type in place of a number.
  db.run`UPDATE logged_value SET param_1_data = '8-10' WHERE saved_workout_set_exercise_id % 7 = 0 AND "set" = 1`;
  db.run`UPDATE logged_value SET param_2_data = 'MAX' WHERE saved_workout_set_exercise_id % 5 = 0 AND "set" = 2`;
  db.run`UPDATE logged_value SET made = 2 WHERE saved_workout_set_exercise_id % 3 = 0 AND "set" = 3 AND made = 1`;
  // The flag is for the app's calculation only. The request names no unit, so the server takes the
  // one stored with the user, and the two must agree.
  for (const [person, useMetric] of [
    [people.sam, false],
    [people.kim, true],
  ] as const) {
    const { get } = as(person);
    const start = addDays(today, -360);
    const payloads: ProgramWorkoutPayload[] = (
      await get(`3.0/athlete/programworkout/range?startDate=${start}&endDate=${today}`)
    ).body;
    const { sessions, blocks, exercises } = flattenSessions(TrainingTransform.deserializeSessions(payloads));
    const inApp = Object.values(sessions)
      .map((session) => {
        const { weight, reps } = processSession(session, merge({}, blocks), merge({}, exercises), useMetric);
        const { startedAt, endedAt } = session;
        // The moments are in seconds, so 3600 apart gives 60. A session without a start or an end
        // counts as 0 minutes, not as a failure.
        const minutes = startedAt && endedAt ? Math.round((endedAt - startedAt) / 60) : 0;
        return [weight, reps, minutes].map(formatNumberToLocaleText);
      })
      .filter(isAny)
      .sort();
    const { body } = await get(`v5/athleteProfile/dateRange?start_date=${start}&end_date=${today}`);
    // Two empty lists would be equal too, and the next line would prove nothing.
    expect(inApp.length).toBeGreaterThan(100);
    // Both lists are sorted by their texts, so this compares the figures of the sessions and not
    // their days or their order.
    expect(figuresOf(body)).toEqual(inApp);
  }
});

/** Sessions of an hour each, finished on these days, of somebody who has flown to where it is tomorrow. */
function hoursOn(days: string[]) {
  const training = testTraining();
  const { db, ana, team, squats } = training;
  db.update('user', ana, { time_zone: 'Pacific/Auckland' });
  for (const day of days) {
    // In Auckland this is already 06:00 or 07:00 of the next day. The rows are still expected on
    // the planned day, so a day taken from the time of completion would fail.
    const end = Date.parse(`${day}T18:00:00Z`) / 1000;
    db.insert('saved_workout', {
      user_id: ana,
      program_workout_id: addSession(db, team, day, squats),
      completed: true,
      timestamp_started: end - 3600,
      timestamp_completed: end,
    });
  }
  return training;
}

const YEAR = 'start_date=2024-01-01&end_date=2024-12-31';

test.each([
  ['sessionCount?session_count=2', ['2024-06-30 60 60', '2024-12-31 60 120']],
  [`dateRange?${YEAR}`, ['2024-01-01 60 60', '2024-06-30 60 120', '2024-12-31 60 180']],
  // Before the app knows when its user began.
  ['dateRange?start_date=undefined&end_date=2024-01-01', ['2023-12-31 60 60', '2024-01-01 60 120']],
  // The ends of an empty range, so that it can be drawn.
  ['dateRange?start_date=2022-01-01&end_date=2022-12-31', ['2022-01-01 0 0', '2022-12-31 0 0']],
])('%s holds %j', async (call, rows) => {
  // The days are out of order on purpose: the rows must come back sorted, and the running total
  // starts anew with the first row that is sent.
  const { as, ana } = hoursOn(['2024-01-01', '2023-12-31', '2024-06-30', '2024-12-31']);
  const { body } = await as(ana).get(`v5/athleteProfile/${call}`);
  expect(Object.keys(body)).toEqual(['volume', 'reps', 'duration']);
  expect((body as AthleteGraphs).duration.rows.map((row) => Object.values(row).join(' '))).toEqual(rows);
});

test('figures are for oneself', async () => {
  const { as, ana, coach } = hoursOn(['2024-01-01']);
  for (const call of ['summary?', 'sessionCount?session_count=10&', `dateRange?${YEAR}&`]) {
    const path = `v5/athleteProfile/${call}user_id=${ana}`;
    expect([(await as(coach).get(path)).status, (await as(ana).get(path)).status]).toEqual([404, 200]);
  }
  const { body } = await as(coach).get('v5/athleteProfile/sessionCount?session_count=10');
  // A call without `user_id` is about the caller, and a coach who has not trained gets zeros
  // instead of an error or -Infinity.
  expect(body.volume).toEqual({ title: 'Volume', calculations: { sum: 0, max: 0, last: 0 }, rows: [] });
});

test('the records of a session are for its athlete and the coach, in pounds', async () => {
  const { as, log, kai, coach, otherCoach, stranger, squat } = testTraining();
  // Records go by the number of reps: 5 x 220.46 beats this set, while 3 x 190 counts although it
  // is lighter, because no set of three came before.
  log('2026-03-01', [[5, 200]], { athlete: kai });
  const { id } = log(
    '2026-03-08',
    [
      [5, 220.46226],
      [3, 190],
    ],
    { athlete: kai },
  );
  const path = `v5/savedWorkouts/${id}/liftPersonalRecords`;
  for (const reader of [kai, coach]) {
    expect((await as(reader).get(path)).body).toEqual([
      { reps: 3, weight: 190, exercise: { id: squat, title: 'Back Squat' } },
      { reps: 5, weight: 220.5, exercise: { id: squat, title: 'Back Squat' } },
    ]);
  }
  for (const nosy of [otherCoach, stranger]) expect((await as(nosy).get(path)).status).toBe(404);
});
