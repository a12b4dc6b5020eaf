import type { WorkoutReply, WorkoutSetReply } from '@/planning/api';
import type { ProgramWorkoutPayload } from '@/training/api';
import { addSession, addWorkout, type PlannedExercise } from '../demo/planning.ts';
import { copyWorkout } from '../rules/copyWorkout.ts';
import { now } from '../rules/dates.ts';
import { PERCENT, REPS, TIME, WEIGHT } from '../rules/kinds.ts';
import { testTraining } from '../testTraining.ts';

const MONDAY = '2025-03-03';

function testPrescribing() {
  const training = testTraining();
  const { db, as, coach, ana, team, squats, squat, bench } = training;
  const [strength] = squats.blocks;
  const session = { ...squats, blocks: [strength, strength, strength] };
  const programWorkout = addSession(db, team, MONDAY, session, false);
  const { workout_id: workout } = db.get<{ workout_id: number }>`
    SELECT workout_id FROM program_workout WHERE id = ${programWorkout}` ?? { workout_id: 0 };
  const circuit = db.insert('circuit', { userId: coach, title: 'Row and burpee', leaderboard: 4 });
  for (const order of [1, 2, 3]) db.run`INSERT INTO circuit_exercise VALUES (${circuit}, ${order}, ${bench})`;

  /** As the coach reads it: the exercises of each block, and that everything counts from 1. */
  function blocks({ workoutSets = [] }: WorkoutReply) {
    expect(workoutSets.map((block) => block.order)).toEqual(workoutSets.map((_, index) => index + 1));
    return workoutSets.map(({ id, workoutSetExercises = [] }) => {
      expect(workoutSetExercises.map((exercise) => exercise.order)).toEqual(
        workoutSetExercises.map((_, index) => index + 1),
      );
      return { id, exercises: workoutSetExercises.map((exercise) => exercise.id) };
    });
  }
  const read = async (person = coach) => {
    const { body } = await as(person).get(`v5/calendars/teams/${team}?startDate=${MONDAY}&endDate=${MONDAY}`);
    return body.programWorkouts[0].workout as WorkoutReply;
  };
  const publish = () => as(coach).put('v5/programWorkouts/publish', [programWorkout]);
  /** What an athlete has of it, once it is published. */
  const sessionOf = async (athlete = ana) => {
    await publish();
    const { body } = await as(athlete).get(
      `3.0/athlete/programworkout/range?startDate=${MONDAY}&endDate=${MONDAY}`,
    );
    await as(coach).put(`v5/programWorkouts/${programWorkout}/unpublish`);
    return (body as ProgramWorkoutPayload[])[0].summarizedSavedWorkout.saved_workout;
  };
  return { ...training, programWorkout, workout, circuit, squat, bench, blocks, read, publish, sessionOf };
}

test('blocks are joined, split, put in order, added and deleted, and the athletes’ sessions follow', async () => {
  const { as, coach, workout, circuit, squat, bench, blocks, read, sessionOf } = testPrescribing();
  const change = async (path: string, body?: object) => {
    const reply = await as(coach).put(`v5/workouts/${workout}/${path}`, body);
    expect(reply.status).toBe(200);
    return blocks(reply.body);
  };
  const [a, b, c] = blocks(await read());
  await as(coach).put(`v5/workoutSetExercises/${b.exercises[0]}`, { instruction: 'Slow' });
  const logged = (await sessionOf()).workoutSets[1].workoutSetExercises[0];

  const joined = { id: a.id, exercises: [...a.exercises, ...b.exercises] };
  expect(await change(`mergeWorkoutSets?workoutSetIds=${a.id},${b.id}`)).toEqual([joined, c]);
  expect((await sessionOf()).workoutSets[0].workoutSetExercises[1]).toMatchObject({
    id: logged.id,
    instruction: 'Slow',
  });
  const split = `splitWorkoutSet?splitAt=${b.exercises[0]}`;
  const apart = await change(split);
  expect(apart).toEqual([a, { id: expect.any(Number), exercises: b.exercises }, c]);
  // The first answer was lost.
  expect(await change(split)).toEqual(apart);

  expect(await change('reorderWorkoutSets', [c.id, a.id, apart[1].id])).toEqual([c, a, apart[1]]);
  for (const order of [
    [a.id, c.id],
    [a.id, a.id, c.id],
  ]) {
    const { status } = await as(coach).put(`v5/workouts/${workout}/reorderWorkoutSets`, order);
    expect(status).toBe(400);
  }

  await change('addExercises', {
    exercises: [
      { exerciseId: squat, order: 3 },
      { exerciseId: bench, order: 1 },
    ],
    circuits: [{ circuitId: circuit, order: 2 }],
  });
  const superset = [bench, squat].map((exerciseId, index) => ({ exerciseId, order: index + 1 }));
  await change('addSuperset', { exercises: superset });
  const { workoutSets = [] } = await read();
  expect(workoutSets.slice(3)).toMatchObject([
    { isCircuit: false, workoutSetExercises: [{ exercise: { id: bench }, setCount: 1 }] },
    { circuitTitle: 'Row and burpee', isLeaderboard: true, workoutSetExercises: [{}, {}, { setCount: 0 }] },
    { workoutSetExercises: [{ exercise: { id: squat } }] },
    { workoutSetExercises: [{ exercise: { id: bench } }, { exercise: { id: squat } }] },
  ]);
  const withCircuit = `mergeWorkoutSets?workoutSetIds=${workoutSets[3].id},${workoutSets[4].id}`;
  expect((await as(coach).put(`v5/workouts/${workout}/${withCircuit}`)).status).toBe(409);

  // A block goes with its last exercise.
  const { body: without } = await as(coach).delete(`v5/workoutSetExercises/${a.exercises[0]}`);
  expect(blocks(without).map(({ id }) => id)).not.toContain(a.id);
  const { body: left } = await as(coach).delete(`v5/workoutSets/${workoutSets[4].id}`);
  expect(blocks(left)).toHaveLength(5);
  expect((await sessionOf()).workoutSets).toHaveLength(5);
});

test('of two texts the one that was written later stays, whichever arrives last', async () => {
  const { as, coach, workout, read } = testPrescribing();
  const [phone, tablet] = [as(coach), as(coach)];
  const [block] = (await read()).workoutSets ?? [];
  const exercise = `workoutSetExercises/${block.workoutSetExercises?.[0].id}`;
  const texts: [record: string, word: 'title' | 'instruction'][] = [
    [`workouts/${workout}`, 'title'],
    [`workouts/${workout}`, 'instruction'],
    [`workoutSets/${block.id}`, 'title'],
    [`workoutSets/${block.id}`, 'instruction'],
    [exercise, 'instruction'],
  ];
  for (const [record, word] of texts) {
    const write = (text: string, secondsAgo: number) => ({ [word]: text, enteredAt: now() - secondsAgo });
    expect((await phone.put(`v5/${record}`, write('Knee hurts, no squats', 10))).body).toEqual({});
    const stands = { [word]: 'Knee hurts, no squats' };
    expect((await tablet.put(`v5/${record}`, write('Go easy', 60))).body).toEqual({ stands });
  }
  expect(JSON.stringify(await read())).not.toContain('Go easy');
});

test('of two numbers the one that was written later stays, each by itself', async () => {
  const { as, coach, blocks, read } = testPrescribing();
  const [phone, tablet] = [as(coach), as(coach)];
  const [{ id: block, exercises }] = blocks(await read());
  const path = `v5/workoutSetExercises/${exercises[0]}`;
  type Written = [value: number, secondsAgo: number];
  /** Writes numbers on a device that shows them as repetitions and pounds. */
  async function write(device: typeof phone, fields: Record<string, Written>) {
    const values = Object.entries(fields).map(([field, [value]]) => [field, value]);
    const moments = Object.entries(fields).map(([field, [, secondsAgo]]) => [field, now() - secondsAgo]);
    const enteredAt = Object.fromEntries(moments);
    const { body } = await device.put(path, {
      ...Object.fromEntries(values),
      enteredAt,
      kinds: [REPS, WEIGHT],
    });
    return body;
  }
  const planned = async () => (await read()).workoutSets?.[0].workoutSetExercises?.[0];

  await write(tablet, { setCount: [4, 30], param2Data1: [110, 30], param2Data2: [110, 30] });
  const late = await write(phone, {
    setCount: [2, 60],
    param1Data1: [8, 60],
    param2Data1: [100, 60],
    param2Data2: [105, 10],
  });
  expect(late).toEqual({ stands: { setCount: 4, param2Data1: 110 } });
  const merged = { setCount: 4, param1Data1: 8, param2Data1: 110, param2Data2: 105 };
  expect(await planned()).toMatchObject(merged);
  // An older app does not say when a number was written: it counts as written now.
  await phone.put(path, { param2Data1: 115 });
  expect(await planned()).toMatchObject({ ...merged, param2Data1: 115 });

  // No number comes to stand under a kind for which it was not written, whichever of them arrives last.
  const percent = (secondsAgo: number) => ({ param2Type: PERCENT, enteredAt: now() - secondsAgo });
  expect((await tablet.put(path, percent(60))).body).toEqual({ stands: { param2Type: WEIGHT } });
  await phone.put(path, percent(0));
  expect(await write(tablet, { param1Data3: [3, 0], param2Data3: [70, 0] })).toEqual({
    stands: { param2Type: PERCENT, param2Data3: 135 },
  });
  expect(await planned()).toMatchObject({ param1Data3: 3, param2Data3: 135 });

  await tablet.put(`v5/workoutSets/${block}`, { leaderboardType: TIME, enteredAt: now() - 30 });
  const off = await phone.put(`v5/workoutSets/${block}`, { isLeaderboard: 0, enteredAt: now() - 60 });
  expect(off.body).toEqual({ stands: { leaderboardType: TIME } });
});

test.each([
  ['coach', 'Back Squat'],
  ['ana', 'Superset'],
] as const)(
  'joined and split by %s, no exercise stands under the name of another',
  async (name, superset) => {
    const { db, as, squat, bench, ...people } = testPrescribing();
    const writer = people[name];
    const board = { leaderboardType: TIME, leaderboardInstruction: 'Unbroken' };
    const planned = [
      { exercise: squat, title: 'Back Squat' },
      { exercise: bench, title: 'Finisher', instruction: 'All out', ...board },
      { exercise: bench, title: 'Bench Press' },
    ].map(({ exercise, ...block }) => ({
      ...block,
      exercises: [{ exercise, kinds: [REPS], sets: [[5]] }] as PlannedExercise[],
    }));
    const workout = addWorkout(db, { title: '', blocks: planned }, writer);

    let blocks: WorkoutSetReply[] = [];
    const titles = () => blocks.map(({ title }) => title);
    const take = ({ body }: { body: WorkoutReply }) => {
      blocks = body.workoutSets ?? [];
    };
    const join = async (place: number) => {
      const ids = [blocks[place - 1].id, blocks[place].id];
      take(await as(writer).put(`v5/workouts/${workout}/mergeWorkoutSets?workoutSetIds=${ids}`));
    };
    const exerciseAt = (block: number, place: number) => blocks[block].workoutSetExercises?.[place].id;
    const split = async (...at: [block: number, place: number]) =>
      take(await as(writer).put(`v5/workouts/${workout}/splitWorkoutSet?splitAt=${exerciseAt(...at)}`));
    const remove = async (...at: [block: number, place: number]) =>
      take(await as(writer).delete(`v5/workoutSetExercises/${exerciseAt(...at)}`));

    take({ body: (await as(writer).get('v5/personalCalendar/sessions/templates')).body[0] });
    await join(1);
    expect(titles()).toEqual([superset, 'Bench Press']);
    await split(0, 1);
    expect(titles()).toEqual(['Back Squat', 'Finisher', 'Bench Press']);
    expect(blocks[1]).toMatchObject({ instruction: 'All out', isLeaderboard: true, ...board });

    // What somebody has named keeps its name, joined or not.
    await join(2);
    expect(titles()).toEqual(['Back Squat', 'Finisher']);
    await join(1);
    await split(0, 2);
    expect(titles()).toEqual([superset, 'Bench Press']);
    await remove(0, 0);
    expect(titles()).toEqual(['Bench Press', 'Bench Press']);
  },
);

test('a joined block is split off under the name of the exercise that stands there by then', async () => {
  const { db, as, ana, squat, bench, ownCalendar } = testPrescribing();
  const blocks = [squat, bench].map((exercise, index) => ({
    title: ['Back Squat', 'Bench Press'][index],
    exercises: [{ exercise, kinds: [REPS], sets: [[5]] }] as PlannedExercise[],
  }));
  const planned = addSession(db, ownCalendar(ana), MONDAY, { title: '', blocks });
  const change = async (path: string) => {
    const id = db.get<{ id: number }>`SELECT workout_id AS id FROM program_workout WHERE id = ${planned}`?.id;
    return (await as(ana).put(`v5/workouts/${id}/${path}`)).body.workoutSets as WorkoutSetReply[];
  };
  const [first, second] = db.all<{ id: number }>`
    SELECT workout_set.id FROM workout_set JOIN program_workout USING (workout_id) WHERE program_workout.id = ${planned}`;
  const [{ workoutSetExercises = [] }] = await change(
    `mergeWorkoutSets?workoutSetIds=${first.id},${second.id}`,
  );

  const { body } = await as(ana).get(
    `3.0/athlete/programworkout/range?startDate=${MONDAY}&endDate=${MONDAY}`,
  );
  const [session] = body as ProgramWorkoutPayload[];
  const [, log] = session.summarizedSavedWorkout.saved_workout.workoutSets[0].workoutSetExercises;
  const row = { title: 'Row', param1Type: REPS, param2Type: 0, videoUrl: null, instructions: null };
  const { id: rowId } = (await as(ana).post('v5/users/exercises', row)).body;
  await as(ana).put(`v5/savedWorkoutSetExercises/${log.id}?exerciseId=${rowId}`);
  await as(ana).put(`v5/users/exercises/${rowId}`, { title: 'Barbell Row' });
  const apart = await change(`splitWorkoutSet?splitAt=${workoutSetExercises[1].id}`);
  expect(apart.map(({ title }) => title)).toEqual(['Back Squat', 'Barbell Row']);
});

test('a block that is only described can’t be joined: it keeps its text', async () => {
  const { db, as, coach, workout, blocks, read } = testPrescribing();
  db.insert('workout_set', { workout_id: workout, order: 4, title: 'Cool-down', instruction: 'Walk home' });
  const [, , last, described] = blocks(await read());
  const join = `v5/workouts/${workout}/mergeWorkoutSets?workoutSetIds=${last.id},${described.id}`;
  expect((await as(coach).put(join)).status).toBe(409);
  expect((await read()).workoutSets?.[3]).toMatchObject({ instruction: 'Walk home' });
});

test('what others train by keeps what it asks for, and takes new words', async () => {
  const { db, as, coach, ownCalendar, squats, workout, squat, blocks, read, publish } = testPrescribing();
  const [a, b, c] = blocks(await read());
  const { put, delete: remove } = as(coach);
  const prescribe = (values: object) => put(`v5/workoutSetExercises/${a.exercises[0]}`, values);
  await prescribe({ param2Data1: 100 });
  await publish();
  const published = await read();
  const changes = {
    value: () => prescribe({ param2Data1: 95 }),
    sets: () => prescribe({ setCount: 4 }),
    score: () => put(`v5/workoutSets/${a.id}`, { leaderboardType: TIME }),
    order: () => put(`v5/workouts/${workout}/reorderWorkoutSets`, [c.id, b.id, a.id]),
    superset: () => put(`v5/workouts/${workout}/mergeWorkoutSets?workoutSetIds=${a.id},${b.id}`),
    addition: () =>
      put(`v5/workouts/${workout}/addExercises`, { exercises: [{ exerciseId: squat, order: 1 }] }),
    exercise: () => remove(`v5/workoutSetExercises/${a.exercises[0]}`),
    block: () => remove(`v5/workoutSets/${a.id}`),
  };
  for (const [what, change] of Object.entries(changes)) {
    expect({ [what]: (await change()).status }).toEqual({ [what]: 409 });
  }
  expect(await read()).toEqual(published);

  const open = [
    // The answer was lost.
    await prescribe({ param2Data1: 100, param2Data9: '' }),
    await put(`v5/workouts/${workout}/reorderWorkoutSets`, [a.id, b.id, c.id]),
    await prescribe({ instruction: 'Slow' }),
    await put(`v5/workoutSets/${a.id}`, { title: 'Heavy' }),
    await put(`v5/workouts/${workout}`, { title: 'Monday' }),
  ];
  expect(open.map(({ status }) => status)).toEqual([200, 200, 200, 200, 200]);
  expect(await read()).toMatchObject({
    title: 'Monday',
    workoutSets: [
      { title: 'Heavy', workoutSetExercises: [{ instruction: 'Slow', param2Data1: 100 }] },
      {},
      {},
    ],
  });

  // One's own sessions are always published.
  addSession(db, ownCalendar(coach), MONDAY, squats);
  const own = db.get<{ id: number }>`SELECT max(id) AS id FROM workout_set_exercise`;
  expect((await put(`v5/workoutSetExercises/${own?.id}`, { setCount: 4 })).status).toBe(200);
});

test('an athlete’s own exercises go into what a coach plans for that athlete alone', async () => {
  const { db, as, coach, ana, workout, squats } = testPrescribing();
  const own = { title: 'Rope climb', param1Type: REPS, param2Type: 0, videoUrl: null, instructions: null };
  const { id: exerciseId } = (await as(ana).post('v5/users/exercises', own)).body;
  const circuit = { title: 'Ropes', leaderboard: 0, exerciseIds: [exerciseId] };
  const { id: circuitId } = (await as(ana).post('v5/users/circuits', circuit)).body;

  const { body: calendar } = await as(coach).get(`v5/calendars/athletes/${ana}/coachAthleteTeam`);
  const planned = addSession(db, calendar.id, MONDAY, squats, false);
  const { id } =
    db.get<{ id: number }>`SELECT workout_id AS id FROM program_workout WHERE id = ${planned}` ?? {};
  const exercises = [1, 2].map((order) => ({ exerciseId, order }));
  const add = (workoutId = workout) => [
    as(coach).put(`v5/workouts/${workoutId}/addExercises`, {
      exercises,
      circuits: [{ circuitId, order: 3 }],
    }),
    as(coach).put(`v5/workouts/${workoutId}/addSuperset`, { exercises }),
  ];
  const statuses = async (calls: Promise<{ status: number }>[]) =>
    (await Promise.all(calls)).map(({ status }) => status);
  expect(await statuses(add(id))).toEqual([200, 200]);
  expect(await statuses([...add(), as(coach).post('v5/users/circuits', circuit)])).toEqual([404, 404, 404]);
});

test('a session has 26 blocks at most', async () => {
  const { as, coach, workout, squat, blocks, read } = testPrescribing();
  const add = (count: number) =>
    as(coach).put(`v5/workouts/${workout}/addExercises`, {
      exercises: Array.from({ length: count }, (_, index) => ({ exerciseId: squat, order: index + 1 })),
    });
  expect((await add(24)).status).toBe(400);
  await add(23);
  const [a, b] = blocks(await read());
  await as(coach).put(`v5/workouts/${workout}/mergeWorkoutSets?workoutSetIds=${a.id},${b.id}`);
  await add(1);
  const split = await as(coach).put(`v5/workouts/${workout}/splitWorkoutSet?splitAt=${b.exercises[0]}`);
  expect(split.status).toBe(400);
});

test('a call that is repeated is done once, and answered with how things stand by then', async () => {
  const { as, coach, workout, squat, blocks } = testPrescribing();
  const add = async () => {
    const { body } = await as(coach, { 'idempotency-key': 'k' }).put(`v5/workouts/${workout}/addExercises`, {
      exercises: [{ exerciseId: squat, order: 1 }],
    });
    return body as WorkoutReply;
  };
  const added = blocks(await add())[3];
  await as(coach).put(`v5/workoutSetExercises/${added.exercises[0]}`, { param1Data1: 8 });
  const again = await add();
  expect(blocks(again)).toHaveLength(4);
  expect(again.workoutSets?.[3].workoutSetExercises).toMatchObject([{ param1Data1: 8 }]);
});

test('a prescription takes what it is sent, and the athlete reads it', async () => {
  const { as, coach, workout, blocks, read, sessionOf } = testPrescribing();
  const [{ id: block, exercises }] = blocks(await read());
  const prescribe = (values: object) => as(coach).put(`v5/workoutSetExercises/${exercises[0]}`, values);
  await prescribe({ param2Data1: '12.', param2Data2: 'MAX', param2Data3: '', title: 'Another exercise' });
  await prescribe({ setCount: 4, param1Data4: '08' });
  expect((await read()).workoutSets?.[0].workoutSetExercises?.[0]).toMatchObject({
    exercise: { title: 'Back Squat' },
    setCount: 4,
    param1Data1: 5,
    param1Data4: 8,
    param2Data1: 12,
    param2Data2: 'MAX',
    param2Data3: null,
  });
  expect((await sessionOf()).workoutSets[0].workoutSetExercises[0].abr).toBe('5, 5, 5, 8 @ 12, MAX, _, _ lb');
  expect((await prescribe({ setCount: 11 })).status).toBe(400);

  await as(coach).put(`v5/workoutSets/${block}`, { title: 'Test', isLeaderboard: 1 });
  await as(coach).put(`v5/workoutSets/${block}`, { leaderboardType: TIME });
  expect((await read()).workoutSets?.[0]).toMatchObject({
    title: 'Test',
    isLeaderboard: true,
    leaderboardType: TIME,
  });
  await as(coach).put(`v5/workoutSets/${block}`, { isLeaderboard: 0 });
  expect((await read()).workoutSets?.[0]).toMatchObject({ isLeaderboard: false, leaderboardType: 0 });
  await as(coach).put(`v5/workouts/${workout}`, { instruction: 'Warm up' });
  expect((await read()).instruction).toBe('Warm up');
});

test('only those who may write a session change it', async () => {
  const { db, as, coach, ana, otherCoach, stranger, workout, squat, blocks, read } = testPrescribing();
  const template = copyWorkout(db, workout, { ownerId: ana });
  const exercise = { exerciseId: squat, order: 1 };

  /** How every call is answered, deletions last. */
  async function statuses(person: number, workoutId: number) {
    const [a, b] = db.all<{ id: number; exercise: number }>`
      SELECT workout_set.id, planned.id AS exercise FROM workout_set
      JOIN workout_set_exercise AS planned ON workout_set_id = workout_set.id
      WHERE workout_id = ${workoutId} ORDER BY workout_set."order"`;
    const all = db.all<{ id: number }>`SELECT id FROM workout_set WHERE workout_id = ${workoutId}`;
    const { put, delete: remove } = as(person);
    const replies = [
      await put(`v5/workouts/${workoutId}`, { title: 'Theirs' }),
      await put(`v5/workoutSets/${a.id}`, { title: 'Theirs' }),
      await put(`v5/workoutSetExercises/${a.exercise}`, { param1Data1: 1 }),
      await put(
        `v5/workouts/${workoutId}/reorderWorkoutSets`,
        all.map(({ id }) => id),
      ),
      await put(`v5/workouts/${workoutId}/mergeWorkoutSets?workoutSetIds=${a.id},${b.id}`),
      await put(`v5/workouts/${workoutId}/splitWorkoutSet?splitAt=${b.exercise}`),
      await put(`v5/workouts/${workoutId}/addExercises`, { exercises: [exercise] }),
      await put(`v5/workouts/${workoutId}/addSuperset`, { exercises: [exercise, { ...exercise, order: 2 }] }),
      await remove(`v5/workoutSetExercises/${b.exercise}`),
      await remove(`v5/workoutSets/${a.id}`),
    ];
    return [...new Set(replies.map(({ status }) => status))];
  }

  const before = await read();
  for (const person of [ana, otherCoach, stranger]) expect(await statuses(person, workout)).toEqual([404]);
  expect(await read()).toEqual(before);
  expect(await statuses(coach, template)).toEqual([404]);
  expect(await statuses(coach, workout)).toEqual([200]);
  expect(await statuses(ana, template)).toEqual([200]);

  // An exercise of another session is none of this one.
  const foreign = copyWorkout(db, workout, { ownerId: coach });
  const [{ exercises }] = blocks(await read());
  const split = await as(coach).put(`v5/workouts/${foreign}/splitWorkoutSet?splitAt=${exercises[0]}`);
  expect(split.status).toBe(409);
});
