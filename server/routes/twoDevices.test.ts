import type { StreamComment } from '@/messaging/api';
import type { ProgramWorkoutPayload, SavedExercisePayload } from '@/training/api';
import { addDays, clock, now } from '../rules/dates.ts';
import { CALORIES, PERCENT, REPS, SCORE } from '../rules/kinds.ts';
import { recordOf, startedSession, testTraining } from '../testTraining.ts';

type Started = Awaited<ReturnType<typeof startedSession>>;

/** A save of these changes alone, entered so many seconds ago. */
const entered = (record: object, changes: object, secondsAgo: number) => ({
  ...record,
  ...changes,
  unsavedFields: Object.keys(changes),
  enteredAt: Object.fromEntries(Object.keys(changes).map((field) => [field, now() - secondsAgo])),
});

test('what was entered last stays, though a tablet without a signal sends its values later', async () => {
  const { as, ana, session, block, exercise, read } = await startedSession();
  const [phone, tablet] = [as(ana), as(ana)];
  const saves: [path: string, record: object, later: object, earlier: object][] = [
    [
      `1.0/athlete/savedworkoutsetexercise/${exercise.id}`,
      recordOf(exercise),
      { param_2_data_1: 260, param_1_made: 1, notes: 'Knee hurts, no squats' },
      { param_2_data_1: 245, param_1_made: 2, notes: 'Go easy' },
    ],
    [`1.0/athlete/savedworkoutset/${block.id}`, {}, { notes: 'Slower' }, { notes: 'Faster' }],
    [
      `1.0/athlete/savedworkout/${session.id}`,
      {},
      { rpe: 8, notes: 'Hard', startedAt: 5000, endedAt: 8600 },
      { rpe: 3, notes: 'Light', startedAt: 5000, endedAt: 5060 },
    ],
  ];
  for (const [path, record, later, earlier] of saves) {
    expect((await phone.put(path, entered(record, later, 10))).body).toEqual({});
    const { body } = await tablet.put(path, entered(record, earlier, 60));
    const lost = Object.entries(later).filter(([field]) => field !== 'startedAt');
    expect(body).toEqual({ stands: Object.fromEntries(lost) });
  }
  expect(await read(ana)).toMatchObject({
    rpe: 8,
    notes: 'Hard',
    completion_duration: 60,
    workoutSets: [
      {
        notes: 'Slower',
        workoutSetExercises: [{ notes: 'Knee hurts, no squats', param_2_data_1: 260, param_1_made: 1 }],
      },
    ],
  });
});

test('answers, days and titles, too; and one device is believed, whatever its clock says', async () => {
  const { as, db, ana, session, today, ownCalendar } = await startedSession();
  const [phone, tablet] = [as(ana), as(ana)];
  const answer = (survey_question_answer_id: number, secondsAgo: number) => ({
    saved_workout_id: session.id,
    survey_question_answer_id,
    enteredAt: now() - secondsAgo,
  });
  const { body } = await phone.get(`3.0/athlete/savedworkout/surveys?swIds=[${session.id}]`);
  const [question] = (body as Record<number, { survey: { survey_questions: Question[] } }>)[session.id].survey
    .survey_questions;
  const [first, second] = question.survey_question_answers;
  const path = `3.0/athlete/survey/question/${question.id}`;
  await phone.post(path, answer(first.id, 10));
  expect((await tablet.post(path, answer(second.id, 60))).body).toEqual({
    stands: { survey_question_answer_id: first.id },
  });

  const [tomorrow, nextWeek] = [addDays(today, 1), addDays(today, 7)];
  const move = (day: string, secondsAgo: number) => ({ dateRescheduled: day, enteredAt: now() - secondsAgo });
  const moving = `v5/savedWorkouts/${session.id}/reschedule`;
  await phone.put(moving, move(tomorrow, 10));
  expect((await tablet.put(moving, move(nextWeek, 60))).body).toEqual({ stands: { dateString: tomorrow } });
  // Its clock was set back in between.
  expect((await phone.put(moving, move(nextWeek, 3600))).body).toEqual({});

  db.run`UPDATE program_workout SET team_id = ${ownCalendar(ana)}`;
  const naming = `v5/workouts/${db.get<{ id: number }>`SELECT id FROM workout`?.id}`;
  const name = (title: string, secondsAgo: number) => ({ title, enteredAt: now() - secondsAgo });
  await phone.put(naming, name('Garage', 10));
  expect((await tablet.put(naming, name('Yard', 60))).body).toEqual({ stands: { title: 'Garage' } });
  expect((await tablet.put(naming, { title: 'Hall' })).body).toEqual({});
});

test('a value that came while the server’s clock was ahead gives way to the next one', async () => {
  const { as, ana, coach, session, read } = await startedSession();
  const path = `1.0/athlete/savedworkout/${session.id}`;
  const { read: rightTime } = clock;
  clock.read = () => rightTime() + 3_600_000;
  await as(ana).put(path, entered({}, { notes: 'Hard' }, 0));
  clock.read = rightTime;
  expect((await as(coach).put(path, entered({}, { notes: 'Well done' }, 0))).body).toEqual({});
  expect((await read(ana)).notes).toBe('Well done');
});

type Question = { id: number; survey_question_answers: { id: number }[] };

test.each([
  ['a tick', { param_1_made: 1 }],
  ['a value in an open set', { param_2_data_1: 100 }],
  ['a row that is taken off', { instanceSetCount: 0, param_1_data_1: '', param_2_data_1: '' }],
])('%s of somebody who has yet to hear of it leaves what was logged alone', async (_case, changes) => {
  const { as, ana, coach, exercise, readExercise } = await startedSession();
  const path = `1.0/athlete/savedworkoutsetexercise/${exercise.id}`;
  const logged = { param_1_data_1: 3, param_2_data_1: 175, param_1_made: 1 };
  await as(ana).put(path, entered(recordOf(exercise), logged, 60));
  await as(coach).put(path, entered({ ...recordOf(exercise), useMetric: false }, changes, 10));
  expect(await readExercise(ana)).toMatchObject(logged);
});

test('whoever corrects a done set leaves it done, though somebody has unticked it before', async () => {
  const { as, ana, coach, exercise, readExercise } = await startedSession();
  const path = `1.0/athlete/savedworkoutsetexercise/${exercise.id}`;
  const phone = as(ana);
  const done = { ...recordOf(exercise), param_1_made: 1 };
  await phone.put(path, entered(done, { param_1_made: 1 }, 90));
  await as(coach).put(path, entered({ ...done, useMetric: false }, { param_1_made: 0 }, 60));
  await phone.put(path, entered(done, { param_1_data_1: 4 }, 10));
  expect(await readExercise(ana)).toMatchObject({ param_1_data_1: 4, param_1_made: 1 });
});

test('on the own calendar the plan goes back with a swap that the phone has not heard of', async () => {
  const training = await startedSession();
  const { as, db, ana, bench, exercise, squat, ownCalendar, readExercise } = training;
  db.run`UPDATE program_workout SET team_id = ${ownCalendar(ana)}`;
  const phone = as(ana);
  await phone.put(`v5/savedWorkoutSetExercises/${exercise.id}?exerciseId=${bench}`);
  // Its answer was lost, and two rows are taken off since.
  const rows = { setCount: 1, instanceSetCount: 1, unsavedFields: ['instanceSetCount', 'param_1_data_1'] };
  await phone.put('v5/personalCalendar/programAndLog', { ...recordOf(exercise), exerciseId: squat, ...rows });
  expect(await readExercise(ana)).toMatchObject({ exercise_title: 'Back Squat', param_count: 1 });
});

describe('a change of the plan of the own calendar', () => {
  const PATH = 'v5/personalCalendar/programAndLog';
  async function ownSession() {
    const training = await startedSession();
    const { db, ana, exercise, squat, ownCalendar } = training;
    db.run`UPDATE program_workout SET team_id = ${ownCalendar(ana)}`;
    return { ...training, known: { ...recordOf(exercise), exerciseId: squat } };
  }
  const planned = (record: object, changes: object) => ({
    ...record,
    ...changes,
    plannedFields: Object.keys(changes),
  });

  test('leaves what another device has logged and planned since', async () => {
    const { as, ana, known, readExercise } = await ownSession();
    const logged = { param_1_data_4: 8, param_2_data_4: 185, param_4_made: 1, notes: 'Easy' };
    const tablet = as(ana);
    await tablet.put(PATH, planned(known, { param_2_type: PERCENT }));
    await tablet.put(PATH, entered({ ...known, param_2_type: PERCENT }, logged, 10));
    await as(ana).put(PATH, planned(known, { param_1_type: CALORIES }));
    const kinds = { param_1_type: CALORIES, param_2_type: PERCENT };
    expect(await readExercise(ana)).toMatchObject({ ...logged, ...kinds });
    // Nor does an older value get through that comes after that.
    const older = entered({ ...known, ...kinds }, { param_2_data_4: 150, param_4_made: 1 }, 60);
    await as(ana).put(PATH, older);
    expect(await readExercise(ana)).toMatchObject({ param_2_data_4: 185 });
  });

  test('brings the load of a percentage, also when it is asked for again', async () => {
    const { as, db, ana, squat, known, readExercise } = await ownSession();
    db.run`INSERT INTO working_max VALUES (${ana}, ${squat}, 200)`;
    const phone = as(ana);
    await phone.put(PATH, planned(known, { param_2_type: PERCENT }));
    const record = { ...known, param_2_type: PERCENT };
    for (const _lost of [1, 2]) await phone.put(PATH, planned(record, { param_2_rx_1: 80 }));
    expect(await readExercise(ana)).toMatchObject({ param_2_data_1: 160, param_2_data_2: 135 });
  });

  test('of which its own device has not heard does not part its sets', async () => {
    const { as, ana, known, read } = await ownSession();
    const phone = as(ana);
    await phone.put(PATH, entered(known, { param_1_made: 1 }, 20));
    const done = { ...known, param_1_made: 1 };
    await phone.put(PATH, planned(done, { param_1_type: CALORIES }));
    await phone.put(PATH, entered(done, { param_2_made: 1 }, 10));
    const { workoutSets, addedWorkoutSets } = await read(ana);
    const sets = { param_1_type: REPS, param_1_made: 1, param_2_made: 1, param_3_made: 0 };
    expect([workoutSets, addedWorkoutSets]).toMatchObject([[{ workoutSetExercises: [sets] }], []]);
  });

  test('of an exercise that has been swapped since leaves the new one, and its sets, alone', async () => {
    const { as, ana, bench, exercise, known, readExercise } = await ownSession();
    const browser = as(ana);
    await browser.put(`v5/savedWorkoutSetExercises/${exercise.id}?exerciseId=${bench}`);
    await browser.put(PATH, entered({ ...known, exerciseId: bench }, { param_1_made: 1 }, 10));
    const { status, body } = await browser.put(PATH, planned(known, { param_1_type: CALORIES }));
    expect([status, body]).toMatchObject([200, { exerciseTitle: 'Bench Press', param_1_made: 1 }]);
    expect(await readExercise(ana)).toMatchObject({ exercise_title: 'Bench Press', param_1_made: 1 });
  });

  test.each([
    ['in case a call without an answer has lost them', () => ({})],
    ['for want of an answer', ({ enteredAt }: ReturnType<typeof entered>) => enteredAt],
  ])('does not part sets that are sent once more, %s', async (_case, momentsOf) => {
    const { as, ana, known, read } = await ownSession();
    const [phone, tablet] = [as(ana), as(ana)];
    const save = entered(known, { param_1_made: 1 }, 20);
    await phone.put(PATH, save);
    const done = { ...known, param_1_made: 1 };
    await tablet.put(PATH, planned(done, { param_1_type: CALORIES }));
    await tablet.put(PATH, entered({ ...done, param_1_type: CALORIES }, { param_2_made: 1 }, 10));
    await phone.put(PATH, { ...save, enteredAt: momentsOf(save) });
    const { workoutSets, addedWorkoutSets } = await read(ana);
    const sets = { param_1_type: CALORIES, param_1_made: 1, param_2_made: 1 };
    expect([workoutSets, addedWorkoutSets]).toMatchObject([[{ workoutSetExercises: [sets] }], []]);
  });

  test('and a swap leave each set in one place, though its device has heard of neither', async () => {
    const { as, db, ana, bench, exercise, known, read } = await ownSession();
    db.run`UPDATE exercise SET param1Type = ${CALORIES} WHERE id = ${bench}`;
    const phone = as(ana);
    await phone.put(PATH, entered(known, { param_1_made: 1 }, 20));
    const done = { ...known, param_1_made: 1 };
    await as(ana).put(PATH, planned(done, { param_1_type: CALORIES }));
    await as(ana).put(`v5/savedWorkoutSetExercises/${exercise.id}?exerciseId=${bench}`);
    await phone.put(PATH, entered(done, { param_2_made: 1 }, 10));
    const { workoutSets, addedWorkoutSets = [] } = await read(ana);
    const sets = [...workoutSets, ...addedWorkoutSets]
      .flatMap((block) => block.workoutSetExercises)
      .map(({ param_1_made, param_2_made = 0 }) => [param_1_made, param_2_made]);
    expect(sets.sort()).toEqual([
      [0, 1],
      [1, 0],
    ]);
  });
});

describe('with another exercise in its place', () => {
  const DEADLIFT = { param_2_data_1: 225, param_1_made: 1 };
  const ROW = { param_2_data_2: 95, param_2_made: 1 };
  const swap = ({ as, coach, exercise, bench }: Started) =>
    as(coach).put(`v5/savedWorkoutSetExercises/${exercise.id}?exerciseId=${bench}`);
  const logOld = ({ as, ana, exercise, squat }: Started) =>
    as(ana).put(
      `1.0/athlete/savedworkoutsetexercise/${exercise.id}`,
      entered({ ...recordOf(exercise), exerciseId: squat }, DEADLIFT, 10),
    );
  const logNew = ({ as, ana, coach, exercise, bench }: Started) =>
    as(coach).put(
      `1.0/coach/savedworkoutsetexercise/${exercise.id}/${ana}`,
      entered({ ...recordOf(exercise), exerciseId: bench, useMetric: false }, ROW, 10),
    );

  test('a set counts, though that one was logged and unticked since', async () => {
    const training = await startedSession();
    const { as, ana, coach, bench, squat, exercise, readExercise } = training;
    await swap(training);
    await logNew(training);
    const known = { ...recordOf(exercise), exerciseId: bench, useMetric: false };
    const path = `savedworkoutsetexercise/${exercise.id}`;
    await as(coach).put(`1.0/coach/${path}/${ana}`, entered(known, { param_2_made: 0 }, 5));
    const set = { param_2_data_2: 225, param_2_made: 1 };
    await as(ana).put(`1.0/athlete/${path}`, entered({ ...known, exerciseId: squat }, set, 20));
    expect(await readExercise(ana)).toMatchObject({ exercise_title: 'Back Squat', ...set });
  });

  /** Deletes the old exercise with its sets: after the swap these have a block of their own. */
  const removeOld = async ({ as, ana, read }: Started) => {
    const [added] = (await read(ana)).addedWorkoutSets ?? [];
    const [{ id }] = added.workoutSetExercises;
    return as(ana).delete(`v5/savedWorkoutSetExercises/${id}/removeAddedExercise`);
  };

  test.each([
    ['it was logged before', [logOld, swap, logNew]],
    ['it is logged later', [swap, logNew, logOld]],
    ['both come twice', [swap, logOld, logNew, logOld, logNew]],
    ['it was deleted in between', [swap, logNew, logOld, removeOld, logOld]],
  ])('the sets of both stay with what was done: %s', async (_case, steps) => {
    const training = await startedSession();
    for (const step of steps) expect((await step(training)).status).toBe(200);
    const { workoutSets, addedWorkoutSets = [] } = await training.read(training.ana);
    const exercises = [...workoutSets, ...addedWorkoutSets].flatMap((block) => block.workoutSetExercises);
    const madeSets = ({ exercise_title, ...sets }: SavedExercisePayload) => [
      exercise_title,
      sets.param_1_made === 1 && sets.param_2_data_1,
      sets.param_2_made === 1 && sets.param_2_data_2,
    ];
    expect(exercises.map(madeSets).sort()).toEqual([
      ['Back Squat', 225, false],
      ['Bench Press', false, 95],
    ]);
  });
});

describe('deleted while somebody logs in it', () => {
  const SET = { param_1_made: 1 };
  const save = ({ exercise }: Started) => `1.0/athlete/savedworkoutsetexercise/${exercise.id}`;
  const readSets = async ({ as, ana, today }: Started) => {
    const { body } = await as(ana).get(
      `3.0/athlete/programworkout/range?startDate=${today}&endDate=${today}`,
    );
    return (body as ProgramWorkoutPayload[])
      .flatMap(({ summarizedSavedWorkout: { saved_workout } }) => [
        ...saved_workout.workoutSets,
        ...(saved_workout.addedWorkoutSets ?? []),
      ])
      .flatMap((block) => block.workoutSetExercises)
      .map(({ param_1_made, param_2_made = 0 }) => [param_1_made, param_2_made]);
  };
  const liftsIn = ({ db }: Started) => db.all`SELECT 1 FROM lift`.length;

  test('a session comes back for that athlete, with all that was logged in it', async () => {
    const training = await startedSession();
    const { as, db, ana, kai, coach, session, exercise, read, today } = training;
    const { id: sessionOfKai } = await read(kai, kai);
    await as(ana).put(save(training), entered(recordOf(exercise), SET, 60));
    const planned = db.get<{ id: number }>`SELECT id FROM program_workout`;
    const find = `v5/messaging/streams/programWorkouts/${planned?.id}/${training.team}`;
    const path = `v5/messaging/streams/${(await as(coach).get(find)).body.id}/comments`;
    await as(coach).post(path, { type: 0, content: 'Film your top set' });
    await as(kai).put(`1.0/athlete/savedworkout/${sessionOfKai}`, { notes: 'Sore', postToFeed: true });
    const comments = async () => {
      const [found, { status, body }] = [await as(ana).get(find), await as(ana).get(path)];
      return found.status === 200 ? body.map(({ content }: StreamComment) => content) : status;
    };
    const tablet = as(coach);
    await tablet.delete(`v5/programWorkouts/${planned?.id}`);
    expect([await readSets(training), liftsIn(training), await comments()]).toEqual([[], 0, 404]);

    // What was on its way from the tablet arrives late; its clock may be ahead.
    for (const secondsAgo of [60, -1, -3600]) {
      const late = await tablet.put(save(training), entered(recordOf(exercise), SET, secondsAgo));
      expect(late.status).toBe(404);
    }
    expect(await readSets(training)).toEqual([]);

    await as(ana).put(save(training), entered(recordOf(exercise), { param_2_made: 1 }, 10));
    expect([await readSets(training), liftsIn(training), await comments()]).toEqual([
      [[1, 1]],
      2,
      ['Sore', 'Film your top set'],
    ]);
    const [notes] = (await as(kai).get(path)).body;
    expect((await as(kai).delete(`${path}/${notes.id}`)).status).toBe(200);
    expect(db.all`SELECT 1 FROM notification WHERE body = 'Sore'`).toEqual([]);
    const day = `?startDate=${today}&endDate=${today}`;
    expect((await as(kai).get(`3.0/athlete/programworkout/range${day}`)).body).toEqual([]);
    expect((await as(coach).get(`v5/calendars/teams/${training.team}${day}`)).body).toEqual({
      programWorkouts: [],
    });
    // Kai does not have the session any more, and hears of nothing that is said there.
    await as(ana).post(path, { type: 0, content: 'Filmed' });
    await as(ana).put(`1.0/athlete/savedworkout/${session.id}`, { notes: 'Easy', postToFeed: true });
    const toldOf = (body: string) => db.all`SELECT user_id FROM notification WHERE body = ${body}`;
    expect([toldOf('Filmed'), toldOf('Easy')]).toEqual([[{ user_id: coach }], [{ user_id: coach }]]);

    expect((await as(training.otherCoach).delete(`v5/programWorkouts/${planned?.id}`)).status).toBe(404);
    expect((await as(coach).delete(`v5/programWorkouts/${planned?.id}`)).status).toBe(200);
    expect([await readSets(training), liftsIn(training), await comments()]).toEqual([[], 0, 404]);
  });

  test('a circuit of the own calendar comes back with its score', async () => {
    const training = await startedSession();
    const { as, db, ana, block, exercise, squat, ownCalendar, read } = training;
    db.run`UPDATE program_workout SET team_id = ${ownCalendar(ana)}`;
    db.run`UPDATE workout_set SET leaderboardType = 4`;
    await as(ana).put(`1.0/athlete/savedworkoutset/${block.id}`, { test_data_1: '77', completed: true });
    const before = await read(ana);
    const planned = db.get<{ id: number }>`SELECT id FROM workout_set`;
    await as(ana).delete(`v5/personalCalendar/workoutSets/${planned?.id}`);
    expect((await read(ana)).workoutSets).toEqual([]);
    const log = entered({ ...recordOf(exercise), exerciseId: squat }, { notes: 'Heavy' }, 10);
    expect((await as(ana).put(save(training), log)).status).toBe(200);
    const after = await read(ana);
    expect(after.workoutSets).toMatchObject([{ title: 'Strength', test_type: 4, test_data_1: 77 }]);
    expect([after.workoutSets.length, after.addedWorkoutSets]).toEqual([
      before.workoutSets.length,
      before.addedWorkoutSets,
    ]);
  });

  test.each([
    [
      'an exercise',
      ({ db }: Started) => {
        const planned = db.get<{ id: number }>`SELECT id FROM workout_set_exercise`;
        return `v5/personalCalendar/workoutSetExercises/${planned?.id}`;
      },
    ],
    [
      'a block',
      ({ db }: Started) => {
        const planned = db.get<{ id: number }>`SELECT id FROM workout_set`;
        return `v5/personalCalendar/workoutSets/${planned?.id}`;
      },
    ],
    [
      'a whole session',
      ({ db }: Started) => {
        const planned = db.get<{ id: number }>`SELECT id FROM program_workout`;
        return `v5/programWorkouts/${planned?.id}`;
      },
    ],
  ])('%s of the own calendar comes back, too, and stands once', async (_case, pathIn) => {
    const training = await startedSession();
    const { as, db, ana, block, exercise, ownCalendar, squat, read } = training;
    db.run`UPDATE program_workout SET team_id = ${ownCalendar(ana)}`;
    const log = { ...recordOf(exercise), exerciseId: squat };
    await as(ana).put(save(training), entered(log, SET, 60));
    const phone = as(ana);
    expect((await phone.delete(pathIn(training))).status).toBe(200);
    expect([(await readSets(training)).flat(), liftsIn(training)]).toEqual([[], 0]);
    const tablet = as(ana);
    await tablet.put(save(training), entered(log, { param_2_made: 1 }, 10));
    await tablet.put(`1.0/athlete/savedworkoutset/${block.id}`, entered({}, { notes: 'Slow' }, 10));
    expect([await readSets(training), liftsIn(training)]).toEqual([[[1, 1]], 2]);
    expect(await read(ana)).toMatchObject({
      workoutSets: [{ id: block.id, title: 'Strength', notes: 'Slow' }],
      addedWorkoutSets: [],
    });
  });

  test.each([
    [
      'joined to the block',
      false,
      [
        ['Back Squat', 0],
        ['Bench Press', 1],
      ],
    ],
    ['split off from it', true, [['Bench Press', 1]]],
  ])('a set stays with its exercise, which was %s right before', async (_case, isSplit, expected) => {
    const training = testTraining();
    const { as, db, ana, bench, squats, ownCalendar, read } = training;
    const [strength] = squats.blocks;
    const press = strength.exercises?.map((planned) => ({ ...planned, exercise: bench }));
    squats.blocks.push({ title: 'Press', exercises: press });
    training.team = ownCalendar(ana);
    const { session } = await startedSession(training);
    const [exercise] = session.workoutSets[1].workoutSetExercises;

    const phone = as(ana);
    const workout = `v5/workouts/${db.get<{ id: number }>`SELECT id FROM workout`?.id}`;
    const [first, second] = db.all<{ id: number }>`SELECT id FROM workout_set ORDER BY "order"`;
    await phone.put(`${workout}/mergeWorkoutSets?workoutSetIds=${first.id},${second.id}`);
    if (isSplit) {
      await read(ana);
      const [, planned] = db.all<{ id: number }>`SELECT id FROM workout_set_exercise ORDER BY "order"`;
      await phone.put(`${workout}/splitWorkoutSet?splitAt=${planned.id}`);
    }
    expect((await phone.delete(`v5/personalCalendar/workoutSets/${first.id}`)).status).toBe(200);

    const log = entered({ ...recordOf(exercise), exerciseId: bench }, SET, 10);
    await as(ana).put(`1.0/athlete/savedworkoutsetexercise/${exercise.id}`, log);
    const { workoutSets, addedWorkoutSets } = await read(ana);
    expect([workoutSets.length, addedWorkoutSets]).toEqual([1, []]);
    expect(
      workoutSets[0].workoutSetExercises.map(({ exercise_title, param_1_made }) => [
        exercise_title,
        param_1_made,
      ]),
    ).toEqual(expected);
  });

  test('an added exercise comes back in its own block', async () => {
    const training = await startedSession();
    const { as, ana, session, bench, read } = training;
    const phone = as(ana);
    await phone.put(`v5/savedWorkouts/${session.id}/addExercises`, { exercises: [{ id: bench, order: 1 }] });
    const [added] = (await read(ana)).addedWorkoutSets ?? [];
    const [exercise] = added.workoutSetExercises;
    await phone.delete(`v5/savedWorkoutSetExercises/${exercise.id}/removeAddedExercise`);
    expect((await read(ana)).addedWorkoutSets).toEqual([]);
    const tablet = as(ana);
    const log = entered({ ...recordOf(exercise), exerciseId: bench }, SET, 10);
    await tablet.put(`1.0/athlete/savedworkoutsetexercise/${exercise.id}`, log);
    const { status } = await tablet.put(
      `1.0/athlete/savedworkoutset/${added.id}`,
      entered({}, { notes: 'Slow' }, 10),
    );
    expect([status, (await read(ana)).addedWorkoutSets]).toMatchObject([
      200,
      [{ id: added.id, notes: 'Slow', workoutSetExercises: [{ id: exercise.id, param_1_made: 1 }] }],
    ]);
  });

  test('a circuit that the coach takes out keeps the results that come later, and is gone for the others', async () => {
    const training = testTraining();
    const { db, as, ana, kai, coach, bench, read } = training;
    const circuit = db.insert('circuit', { userId: coach, title: 'Row and burpee', leaderboard: SCORE.time });
    db.run`INSERT INTO circuit_exercise VALUES (${circuit}, 1, ${bench})`;
    await startedSession(training);
    const planned = db.get<{ id: number; workout_id: number }>`SELECT id, workout_id FROM program_workout`;
    const [open, publish] = [
      () => as(coach).put(`v5/programWorkouts/${planned?.id}/unpublish`),
      () => as(coach).put('v5/programWorkouts/publish', [planned?.id]),
    ];
    await open();
    const { body } = await as(coach).put(`v5/workouts/${planned?.workout_id}/addExercises`, {
      exercises: [],
      circuits: [{ circuitId: circuit, order: 1 }],
    });
    await publish();
    const [, { id }] = (await read(ana)).workoutSets;
    await read(kai);
    await open();
    expect((await as(coach).delete(`v5/workoutSets/${body.workoutSets[1].id}`)).status).toBe(200);
    await publish();
    expect([(await read(ana)).workoutSets, (await read(kai)).workoutSets]).toMatchObject([[{}], [{}]]);

    const result = entered({ test_data_1: '95' }, { completed: true, leaderboardValue: '95' }, 10);
    for (const _lost of [1, 2]) {
      expect((await as(ana).put(`1.0/athlete/savedworkoutset/${id}`, result)).status).toBe(200);
    }
    const { workoutSets, addedWorkoutSets } = await read(ana);
    expect([workoutSets, addedWorkoutSets]).toMatchObject([
      [{ title: 'Strength' }, { id, workout_combo_title: 'Row and burpee', completed: 1, test_data_1: 95 }],
      [],
    ]);
    const boards = await as(ana).get(`3.0/athlete/leaderboard/${planned?.id}`);
    expect(boards.body.userResults).toMatchObject({ [body.workoutSets[1].id]: { value: '01:35.00' } });
    expect((await read(kai)).workoutSets).toHaveLength(1);
    db.run`UPDATE license SET status = 4 WHERE user_id = ${ana}`;
    const history = await as(ana).get(`v5/circuits/${circuit}/history`);
    expect(history.body).toMatchObject({ history: [{ value: 95 }] });
  });
});

describe('of an exercise that belongs to a former coach', () => {
  const SET = { param_1_data_1: 8, param_1_made: 1 };

  /** A session with two exercises in its only block: the first belongs to the former coach. */
  async function foreignSession(isOwn: boolean) {
    const training = testTraining();
    const { db, ana, otherCoach, squats, bench, ownCalendar } = training;
    const foreign = (title: string) =>
      db.insert('exercise', { userId: otherCoach, title, param1Type: REPS, param2Type: 0 });
    const sled = foreign('Sled Push');
    const [strength] = squats.blocks;
    strength.exercises = [sled, bench].map((exercise) => ({ exercise, kinds: [REPS], sets: [[5], [5]] }));
    if (isOwn) training.team = ownCalendar(ana);
    const started = await startedSession(training);
    const [planned] = db.all<{ id: number }>`SELECT id FROM workout_set_exercise ORDER BY "order"`;
    const readSets = async () => {
      const { workoutSets, addedWorkoutSets = [] } = await training.read(ana);
      return [...workoutSets, ...addedWorkoutSets]
        .flatMap((block) => block.workoutSetExercises)
        .filter(({ param_1_made }) => param_1_made === 1)
        .map(({ exercise_title, param_1_data_1 }) => [exercise_title, param_1_data_1]);
    };
    const log = (exerciseId = sled) =>
      training
        .as(ana)
        .put(
          `1.0/athlete/savedworkoutsetexercise/${started.exercise.id}`,
          entered({ ...recordOf(started.exercise), exerciseId }, SET, 10),
        );
    return { ...started, planned, readSets, log, unseen: foreign('Secret Drill') };
  }
  type Foreign = Awaited<ReturnType<typeof foreignSession>>;

  const swap = ({ as, ana, exercise, squat }: Foreign) =>
    as(ana).put(`v5/savedWorkoutSetExercises/${exercise.id}?exerciseId=${squat}`);
  const remove = ({ as, ana, planned }: Foreign) =>
    as(ana).delete(`v5/personalCalendar/workoutSetExercises/${planned.id}`);
  const takeOut = async ({ as, db, coach, planned }: Foreign) => {
    const session = db.get<{ id: number }>`SELECT id FROM program_workout`;
    await as(coach).put(`v5/programWorkouts/${session?.id}/unpublish`);
    const reply = await as(coach).delete(`v5/workoutSetExercises/${planned.id}`);
    await as(coach).put('v5/programWorkouts/publish', [session?.id]);
    return reply;
  };

  test.each([
    ['swapped it', false, swap],
    ['swapped it on the own calendar', true, swap],
    ['deleted it', true, remove],
    ['taken it out of the plan', false, takeOut],
  ])(
    'a set stays with it, though somebody has %s meanwhile, and no other exercise is found by its number',
    async (_case, isOwn, change) => {
      const training = await foreignSession(isOwn);
      expect((await change(training)).status).toBe(200);
      await training.read(training.ana);
      await training.log(training.unseen);
      expect(JSON.stringify(await training.read(training.ana))).not.toContain('Secret Drill');
      expect((await training.log()).status).toBe(200);
      expect(await training.readSets()).toContainEqual(['Sled Push', 8]);
    },
  );

  test('a set that finds its exercise in a block of its own leaves no empty one where the other was deleted', async () => {
    const training = await foreignSession(true);
    const steps = [training.log, () => swap(training), () => remove(training), training.log];
    for (const step of steps) expect((await step()).status).toBe(200);
    expect((await training.read(training.ana)).addedWorkoutSets).toMatchObject([
      { workoutSetExercises: [{ exercise_title: 'Sled Push' }] },
    ]);
  });
});

test('what was done today stays today, though the coach has moved the plan meanwhile', async () => {
  const { as, db, ana, coach, exercise, today, read } = await startedSession();
  const planned = db.get<{ id: number }>`SELECT id FROM program_workout`;
  const move = (days: number) =>
    as(coach).put(`v5/programWorkouts/${planned?.id}`, { date: addDays(today, days) });
  await move(5);
  const save = entered(recordOf(exercise), { param_1_made: 1 }, 10);
  await as(ana).put(`1.0/athlete/savedworkoutsetexercise/${exercise.id}`, { ...save, day: today });
  expect(await read(ana)).toMatchObject({ date_rescheduled: today });
  await move(6);
  expect(await read(ana)).toMatchObject({ date_rescheduled: today });
});

test('a set that was on its way leaves a session on the day that was chosen since', async () => {
  const { as, db, ana, exercise, today, ownCalendar, squat } = await startedSession();
  db.run`UPDATE program_workout SET team_id = ${ownCalendar(ana)}`;
  const planned = db.get<{ id: number }>`SELECT id FROM program_workout`;
  const phone = as(ana);
  const tomorrow = addDays(today, 1);
  await phone.put(`v5/programWorkouts/${planned?.id}`, { date: tomorrow });
  const save = entered({ ...recordOf(exercise), exerciseId: squat }, { param_1_made: 1 }, 10);
  await phone.put('v5/personalCalendar/programAndLog', { ...save, day: today });
  expect(db.get`SELECT day, is_logged FROM session`).toMatchObject({ day: tomorrow, is_logged: 1 });
});
