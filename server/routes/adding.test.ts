/*
 * Checks how exercises are added to a session that is already planned, and how a planned exercise
 * is swapped for another. On a team's calendar additions are kept apart from the plan that the
 * team shares, while on the athlete's own calendar they become part of the plan. Each test starts
 * from withSession, sends its changes as different users, and calls read to see the session as ana
 * gets it.
 */
import type { ProgramWorkoutPayload } from '@/training/api';
import { addSession } from '../demo/planning.ts';
import { PERCENT, REPS, TIME, WEIGHT } from '../rules/kinds.ts';
import { testTraining } from '../testTraining.ts';

/** A session of ana's today: of her team, or her own. */
async function withSession(isOwn = false) {
  const training = testTraining();
  const { db, as, ana, today, squats, team, ownCalendar } = training;
  addSession(db, isOwn ? ownCalendar(ana) : team, today, squats);
  // Asks for today alone and takes the first workout. The workout's id is added to the saved
  // session because the personal calendar's routes go by workout, and the others by session.
  const read = async () => {
    const path = `3.0/athlete/programworkout/range?startDate=${today}&endDate=${today}`;
    const [{ summarizedSavedWorkout }] = (await as(ana).get(path)).body as ProgramWorkoutPayload[];
    return { ...summarizedSavedWorkout.saved_workout, workoutId: summarizedSavedWorkout.workout.id };
  };
  return { ...training, read, session: await read() };
}

/**
 * Numbers ids from 1: [7, 9] becomes 7 with order 1 and 9 with order 2.
 */
const inOrder = (ids: number[]) => ids.map((id, index) => ({ id, order: index + 1 }));

test('an athlete, and the own coach, add exercises to a session; the plan of the others stays', async () => {
  const { as, db, ana, kai, coach, stranger, bench, squat, session, read } = await withSession();
  const path = `v5/savedWorkouts/${session.id}`;
  // Marked as completed first, so that the test can see additions open the session again.
  db.update('saved_workout', session.id, { completed: true });
  // The order is told by its numbers, not by the place in the list.
  const chosen = inOrder([bench, squat]).reverse();
  expect((await as(ana).put(`${path}/addExercises`, { exercises: chosen })).status).toBe(200);
  // Separate exercises make a block each, a superset one block for both: three added blocks in
  // all.
  expect((await as(coach).put(`${path}/addSuperset`, { exercises: inOrder([squat, bench]) })).status).toBe(
    200,
  );
  const { completed, workoutSets, addedWorkoutSets } = await read();
  expect([Boolean(completed), workoutSets.length]).toEqual([false, 1]);
  expect(addedWorkoutSets).toMatchObject([
    { workoutSetExercises: [{ exercise_id: bench, no_sets: 0, param_count: 1, param_1_data_1: null }] },
    { workoutSetExercises: [{ exercise_id: squat }] },
    { workoutSetExercises: [{ exercise_id: squat }, { exercise_id: bench }] },
  ]);
  // The shared plan still has its single block, as the additions are stored with ana's session.
  expect(db.all`SELECT id FROM workout_set`).toHaveLength(1);

  // The first two callers may not reach ana's session. Ana may, but the exercise belongs to the
  // stranger; all three get the same 404.
  const foreign = db.insert('exercise', { userId: stranger, title: 'Secret', param1Type: REPS });
  for (const [caller, id] of [
    [kai, bench],
    [stranger, bench],
    [ana, foreign],
  ]) {
    expect((await as(caller).put(`${path}/addExercises`, { exercises: inOrder([id]) })).status).toBe(404);
  }
});

test('on the own calendar exercises and circuits become the plan, up to 26 blocks', async () => {
  const { as, db, ana, coach, bench, squat, session, read } = await withSession(true);
  // The circuit's fields come back under other names: leaderboard 4 as test_type 4 with is_test,
  // and instructions as instruction.
  const circuitId = db.insert('circuit', {
    userId: ana,
    title: 'Ladder',
    instructions: 'Go',
    leaderboard: 4,
  });
  db.run`INSERT INTO circuit_exercise VALUES (${circuitId}, 1, ${squat})`;
  const path = `v5/personalCalendar/workouts/${session.workoutId}`;
  // The two lists share one numbering, so the circuit with order 2 lands between the exercises
  // with 1 and 3.
  const selection = {
    exercises: [
      { exerciseId: bench, order: 1 },
      { exerciseId: squat, order: 3 },
    ],
    circuits: [{ circuitId, order: 2 }],
  };
  const pair = selection.exercises;
  // Even ana's coach is refused here: the calendar has to belong to the caller.
  expect((await as(coach).put(`${path}/addExercises`, selection)).status).toBe(404);
  await as(ana).put(`${path}/addExercises`, selection);
  await as(ana).put(`${path}/addSuperset`, { exercises: pair });
  const { workoutSets, addedWorkoutSets } = await read();
  expect(addedWorkoutSets).toEqual([]);
  // The first block is the squats planned at the start, so the four new ones begin after it.
  expect(workoutSets.slice(1)).toMatchObject([
    { title: 'Bench Press', workoutSetExercises: [{ exercise_id: bench, param_count: 1 }] },
    { workout_combo_title: 'Ladder', instruction: 'Go', is_test: true, test_type: 4, plain_text: true },
    { title: 'Back Squat' },
    { is_super_set: true, workoutSetExercises: [{ exercise_id: bench }, { exercise_id: squat }] },
  ]);

  // Five blocks are there by now: the planned one, three from the selection and the superset.
  // Another 22 would make 27 and are refused; 21 make exactly 26. The final count also shows that
  // the refused request left nothing behind.
  const many = Array.from({ length: 22 }, (_, index) => ({ exerciseId: bench, order: index + 1 }));
  expect((await as(ana).put(`${path}/addExercises`, { exercises: many })).status).toBe(400);
  expect((await as(ana).put(`${path}/addExercises`, { exercises: many.slice(1) })).status).toBe(200);
  expect((await read()).workoutSets).toHaveLength(26);
});

test.each([
  // Kinds before and of the other exercise; kinds after, the second set with 8 reps or 8 as the load, and what is left of the plan.
  [[REPS, WEIGHT], [REPS, WEIGHT], [REPS, WEIGHT], [8, ''], '3 x 8'],
  [[REPS, PERCENT], [REPS, WEIGHT], [REPS, PERCENT], [8, 139], '3 x 8 @ 75%'],
  [[WEIGHT, REPS], [WEIGHT, TIME], [WEIGHT, TIME], [8, ''], '3 @ 8 lb'],
  [[WEIGHT, REPS], [TIME, 0], [TIME, 0], ['', ''], '3 sets'],
] as const)('a swap of %j for %j', async (before, other, kinds, [first, second], plan) => {
  const { as, db, ana, kai, bench, session, read } = await withSession();
  const [{ id }] = session.workoutSets[0].workoutSetExercises;
  // Gives the planned exercise the kinds of the row, and its sets the values 8 and 75, before the
  // swap. What 75 means depends on the second kind: a weight, a percentage or repetitions.
  db.run`UPDATE workout_set_exercise SET param1Type = ${before[0]}, param2Type = ${before[1]}`;
  db.run`UPDATE prescribed_value SET param1Data = 8, param2Data = 75`;
  db.update('exercise', bench, { param1Type: other[0], param2Type: other[1] });
  // Matters for the percentage row: 75% of 185 is 138.75, which is shown as a load of 139.
  db.run`INSERT INTO working_max VALUES (${ana}, ${bench}, 185)`;
  const swap = `v5/savedWorkoutSetExercises/${id}?exerciseId=${bench}`;
  // Kai is refused before ana swaps, so the results below come from her request alone.
  expect((await as(kai).put(swap, {})).status).toBe(404);
  expect((await as(ana).put(swap, {})).body).toMatchObject({
    exercise: { title: 'Bench Press' },
    param_1_type: kinds[0],
    param_2_type: kinds[1],
  });
  const [exercise] = (await read()).workoutSets[0].workoutSetExercises;
  // Looks at the second set. A value that is missing counts as an empty string, whether it is null
  // or undefined.
  expect([exercise.param_1_data_2 ?? '', exercise.param_2_data_2 ?? '']).toEqual([first, second]);
  expect(exercise.abr).toBe(plan);
});
