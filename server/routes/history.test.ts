import type { CircuitHistoryRecord, ExerciseHistoryRecord } from '@/history/api';
import type { PastPerformance } from '@/leaderboard/api';
import { addSession, type PlannedBlock } from '../demo/planning.ts';
import { METERS, PERCENT, REPS, SCORE, TIME, WEIGHT } from '../rules/kinds.ts';
import { startSession } from '../rules/sessions.ts';
import { recordOf, testTraining } from '../testTraining.ts';

/** In pounds, as it is stored. It reads 220.5 lb, and what is typed like that is no more. */
const KILOGRAMS_100 = 100 / 0.45359237;

test('the history of a lift has its records, estimates and texts in the unit of whoever reads it', async () => {
  const { as, ana, coach, squat, log } = testTraining();
  const old = log(
    '2026-03-01',
    [
      [5, 200],
      [5, 220, 2],
    ],
    { notes: 'Slow' },
  );
  const recent = log('2026-03-08', [
    [1, 225],
    [3, 210],
    [20, 150],
  ]);
  log('2026-03-09', [[5, 300, 0]]);

  const path = `v5/exercises/${squat}/history?userId=${ana}`;
  const history: ExerciseHistoryRecord = (await as(ana).get(path)).body;
  expect(history.history).toMatchObject([
    {
      savedWorkoutSetExerciseId: recent.exerciseId,
      dateCompleted: '2026-03-08',
      // 210 x 3 says more than 225 once, and 20 repetitions say nothing.
      bestEstimated1RM: 231,
      repMaxes: [
        { reps: 1, weight: 225 },
        { reps: 3, weight: 210 },
        { reps: 20, weight: 150 },
      ],
    },
    {
      savedWorkoutSetExerciseId: old.exerciseId,
      abr: '1 x 5 @ 200 lb',
      notes: 'Slow',
      sets: [{ formattedValue: '5 @ 200 lb' }, { setNumber: 2, formattedValue: '5 @ 220 lb, missed' }],
      repMaxes: [{ reps: 5, weight: 200 }],
    },
  ]);
  expect(history.liftPRs.map(({ reps, weight, units }) => `${reps} @ ${weight}${units}`)).toEqual([
    '1 @ 225lb',
    '3 @ 210lb',
    '5 @ 200lb',
    '20 @ 150lb',
  ]);
  const inKilograms: ExerciseHistoryRecord = (await as(coach).get(path)).body;
  expect(inKilograms.liftPRs[2]).toMatchObject({
    weight: 90.7,
    isMetric: true,
    description: 'New 5RM: 90.7 kg',
  });

  const stats = async (day: string) =>
    (await as(ana).get(`v5/exercises/${squat}/stats?userId=${ana}&date=${day}&`)).body;
  expect(await stats('2026-03-08')).toEqual({
    lastPerformance: { text: '1 x 5 @ 200 lb', notes: 'Slow' },
    personalRecord: { value: 225, units: 'lb' },
    isLift: true,
  });
  expect(await stats('2026-03-01')).not.toHaveProperty('lastPerformance');
});

test('the last time is the later of two sessions on one day, whichever was planned first', async () => {
  const { as, db, ana, squat, log } = testTraining();
  const [evening, morning] = [210, 200].map((weight) => log('2026-03-08', [[5, weight]]).id);
  db.update('saved_workout', evening, { timestamp_started: 18 * 3600 });
  db.update('saved_workout', morning, { timestamp_started: 7 * 3600 });
  const { body } = await as(ana).get(`v5/exercises/${squat}/stats?date=2026-03-09`);
  expect(body.lastPerformance.text).toBe('1 x 5 @ 210 lb');
});

test('an exercise that was ticked off without sets stands in the list and in its history', async () => {
  const { as, db, ana, log } = testTraining();
  const exercise = db.insert('exercise', { userId: 1, title: 'Stretch', param1Type: 0 });
  db.update('saved_workout_set_exercise', log('2026-03-01', [], { exercise, kinds: [0, 0] }).exerciseId, {
    completed: true,
  });
  log('2026-03-02', [], { exercise, kinds: [0, 0] });
  const list = (await as(ana).get('v5/users/exercises/history')).body;
  expect(list.map(({ title }: { title: string }) => title)).toEqual(['Stretch']);
  const { history } = (await as(ana).get(`v5/exercises/${exercise}/history`)).body;
  expect(history).toMatchObject([{ dateCompleted: '2026-03-01', abr: 'Completed', sets: [] }]);
});

test('an exercise with one value has one record; the earlier of equals keeps it', async () => {
  const { as, db, ana, log } = testTraining();
  const exercise = db.insert('exercise', { userId: 1, title: 'Row', param1Type: METERS });
  const first = log('2026-03-01', [[2000], [1500]], { kinds: [METERS, 0], exercise });
  log('2026-03-08', [[2000], [5000, null, 2]], { kinds: [METERS, 0], exercise });
  log('2026-03-09', [[9000, 60]], { kinds: [METERS, TIME], exercise });
  const carried = log('2026-03-10', [[KILOGRAMS_100]], { kinds: [WEIGHT, 0], exercise });
  log('2026-03-11', [[220.5]], { kinds: [WEIGHT, 0], exercise });
  const { body } = await as(ana).get(`v5/exercises/${exercise}/history`);
  expect(body.singleParamPRs).toEqual([
    {
      description: 'Longest Distance',
      value: 2000,
      units: ' m',
      dateCompleted: '2026-03-01',
      savedWorkoutSetExerciseId: first.exerciseId,
      setNumber: 1,
    },
    expect.objectContaining({ value: 220.5, savedWorkoutSetExerciseId: carried.exerciseId }),
  ]);
});

test('the best of a circuit is the shortest time or the most repetitions', async () => {
  const { as, db, ana, team } = testTraining();
  const circuit_id = db.insert('circuit', { userId: 1, title: 'Ladder', leaderboard: SCORE.time });
  const run = (day: string, leaderboardType: number, score: number | null, notes = '') => {
    const program_workout_id = addSession(db, team, day, {
      title: 'Engine',
      blocks: [{ title: 'Ladder', circuit_id, leaderboardType }],
    });
    const block = db.get<{ id: number }>`
      SELECT workout_set.id FROM workout_set JOIN program_workout USING (workout_id)
      WHERE program_workout.id = ${program_workout_id}`;
    return db.insert('saved_workout_set', {
      saved_workout_id: db.insert('saved_workout', { user_id: ana, program_workout_id }),
      workout_set_id: block?.id,
      completed: true,
      test_data_1: score,
      notes,
    });
  };
  run('2026-02-27', SCORE.weight, KILOGRAMS_100);
  run('2026-02-28', SCORE.weight, 220.5);
  run('2026-03-01', SCORE.time, 4000);
  const best = run('2026-03-02', SCORE.time, 280, 'Went out too fast');
  run('2026-03-03', SCORE.time, 290);
  run('2026-03-04', SCORE.reps, 50);
  run('2026-03-05', SCORE.time, null);

  const { history, units, prs }: CircuitHistoryRecord = (
    await as(ana).get(`v5/circuits/${circuit_id}/history`)
  ).body;
  expect(history.map(({ formattedValue, isPr }) => `${formattedValue}${isPr ? ' PR' : ''}`)).toEqual([
    'Completed',
    '50 PR',
    '04:50.00',
    '04:40.00 PR',
    '01:06:40.00 PR',
    '220.5 lb',
    '220.5 lb PR',
  ]);
  expect(new Set(history.map(({ teamId }) => teamId))).toEqual(new Set([team]));
  expect(units).toEqual([SCORE.reps, SCORE.time, SCORE.weight]);
  expect(prs).toContainEqual({ date: '2026-03-02', formattedValue: '04:40.00' });
  const stats = (type: number | string) =>
    as(ana).get(`v5/circuits/${circuit_id}/stats?userId=${ana}&date=2026-03-03&type=${type}&`);
  expect((await stats(SCORE.time)).body).toEqual({
    lastPerformance: { text: '04:40.00', notes: 'Went out too fast' },
    personalRecord: {
      blockId: best,
      rawValue: 280,
      value: '04:40.00',
      units: '',
      // For a device that has changed this block's score since, and has to compare it with the record before.
      before: expect.objectContaining({ value: '04:50.00' }),
    },
  });
  expect((await stats('undefined')).body).toEqual({
    lastPerformance: { text: '04:40.00', notes: 'Went out too fast' },
  });
});

test('a block comes with what its athlete has reached before: in the same circuit, or in a block planned like it', async () => {
  const { as, db, ana, kai, coach, otherCoach, team, squat, bench } = testTraining();
  const circuit_id = db.insert('circuit', { userId: 1, title: 'Ladder', leaderboard: SCORE.time });
  const circuit = { title: 'Ladder', circuit_id, leaderboardType: SCORE.time };
  const exercise = (id: number) => ({ exercise: id, kinds: [REPS] as [number], sets: [] });
  const carry = { title: 'Heavy', leaderboardType: SCORE.weight, exercises: [squat, bench].map(exercise) };
  const plan = (day: string, block: PlannedBlock, athlete = ana, score: number | null = null) => {
    const program_workout_id = addSession(db, team, day, { title: day, blocks: [block] });
    const workout_set_id = db.get<{ id: number }>`SELECT max(id) AS id FROM workout_set`?.id ?? 0;
    const saved_workout_id = db.insert('saved_workout', { user_id: athlete, program_workout_id });
    db.insert('saved_workout_set', { saved_workout_id, workout_set_id, test_data_1: score });
    return { program_workout_id, workout_set_id };
  };
  const before = async ({ program_workout_id, workout_set_id }: ReturnType<typeof plan>, reader = ana) => {
    const { body } = await as(reader).get(`3.0/athlete/leaderboard/${program_workout_id}?userId=${ana}`);
    const results: PastPerformance[] = body.pastPerformances?.[workout_set_id] ?? [];
    return results.map(({ text, dateCompleted }) => `${dateCompleted.slice(-2)}: ${text}`);
  };

  const [first] = [3, 1, 2, 5, 4].map((day) => plan(`2026-03-0${day}`, circuit, ana, 240 + day));
  plan('2026-03-06', { ...circuit, leaderboardType: SCORE.reps }, ana, 50);
  plan('2026-03-07', circuit);
  plan('2026-03-07', circuit, kai, 200);
  plan('2026-03-09', circuit, ana, 230);
  expect(await before(plan('2026-03-08', circuit))).toEqual([
    '06: 50',
    '05: 04:05.00',
    '04: 04:04.00',
    '03: 04:03.00',
  ]);
  expect(await before(first)).toEqual(['02: 04:02.00', '01: 04:01.00']);

  plan('2026-04-01', carry, ana, 100);
  plan('2026-04-01', { ...carry, exercises: carry.exercises.toReversed() }, ana, 110);
  plan('2026-04-02', { ...carry, title: 'Light' }, ana, 50);
  plan('2026-04-03', { ...carry, exercises: [exercise(squat)] }, ana, 130);
  plan('2026-04-04', { ...carry, leaderboardType: SCORE.reps }, ana, 12);
  const today = plan('2026-04-05', carry);
  expect(await before(today)).toEqual(['01: 110 lb', '01: 100 lb']);
  expect(await before(today, coach)).toEqual(['01: 49.9 kg', '01: 45.4 kg']);
  expect(await before(today, otherCoach)).toEqual([]);
});

test('a working max is kept as it was typed, and stands for the exercises that go by it', async () => {
  const { as, db, ana, coach, squat } = testTraining();
  const pause = db.insert('exercise', {
    userId: 1,
    title: 'Pause Squat',
    param1Type: REPS,
    reference_max_exercise_id: squat,
  });
  const max = async (reader: number, exercise: number) =>
    (await as(reader).get(`v5/users/${ana}/workingMaxes/${exercise}`)).body;
  expect(await max(ana, squat)).toMatchObject({ value: null, hasReferenceMaxExercise: false });

  const set = (value: number) =>
    as(coach).post('v5/userWorkingMaxes', {
      user_id: ana,
      working_maxes: [{ exercise_id: squat, value }],
    });
  await set(100);
  expect(await max(coach, squat)).toMatchObject({ value: 100 });
  expect(await max(ana, pause)).toEqual({
    value: 220.5,
    isMetric: false,
    hasReferenceMaxExercise: true,
    referenceMaxExercise: { id: squat, title: 'Back Squat' },
  });
  expect((await as(ana).get('2.0/athlete/workingMax')).body).toEqual([{ exercise_id: squat, value: 220.5 }]);
  expect((await as(coach).get('2.0/athlete/workingMax')).body).toEqual([]);
  expect((await set(-5)).status).toBe(400);
});

test('a phone that still shows pounds after the account has gone metric sends pounds, and learns of it', async () => {
  const { app, as, db, ana, squat } = testTraining();
  const token = startSession(db, ana).session_id;
  const call = (method: 'GET' | 'PUT' | 'POST', url: string, payload?: object) =>
    app.inject({ method, url, headers: { 'session-token': token }, payload });
  expect((await call('GET', '/1.0/user/userInfo')).headers['weight-unit']).toBe('lb');
  const change = await call('PUT', `/v5/users/${ana}`, { use_metric: true });
  expect(change.headers['weight-unit']).toBe('kg');

  const working_maxes = [{ exercise_id: squat, value: 320 }];
  await call('POST', '/v5/userWorkingMaxes', { user_id: ana, working_maxes, useMetric: false });
  const read = async () => (await as(ana).get(`v5/users/${ana}/workingMaxes/${squat}`)).body;
  expect(await read()).toMatchObject({ value: 145.1, isMetric: true });
  await call('PUT', `/2.0/athlete/workingMax/${squat}`, { value: 315, useMetric: false });
  expect(await read()).toMatchObject({ value: 142.9 });
  await call('PUT', `/2.0/athlete/workingMax/${squat}`, { value: 150 });
  expect(await read()).toMatchObject({ value: 150 });
});

test('of several devices the working max stands that was entered last, and open percentages follow it', async () => {
  const { as, db, ana, coach, team, squats, squat, bench, today, readExercise } = testTraining();
  squats.blocks[0].exercises = [
    {
      exercise: squat,
      kinds: [REPS, PERCENT],
      sets: [
        [5, 80],
        [5, 80],
        [5, 'MAX'],
      ],
    },
  ];
  addSession(db, team, today, squats);
  const enter = async (person: number, value: number, secondsAgo: number) => {
    const enteredAt = Date.now() / 1000 - secondsAgo;
    const working_maxes = [{ exercise_id: squat, value }];
    const body = { user_id: ana, working_maxes, useMetric: false, enteredAt };
    return (await as(person).post('v5/userWorkingMaxes', body)).body;
  };
  expect(await enter(coach, 200, 60)).toEqual({});
  expect(await enter(ana, 100, 3600)).toEqual({ stands: [{ exercise_id: squat, value: 200 }] });
  const followsMax = ['param_2_data_1', 'param_2_data_2'];
  expect(await readExercise(ana)).toMatchObject({ param_2_data_1: 160, followsMax });

  const typed = recordOf(await readExercise(ana), { param_2_data_1: 150 });
  const { id } = await readExercise(ana);
  await as(ana).put(`1.0/athlete/savedworkoutsetexercise/${id}`, typed);
  expect(await enter(ana, 250, 0)).toEqual({});
  expect(await readExercise(ana)).toMatchObject({
    param_2_data_1: 150,
    param_2_data_2: 200,
    followsMax: ['param_2_data_2'],
  });

  // Another exercise has a working max of its own.
  await as(ana).post('v5/userWorkingMaxes', {
    user_id: ana,
    working_maxes: [{ exercise_id: bench, value: 100 }],
  });
  await as(ana).put(`v5/savedWorkoutSetExercises/${id}?exerciseId=${bench}`);
  expect(await readExercise(ana)).toMatchObject({ param_2_data_2: 80 });
  expect(await readExercise(ana)).not.toHaveProperty('followsMax');
});

test('nobody reads or changes the history of people whom they do not coach', async () => {
  const { as, db, ana, coach, kai, stranger, otherCoach, squat, log } = testTraining();
  log('2026-03-01', [[5, 200]]);
  const own = db.insert('exercise', { userId: otherCoach, title: 'Secret Lift', param1Type: REPS });
  for (const path of [
    `v5/exercises/${squat}/history`,
    `v5/exercises/${squat}/stats`,
    `v5/exercises/${squat}`,
  ]) {
    expect((await as(coach).get(`${path}?userId=${ana}`)).status).toBe(200);
    for (const person of [kai, stranger, otherCoach]) {
      expect((await as(person).get(`${path}?userId=${ana}`)).status).toBe(404);
    }
  }
  const body = { user_id: ana, working_maxes: [{ exercise_id: squat, value: 5 }] };
  expect((await as(kai).post('v5/userWorkingMaxes', body)).status).toBe(404);
  expect((await as(kai).get(`v5/users/${ana}/workingMaxes/${squat}`)).status).toBe(404);
  expect((await as(ana).get(`v5/exercises/${own}`)).status).toBe(404);
  // It was planned by somebody who is no longer the coach: what was done with it stays readable.
  log('2026-03-02', [[5, 200]], { exercise: own });
  expect((await as(ana).get(`v5/exercises/${own}`)).body).toMatchObject({ title: 'Secret Lift' });
});
