/*
 * Tests of how saves from athletes and coaches are stored: typed weights, units, session times,
 * shared notes, access, and plans that change while someone logs. Each test takes its people and
 * sessions from `testTraining` or `startedSession`, sends requests through `as(person)`, and
 * judges them by reading the session back or by looking into the tables. Records built with
 * `recordOf` carry the values that were read beside the changed ones, and `unsavedFields` names
 * those the device means to save. Expected loads are in pounds unless the reader uses metric
 * units, and are shown to one decimal.
 */
import type { ProgramWorkoutPayload } from '@/training/api';
import { addSession } from '../demo/planning.ts';
import { addDays, now } from '../rules/dates.ts';
import { LINEAR, PERCENT, REPS, SCORE, WEIGHT } from '../rules/kinds.ts';
import { weightIn } from '../rules/weights.ts';
import { recordOf, startedSession, testTraining } from '../testTraining.ts';

type Training = ReturnType<typeof testTraining>;
type Started = Awaited<ReturnType<typeof startedSession>>;

/**
 * A snapshot of everything a save can touch in these tables, as one string, so that two states can
 * be compared with `toBe`. Of comments only the id and the links are taken; a change of their text
 * would not show here.
 */
const stored = ({ db }: Training) =>
  JSON.stringify([
    db.all`SELECT * FROM saved_workout`,
    db.all`SELECT * FROM saved_workout_set`,
    db.all`SELECT * FROM saved_workout_set_exercise`,
    db.all`SELECT * FROM logged_value`,
    db.all`SELECT id, stream_id, saved_workout_id FROM comment`,
  ]);

test('weights come back as typed to whoever typed them, and do not drift when others save them', async () => {
  const training = await startedSession();
  const { as, ana, coach, exercise, readExercise, db } = training;
  const path = `1.0/athlete/savedworkoutsetexercise/${exercise.id}`;
  // Ana works in pounds and the coach in kilograms, so the same set is read in both units below.
  await as(ana).put(path, recordOf(exercise, { param_2_data_1: '137.5', param_1_made: 1 }));

  // The coach reads kilograms, adds a set in them and sends everything back.
  const asCoach = await readExercise(coach, ana);
  // 137.5 lb are 62.37 kg, shown as 62.4, and the planned 135 lb are shown as 61.2.
  expect(asCoach).toMatchObject({ isMetric: true, param_2_data_1: 62.4, param_2_data_2: 61.2 });
  await as(coach).put(
    `1.0/coach/savedworkoutsetexercise/${exercise.id}/${ana}`,
    recordOf(asCoach, { param_2_data_3: '62.5', param_3_made: 1 }),
  );

  // The coach's record also carried 62.4 for the first set, which would convert to 137.6 lb.
  // Because it is only what the coach was shown, the stored 137.5 must stay. The new 62.5 kg
  // become 137.8 lb.
  expect(await readExercise(ana)).toMatchObject({
    isMetric: false,
    param_2_data_1: 137.5,
    param_2_data_2: 135,
    param_2_data_3: 137.8,
    param_3_made: 1,
  });
  expect(await readExercise(coach, ana)).toMatchObject({ param_2_data_1: 62.4, param_2_data_3: 62.5 });
  // Looks past the rounding of the reply: the table itself must hold the number as Ana typed it.
  expect(db.get`SELECT param_2_data FROM logged_value WHERE "set" = 1`).toEqual({ param_2_data: 137.5 });
});

// Text fields send strings, also unfinished ones such as a number that ends in its point. Numbers
// must come back as numbers, while the word MAX stays a word.
test.each([
  ['5.', 5],
  ['.5', 0.5],
  ['MAX', 'MAX'],
])('a typed "%s" is stored as %j', async (typed, value) => {
  const { as, ana, exercise, readExercise } = await startedSession();
  const path = `1.0/athlete/savedworkoutsetexercise/${exercise.id}`;
  await as(ana).put(path, recordOf(exercise, { param_2_data_1: typed }));
  expect((await readExercise(ana)).param_2_data_1).toBe(value);
});

test('numbers out of all proportion are refused: they would spoil every sum that follows', async () => {
  const { as, ana, session, block, exercise } = await startedSession();
  // Session times are in seconds, so the milliseconds of `Date.now()` are about a thousand times
  // too late and must be refused as well. The strings check that text which would turn into a huge
  // or infinite number is caught like a number.
  for (const [path, body] of [
    [`1.0/athlete/savedworkout/${session.id}`, { startedAt: 1e300 }],
    [`1.0/athlete/savedworkout/${session.id}`, { endedAt: Date.now() }],
    [`1.0/athlete/savedworkoutset/${block.id}`, { test_data_1: 1e300 }],
    [`1.0/athlete/savedworkoutset/${block.id}`, { test_data_1: '9'.repeat(20) }],
    ...[1e300, '1e308', 'Infinity', '-Infinity lb', '9'.repeat(50)].map(
      (value) =>
        [
          `1.0/athlete/savedworkoutsetexercise/${exercise.id}`,
          { param_2_data_1: value, param_1_made: 1 },
        ] as const,
    ),
  ] as const) {
    // The body stands on both sides so that a failure shows which of the cases it was.
    expect([body, (await as(ana).put(path, body)).status]).toEqual([body, 400]);
  }
});

test('a phone that has not heard of a change of units is understood', async () => {
  const { as, ana, exercise, readExercise } = await startedSession();
  await as(ana).put(`v5/users/${ana}`, { use_metric: true });
  // The account is metric by now, but the phone still says `useMetric: false`, so its 220.5 are
  // pounds.
  await as(ana).put(
    `1.0/athlete/savedworkoutsetexercise/${exercise.id}`,
    recordOf(exercise, { param_2_data_1: '220.5', param_1_made: 1, useMetric: false }),
  );
  // 220.5 lb are 100.02 kg, shown as 100. Read as kilograms, the number would have come back as
  // 220.5.
  expect(await readExercise(ana)).toMatchObject({ isMetric: true, param_2_data_1: 100 });
});

// A percentage needs a working max: 70 % of 300 is 210, and without a max the load stays empty
// instead of becoming 0. MAX is passed on as it is, even where a max is known.
test.each([
  { kinds: [REPS, PERCENT], value: 70, max: 300, start: 210 },
  { kinds: [REPS, PERCENT], value: 70, max: undefined, start: null },
  { kinds: [REPS, PERCENT], value: 'MAX', max: 300, start: 'MAX' },
  { kinds: [REPS, LINEAR], value: 5, max: 300, start: null }, // a step, but nothing was lifted before
] as const)(
  'a set of $value ($kinds) with a max of $max starts from $start',
  async ({ kinds, value, max, start }) => {
    const training = testTraining();
    const { db, squat, ana } = training;
    training.squats.blocks[0].exercises = [{ exercise: squat, kinds: [...kinds], sets: [[5, value]] }];
    // Without a max no row is written at all, which is the case of an athlete who has never
    // entered one.
    if (max) db.run`INSERT INTO working_max VALUES (${ana}, ${squat}, ${max})`;
    const { exercise } = await startedSession(training);
    expect(exercise).toMatchObject({ param_1_data_1: 5, param_2_data_1: start, param_1_made: 0 });
  },
);

test('a linear progression goes up from session to session, not from set to set', async () => {
  const { as, db, ana, team, squats, squat, today } = testTraining();
  const step: [number, number] = [5, 5];
  squats.blocks[0].exercises = [{ exercise: squat, kinds: [REPS, LINEAR], sets: [step, step, step] }];
  // Two sessions share today's date, so the test also covers the order of sessions within a day.
  const days = [addDays(today, -1), today, today, addDays(today, 1)];
  for (const day of days) addSession(db, team, day, squats);
  const read = async () => {
    const path = `3.0/athlete/programworkout/range?startDate=${days[0]}&endDate=${days[3]}`;
    const { body } = await as(ana).get(path);
    return (body as ProgramWorkoutPayload[]).map(
      ({ summarizedSavedWorkout }) =>
        summarizedSavedWorkout.saved_workout.workoutSets[0].workoutSetExercises[0],
    );
  };
  const loads = async () =>
    (await read()).map((sets) => [sets.param_2_data_1, sets.param_2_data_2, sets.param_2_data_3]);
  // Reads the sessions again before each save, because the record must carry the loads that the
  // earlier saves have led to. `session` is the place in the list of days, from 0.
  const log = async (session: number, changes: object) => {
    const exercise = (await read())[session];
    await as(ana).put(`1.0/athlete/savedworkoutsetexercise/${exercise.id}`, recordOf(exercise, changes));
  };

  await log(0, { param_2_data_1: 175, param_1_made: 1, param_2_data_2: 'MAX', param_2_made: 1 });
  // The heaviest number lifted was 175, so every set of the later sessions stands at 180, not at
  // 180, 185 and 190. MAX gives no number to add to, and the third set, which was not done, stays
  // empty.
  expect(await loads()).toEqual([[175, 'MAX', null], ...Array(3).fill([180, 180, 180])]);
  await log(1, { param_1_made: 1 });
  // One set done at 180 is enough to raise the sessions after it to 185, including the other one
  // of the same day. The session that was logged keeps its own 180.
  expect(await loads()).toEqual([
    [175, 'MAX', null],
    [180, 180, 180],
    [185, 185, 185],
    [185, 185, 185],
  ]);
});

// The steps are planned in pounds: 5 lb are 2.27 kg, shown as 2.5, and 10 lb are 4.54 kg, shown as
// 4.5. Athletes add what they see, so the sum must use the shown step.
test('in kilograms a progression adds the step that is shown to exactly what was lifted', async () => {
  const { db, kai, team, squats, squat, today, log, readExercise } = testTraining();
  const steps: [number, number][] = [
    [5, 5],
    [5, 10],
  ];
  squats.blocks[0].exercises = [{ exercise: squat, kinds: [REPS, LINEAR], sets: steps }];
  // Only one set was lifted a week ago; both of today's sets build on it.
  log(addDays(today, -7), [[5, weightIn(52.3, true)]], { athlete: kai, kinds: [REPS, LINEAR] });
  addSession(db, team, today, squats);
  // 52.3 + 2.5 is 54.8 and 52.3 + 4.5 is 56.8. Adding the exact 2.27 kg would give 54.6, which
  // does not match the step in the text.
  expect(await readExercise(kai)).toMatchObject({
    abr_kg: '2 x 5 @ LWP +2.5, +4.5kg',
    param_2_data_1: 54.8,
    param_2_data_2: 56.8,
  });
});

test('open sets follow the prescription and the working max, done ones keep what was done', async () => {
  const training = testTraining();
  const { db, as, squat, ana } = training;
  training.squats.blocks[0].exercises = [
    {
      exercise: squat,
      kinds: [REPS, PERCENT],
      sets: [
        [5, 70],
        [5, 70],
        [5, 70],
      ],
    },
  ];
  db.run`INSERT INTO working_max VALUES (${ana}, ${squat}, 300)`;
  const { exercise, readExercise } = await startedSession(training);
  // Leaves the three sets in three states: the first done, the second with a typed load but open,
  // the third untouched.
  await as(ana).put(
    `1.0/athlete/savedworkoutsetexercise/${exercise.id}`,
    recordOf(exercise, { param_1_made: 1, param_2_data_2: 200 }),
  );
  // Both sources of an open set change after the save, the max for the load and the prescription
  // for the repetitions.
  db.run`UPDATE working_max SET value = 320`;
  db.run`UPDATE prescribed_value SET param1Data = 4`;
  // The done set keeps 5 repetitions at 210, which is 70 % of the old 300. The third moves to 4 at
  // 224, 70 % of 320. In the second only the typed load is held; its repetitions follow the plan.
  expect(await readExercise(ana)).toMatchObject({
    param_1_data_1: 5,
    param_2_data_1: 210,
    param_1_data_2: 4,
    param_2_data_2: 200, // typed, though not done yet
    param_1_data_3: 4,
    param_2_data_3: 224,
  });
});

test('a save that comes twice changes nothing more', async () => {
  const training = await startedSession();
  const { as, ana, session, block, exercise } = training;
  // One save for each level: exercise, block and session. The zeros for `rx` and `rpe` are real
  // answers and must not be taken for nothing.
  const saves: [string, object][] = [
    [
      `1.0/athlete/savedworkoutsetexercise/${exercise.id}`,
      recordOf(exercise, { param_1_made: 1, param_2_made: 2, instanceSetCount: 2, notes: 'Slow' }),
    ],
    [
      `1.0/athlete/savedworkoutset/${block.id}`,
      { completed: '1', notes: 'Done', rx: 0, test_data_1: '12.5' },
    ],
    [
      `1.0/athlete/savedworkout/${session.id}`,
      { completed: '1', rpe: 0, notes: 'Good', postToFeed: true, startedAt: 1000.5, endedAt: 4600 },
    ],
  ];
  for (const [path, body] of saves) {
    expect(await as(ana).put(path, body)).toEqual({ status: 200, body: {} });
    const once = stored(training);
    await as(ana).put(path, body);
    // A phone that got no reply sends its save again. The second one must not add rows, and the
    // shared notes must not enter the stream a second time.
    expect(stored(training)).toBe(once);
  }
  // From 1000.5 to 4600 are 3599.5 seconds, which come out as 60 minutes.
  expect(await training.read(ana)).toMatchObject({
    completed: 1,
    rpe: 0,
    notes: 'Good',
    completion_duration: 60,
    workoutSets: [
      { completed: 1, notes: 'Done', rx: 0, workoutSetExercises: [{ notes: 'Slow', param_2_made: 2 }] },
    ],
  });
  // The third set was taken off on the phone.
  expect(await training.readExercise(ana)).toMatchObject({
    param_1_data_3: '',
    param_2_data_3: '',
    param_3_made: 0,
  });
});

test('a session save clears what is sent as null and keeps what is not sent', async () => {
  const { as, ana, session, read } = await startedSession();
  const path = `1.0/athlete/savedworkout/${session.id}`;
  await as(ana).put(path, { completed: '1', rpe: 7, notes: 'Good', startedAt: 1000, endedAt: 2000 });
  // A null clears the start, while the end, which is not sent, stays at 2000.
  await as(ana).put(path, { startedAt: null });
  // With `isLocalToDevice` the save counts for nothing: neither the null for `rpe`, nor the empty
  // notes, nor the 0 for `completed` may replace what is stored.
  await as(ana).put(path, { isLocalToDevice: true, completed: '0', rpe: null, notes: '' });
  expect(await read(ana)).toMatchObject({
    completed: 1,
    rpe: 7,
    notes: 'Good',
    timestamp_started: null,
    timestamp_completed: 2000,
  });
});

// A new start replaces the stored one only if `knownStart` equals it, which shows that the device
// knew what it was changing, and only if it does not fall after the end. An end before the start
// is dropped. In the first case 2800 to 6400 are 3600 seconds, so 60 minutes; in the last, the
// start is refused but the end is taken.
test.each([
  // stored, saved, and what stands then: start, end and minutes
  [
    'a shorter length',
    { startedAt: 1000, endedAt: 6400 },
    { startedAt: 2800, knownStart: 1000 },
    [2800, 6400, 60],
  ],
  ['a clock that was reset', { startedAt: 1000 }, { startedAt: 3000, knownStart: 1000 }, [3000, null, null]],
  [
    'who does not know that it has begun',
    { startedAt: 1000 },
    { startedAt: 3000, knownStart: null },
    [1000, null, null],
  ],
  ['who does not say what it knew', { startedAt: 1000 }, { startedAt: 3000 }, [1000, null, null]],
  ['an end before the start', { startedAt: 5000 }, { endedAt: 4000 }, [5000, null, null]],
  [
    'a start after the end',
    { startedAt: 1000, endedAt: 4600 },
    { startedAt: 9000, knownStart: 1000 },
    [1000, 4600, 60],
  ],
  ['both by two clocks', { startedAt: 1000 }, { startedAt: 9000, endedAt: 4600 }, [1000, 4600, 60]],
])('the times of a session after a save with %s', async (_case, stored, times, expected) => {
  const { as, ana, session, read } = await startedSession();
  const path = `1.0/athlete/savedworkout/${session.id}`;
  await as(ana).put(path, stored);
  // `rpe` goes along in every case because a refused time must not take the rest of the save down
  // with it.
  await as(ana).put(path, { ...times, rpe: 7, unsavedFields: [...Object.keys(times), 'rpe'] });
  const { timestamp_started, timestamp_completed, completion_duration, rpe } = await read(ana);
  expect([timestamp_started, timestamp_completed, completion_duration, rpe]).toEqual([...expected, 7]);
});

test('shared notes stand once in the session’s stream and follow their session', async () => {
  const { as, ana, kai, coach, session, today } = await startedSession();
  const path = `1.0/athlete/savedworkout/${session.id}`;
  // Reads as Kai, another athlete of the team, since the point is what others get to see. That is
  // also why `isAuthor` is false below.
  const comments = async () => {
    const { body } = await as(kai).get(
      `3.0/athlete/programworkout/range?startDate=${today}&endDate=${today}`,
    );
    return (body as ProgramWorkoutPayload[])[0].comments;
  };
  await as(ana).put(path, { notes: 'First', postToFeed: true });
  await as(ana).put(path, { notes: 'Second' });
  // The second save does not mention `postToFeed`, yet the entry in the stream changes with the
  // notes: sharing lasts until it is taken back.
  expect(await comments()).toMatchObject({
    lastActivityPreview: { content: 'Second', authorName: 'ana', isAuthor: false, replies: [] },
  });
  await as(ana).put(path, { postToFeed: false });
  expect((await comments())?.lastActivityPreview).toBeUndefined();

  // A coach's device can't publish the athlete's notes, nor does what it sends count as a later choice than the athlete's.
  const share = (secondsAgo: number) => ({
    postToFeed: true,
    unsavedFields: ['postToFeed'],
    enteredAt: { postToFeed: now() - secondsAgo },
  });
  // Tries the athlete's path as well as the coach's, each with and without a time of entry. The
  // saves are accepted with 200, since the rest of a record would still count, but the notes stay
  // unshared.
  for (const way of [path, `1.0/coach/savedworkout/${session.id}/${ana}`]) {
    for (const body of [share(0), { postToFeed: true }]) {
      expect((await as(coach).put(way, body)).status).toBe(200);
    }
  }
  expect((await comments())?.lastActivityPreview).toBeUndefined();
  // Ana's choice is dated a minute back, before the coach's. Had one of the coach's saves been
  // recorded as a choice, hers would now be the older one and lose.
  await as(ana).put(path, share(60));
  expect(await comments()).toMatchObject({ lastActivityPreview: { content: 'Second' } });
});

// 100 kg are 220.462 lb. Ana's own unit is the pound, so a score whose unit was switched on the
// way is already in pounds and stays 100. A score of 0, or none at all, is stored as no score.
test.each([
  // A score that was begun and kept in one unit is in that unit. After a switch the app has converted it to the caller's.
  { isMetric: true, startedMetric: true, score: '100', pounds: 220.462 },
  { isMetric: false, startedMetric: false, score: '100', pounds: 100 },
  { isMetric: true, startedMetric: false, score: '100', pounds: 100 },
  { isMetric: undefined, startedMetric: undefined, score: '.5', pounds: 0.5 },
  { isMetric: undefined, startedMetric: undefined, score: 0, pounds: null },
  { isMetric: undefined, startedMetric: undefined, score: undefined, pounds: null },
])('a weight score of $score, metric $isMetric after $startedMetric, is $pounds lb', async (sent) => {
  const training = testTraining();
  training.squats.blocks[0].leaderboardType = SCORE.weight;
  const { as, ana, block, db } = await startedSession(training);
  // A score that is already there makes the null cases meaningful: they must clear the 50, not
  // just leave an empty field empty.
  db.run`UPDATE saved_workout_set SET test_data_1 = 50`;
  const { score: test_data_1, pounds, ...units } = sent;
  // A value that is undefined drops out of the JSON body, so the last case sends no score field at
  // all.
  await as(ana).put(`1.0/athlete/savedworkoutset/${block.id}`, { completed: '0', test_data_1, ...units });
  const score = db.get<{ test_data_1: number | null }>`SELECT test_data_1 FROM saved_workout_set`;
  // A missing score may also show as an absent row, hence the `?? null`. The conversion is
  // compared to two decimals.
  expect(score?.test_data_1 ?? null).toEqual(pounds === null ? null : expect.closeTo(pounds, 2));
});

test('only the athlete and the coaches reach a session, whatever the path says', async () => {
  const training = await startedSession();
  const { as, ana, kai, coach, stranger, otherCoach, session, block, exercise, today } = training;
  const calls: [string, object][] = [
    [`1.0/athlete/savedworkout/${session.id}`, { rpe: 5 }],
    [`1.0/athlete/savedworkoutset/${block.id}`, { notes: 'x' }],
    [`1.0/athlete/savedworkoutsetexercise/${exercise.id}`, { notes: 'x' }],
    [`1.0/coach/savedworkout/${session.id}/${ana}`, { rpe: 5 }],
    [`v5/savedWorkouts/${session.id}/reschedule`, { dateRescheduled: today }],
  ];
  const before = stored(training);
  // Kai trains in the same team and the other two are outsiders to this session, but all of them
  // get 404, which does not give away that the session exists.
  for (const [path, body] of calls) {
    for (const person of [kai, stranger, otherCoach]) {
      expect((await as(person).put(path, body)).status).toBe(404);
    }
  }
  // The athlete in the path is not the owner of the session.
  expect((await as(coach).put(`1.0/coach/savedworkout/${session.id}/${kai}`, { rpe: 5 })).status).toBe(404);
  // A refusal must come before any write, so the tables have to be as they were. This has to be
  // compared before the coach's calls below, which do change them.
  expect(stored(training)).toBe(before);
  // The coach gets through on the athlete's paths too: access hangs on the person, not on the
  // path.
  for (const [path, body] of calls) expect((await as(coach).put(path, body)).status).toBe(200);
  const finish = `v5/savedWorkouts/${session.id}/finish`;

  for (const person of [kai, stranger, otherCoach]) {
    expect((await as(person).post(finish)).status).toBe(404);
    expect((await as(person).get(`3.0/athlete/savedWorkout/${session.id}`)).status).toBe(404);
    expect((await as(person).get(`3.0/coach/athlete/programworkout/range/${ana}`)).status).toBe(404);
    // This route takes a list of ids and leaves out those the caller may not see, so it answers
    // with an empty object and not with 404.
    expect((await as(person).get(`3.0/athlete/savedworkout/surveys?swIds=[${session.id}]`)).body).toEqual({});
  }
  // Shows that the refused calls to finish had no effect, before Ana's own call succeeds.
  expect((await training.read(ana)).completed).toBe(0);
  await as(ana).post(finish);
  expect((await training.read(ana)).completed).toBe(1);
});

test('an exercise of the own calendar takes over what was logged as its prescription', async () => {
  const { as, db, ana, coach, stranger, ownCalendar, squats, squat, bench, today, readExercise } =
    testTraining();
  squats.blocks[0].exercises = [{ exercise: squat, kinds: [REPS, PERCENT], sets: [[5, 70]] }];
  db.run`INSERT INTO working_max VALUES (${ana}, ${squat}, 200), (${ana}, ${bench}, 100)`;
  addSession(db, ownCalendar(ana), today, squats);
  const exercise = await readExercise(ana);
  // The first set is done with 150 typed, the second has only its percentage. Both the log and the
  // plan travel in this one record.
  const record = {
    id: exercise.id,
    exerciseId: squat,
    setCount: 2,
    instanceSetCount: 2,
    isMetric: false,
    completed: false,
    notes: null,
    param_1_type: REPS,
    param_2_type: PERCENT,
    param_1_data_1: '3',
    param_2_data_1: '150',
    param_1_made: 1,
    param_2_rx_1: 75,
    param_2_rx_2: 80,
  };
  const reply = await as(ana).put('v5/personalCalendar/programAndLog', record);
  // The second load is worked out as 80 % of 200, which is 160. Only this one is listed in
  // `followsMax`, because the first was typed and done.
  expect(reply.body).toMatchObject({
    exerciseId: squat,
    exerciseTitle: 'Back Squat',
    setCount: 2,
    param_1_data_1: '3',
    param_2_data_1: '150',
    param_1_made: 1,
    param_2_rx_1: 75,
    param_2_data_2: 160,
    followsMax: ['param_2_data_2'],
  });
  expect(reply.body).not.toHaveProperty('saved');
  // The 3 repetitions that were logged become the prescription. For the load the plan takes the
  // percentage, 75, and not the 150 lb that were lifted.
  expect(db.all`SELECT param1Data, param2Data FROM prescribed_value ORDER BY "set"`).toEqual([
    { param1Data: 3, param2Data: 75 },
    { param1Data: null, param2Data: 80 },
  ]);

  // Gives the block the name of its exercise, as if nobody had chosen a title, so that the swap
  // can be seen to rename it.
  db.run`UPDATE workout_set SET title = 'Back Squat'`;
  const swapped = await as(ana).put('v5/personalCalendar/programAndLog', { ...record, exerciseId: bench });
  // Nobody has named the block but its exercise.
  expect(db.all`SELECT title FROM workout_set`).toEqual([{ title: 'Bench Press' }]);
  // After the swap the loads are worked out anew from the bench max of 100: 75 and 80. The record
  // still says 150 and done, but that belonged to the squat, so the load is replaced and the mark
  // is taken off.
  expect(swapped.body).toMatchObject({
    title: 'Bench Press',
    param_1_data_1: '3',
    param_2_data_1: 75,
    param_1_made: 0,
    param_2_data_2: 80,
  });
  // Even Ana's coach cannot write to her own calendar through this route.
  expect((await as(coach).put('v5/personalCalendar/programAndLog', record)).status).toBe(404);
  // An exercise that belongs to a stranger must not be reachable by its id, or the reply would
  // show its title.
  const foreign = db.insert('exercise', { userId: stranger, title: 'Secret', param1Type: REPS });
  const stolen = await as(ana).put('v5/personalCalendar/programAndLog', { ...record, exerciseId: foreign });
  expect(stolen.status).toBe(404);
});

test('a set that is added on the own calendar follows its percentage and the working max', async () => {
  const { as, db, ana, ownCalendar, squats, squat, today, readExercise } = testTraining();
  squats.blocks[0].exercises = [{ exercise: squat, kinds: [REPS, PERCENT], sets: [[5, 75]] }];
  db.run`INSERT INTO working_max VALUES (${ana}, ${squat}, 200)`;
  addSession(db, ownCalendar(ana), today, squats);
  const phone = as(ana);
  const counts = { setCount: 2, instanceSetCount: 2 };
  // The added set is a copy of the first, with the load that was shown: 75 % of 200 is 150.
  const copy = { param_1_data_2: 5, param_1_rx_2: 5, param_2_data_2: 150, param_2_rx_2: 75, param_2_made: 0 };
  const record = { ...recordOf(await readExercise(ana), { ...counts, ...copy }), exerciseId: squat };
  // The copied load is named as unsaved too. It must still count as following the percentage,
  // since it equals what the percentage gives.
  const unsavedFields = ['instanceSetCount', ...Object.keys(copy)];
  await phone.put('v5/personalCalendar/programAndLog', { ...record, unsavedFields });

  await as(ana).put(`2.0/athlete/workingMax/${squat}`, { value: 240 });
  // Both sets are at 75 % of 240, so the 150 that was sent for the second was not kept as a typed
  // load.
  expect(await readExercise(ana)).toMatchObject({ param_2_data_1: 180, param_2_data_2: 180 });
  const replanned = { ...recordOf(await readExercise(ana), counts), exerciseId: squat, param_2_rx_1: 75 };
  // The record still carries the 180 from the last read, but the percentage is now 100. The load
  // must come from the new percentage, 240.
  await phone.put('v5/personalCalendar/programAndLog', { ...replanned, param_2_rx_2: 100 });
  expect(await readExercise(ana)).toMatchObject({ param_2_data_1: 180, param_2_data_2: 240 });

  // What was typed stays until another percentage is chosen.
  const typed = { ...replanned, param_2_rx_2: 100, param_2_data_2: '200' };
  await phone.put('v5/personalCalendar/programAndLog', typed);
  expect(await readExercise(ana)).toMatchObject({ param_2_data_1: 180, param_2_data_2: 200 });
  // The typed 200 is sent again along with 90 %. The change of percentage wins, and 90 % of 240 is
  // 216.
  await phone.put('v5/personalCalendar/programAndLog', { ...typed, param_2_rx_2: 90 });
  expect(await readExercise(ana)).toMatchObject({ param_2_data_1: 180, param_2_data_2: 216 });
});

test('loads on the own calendar stay when their column becomes one of percentages or steps', async () => {
  const { as, db, ana, ownCalendar, squats, squat, today, readExercise } = testTraining();
  addSession(db, ownCalendar(ana), today, squats);
  // Each round starts from what the last one left, so the loads pass through percentages and steps
  // and back to plain weights. A 135 taken for a percentage or a step would show up as another
  // number.
  for (const kind of [PERCENT, LINEAR, WEIGHT]) {
    const record = { ...recordOf(await readExercise(ana)), exerciseId: squat, param_2_type: kind };
    await as(ana).put('v5/personalCalendar/programAndLog', record);
    expect(await readExercise(ana)).toMatchObject({
      param_2_type: kind,
      param_2_data_1: 135,
      param_2_data_3: 135,
      param_1_made: 0,
    });
  }
});

test.each([
  [
    'another exercise',
    ({ db, bench }: Training) => db.run`UPDATE workout_set_exercise SET exercise_id = ${bench}`,
  ],
  ['nothing in its place', ({ db }: Training) => db.run`DELETE FROM workout_set_exercise`],
  ['nothing in the place of its block', ({ db }: Training) => db.run`DELETE FROM workout_set`],
])(
  'what an athlete logs without a connection stays, though the coach has planned %s',
  async (_case, plan) => {
    const training = await startedSession();
    const { as, ana, exercise, squat, read } = training;
    plan(training);
    // The session is read once with the changed plan before the late log arrives, so the log has
    // to hold even after the new plan has been shown.
    await read(ana);
    const log = {
      exerciseId: squat,
      unsavedFields: ['param_2_data_3', 'param_3_made'],
      param_2_data_3: '140',
      param_3_made: 1,
    };
    // `exercise` was read before the plan changed, as on a phone that was offline, and still
    // carries the old id and exercise.
    await as(ana).put(`1.0/athlete/savedworkoutsetexercise/${exercise.id}`, recordOf(exercise, log));
    const { workoutSets, addedWorkoutSets = [] } = await read(ana);
    // The logged exercise may stand in its block or among the added blocks, depending on what the
    // plan has left, so both lists are joined. The match also demands that there is exactly one:
    // the exercise planned in its place must not appear beside it.
    const exercises = [...workoutSets, ...addedWorkoutSets].flatMap((block) => block.workoutSetExercises);
    expect(exercises).toMatchObject([
      { id: exercise.id, exercise_title: 'Back Squat', param_2_data_3: 140, param_3_made: 1 },
    ]);
  },
);

test('a set that is ticked off holds what stood there, though the plan has changed since', async () => {
  const { as, db, ana, exercise, readExercise } = await startedSession();
  db.run`UPDATE prescribed_value SET param1Data = 8, param2Data = 145`;
  // The phone names only the mark as unsaved. The 5 repetitions at 135 in its record are what Ana
  // saw when she ticked the set off.
  await as(ana).put(
    `1.0/athlete/savedworkoutsetexercise/${exercise.id}`,
    recordOf(exercise, { param_1_made: 1, unsavedFields: ['param_1_made'] }),
  );
  // The first set holds what she saw. The second came with the same old numbers, but it is open
  // and was not changed by her, so it takes the new 8 at 145.
  expect(await readExercise(ana)).toMatchObject({
    param_1_data_1: 5,
    param_2_data_1: 135,
    param_1_data_2: 8,
    param_2_data_2: 145,
  });
});

test.each([
  ['in the plan', async ({ db }: Started) => db.run`UPDATE workout_set_exercise SET setCount = 4`],
  [
    'while logging for the athlete',
    ({ as, ana, coach, exercise }: Started) =>
      as(coach).put(
        `1.0/coach/savedworkoutsetexercise/${exercise.id}/${ana}`,
        recordOf(exercise, {
          param_1_data_4: 5,
          instanceSetCount: 4,
          unsavedFields: ['param_1_data_4', 'instanceSetCount'],
        }),
      ),
  ],
])('a set that the coach adds to a completed exercise is not done: %s', async (_case, addSet) => {
  const training = await startedSession();
  const { as, ana, exercise, readExercise } = training;
  // Serves as the save and as the expectation. The third mark is 2 and not 1, so a mark that is
  // merely reset to done would be noticed.
  const done = { completed: true, param_1_made: 1, param_2_made: 1, param_3_made: 2 };
  await as(ana).put(`1.0/athlete/savedworkoutsetexercise/${exercise.id}`, recordOf(exercise, done));
  expect(await readExercise(ana)).toMatchObject(done);
  await addSet(training);
  // An exercise is completed only while all its sets are marked, so the fourth set opens it again
  // without touching the other marks.
  expect(await readExercise(ana)).toMatchObject({ completed: false, param_3_made: 2, param_4_made: 0 });
});

test('a look at the weights in the other unit changes none of them', async () => {
  const { as, ana, exercise, readExercise } = await startedSession();
  // 135 lb are shown as 61.2 kg, and turning that back gives 134.9 lb. The first two numbers are
  // such a rounding and not something typed.
  const seenInKilograms = recordOf(exercise, {
    isMetric: true,
    param_2_data_1: 134.9, // 61.2 kg
    param_2_data_2: 134.9,
    param_2_data_3: '132.3', // 60 kg, typed
    param_1_made: 1,
  });
  await as(ana).put(`1.0/athlete/savedworkoutsetexercise/${exercise.id}`, seenInKilograms);
  // 134.9 and 135 are the same 61.2 kg, so the stored 135 stays, also in the set that is ticked
  // off. 132.3 is another weight and is taken.
  expect(await readExercise(ana)).toMatchObject({
    param_2_data_1: 135,
    param_2_data_2: 135,
    param_2_data_3: 132.3,
  });
});

test('a weight stays as it was typed, though its unit was switched before it was sent', async () => {
  const { as, ana, exercise, readExercise } = await startedSession();
  // `inOtherUnit` holds what stood in the field before the switch. 865 lb are 392.4 kg, so the
  // first field only shows the conversion. 200 lb would be 90.7 kg and not 100, so the second was
  // typed afterwards.
  const sent = recordOf(exercise, {
    isMetric: true,
    useMetric: true,
    inOtherUnit: { param_2_data_1: '865', param_2_data_2: 200 },
    param_2_data_1: 392.4,
    param_2_data_2: '100', // typed after the switch
    unsavedFields: ['param_2_data_1', 'param_2_data_2'],
  });
  await as(ana).put(`1.0/athlete/savedworkoutsetexercise/${exercise.id}`, sent);
  // Converting 392.4 kg back would give 865.1, hence the text from before the switch is used. The
  // 100 kg become 220.5 lb.
  expect(await readExercise(ana)).toMatchObject({ param_2_data_1: 865, param_2_data_2: 220.5 });
});

test('a note from a phone that has an older plan of the own calendar leaves the new one alone', async () => {
  const { as, db, ana, ownCalendar, squats, squat, today, readExercise } = testTraining();
  squats.blocks[0].exercises = [{ exercise: squat, kinds: [REPS, PERCENT], sets: [[5, 70]] }];
  addSession(db, ownCalendar(ana), today, squats);
  const { id } = await readExercise(ana);
  const older = {
    id,
    exerciseId: squat,
    setCount: 1,
    instanceSetCount: 1,
    param_1_type: REPS,
    param_2_type: PERCENT,
    param_1_data_1: 5,
    param_2_rx_1: 70,
  };
  // Changes the percentage of the first set and adds a second one, so a stale record could do harm
  // in both ways: by resetting 75 to 70 and by dropping a set.
  const newer = {
    ...older,
    setCount: 2,
    instanceSetCount: 2,
    param_1_data_2: 3,
    param_2_rx_1: 75,
    param_2_rx_2: 80,
  };
  await as(ana).put('v5/personalCalendar/programAndLog', newer);
  // The whole old plan comes along with the note, but only `notes` is named as unsaved, so the
  // rest must not be taken as a wish to go back to it.
  await as(ana).put('v5/personalCalendar/programAndLog', {
    ...older,
    unsavedFields: ['notes'],
    notes: 'Slow',
  });
  // `setCount` belongs to the exercise and is repeated for each of its prescribed sets, so both
  // rows show 2.
  expect(db.all`SELECT setCount, param1Data, param2Data FROM prescribed_value
    JOIN workout_set_exercise ON workout_set_exercise.id = workout_set_exercise_id ORDER BY "set"`).toEqual([
    { setCount: 2, param1Data: 5, param2Data: 75 },
    { setCount: 2, param1Data: 3, param2Data: 80 },
  ]);
});
