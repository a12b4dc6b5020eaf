/*
 * Calls the exercise and circuit routes as different people and checks the replies, each test in a
 * world of its own from `testTraining`. The first test is one chain: the coach's exercise goes
 * into an athlete's circuit, is deleted, and must still be accepted when that circuit is edited,
 * so its steps can't be reordered. The second fills the recent list from logged sessions, then
 * from planned ones.
 */
import { addSession } from '../demo/planning.ts';
import { addDays } from '../rules/dates.ts';
import { REPS, WEIGHT } from '../rules/kinds.ts';
import { testTraining } from '../testTraining.ts';

/**
 * A `param2Type` of 0 means no second value, so the prescription is plain 'Reps' until the later
 * change adds a weight.
 */
const lunge = { title: 'Lunge', param1Type: REPS, param2Type: 0, videoUrl: null, instructions: 'Tall' };
/**
 * Sorted, so comparisons test which titles are there and not their order; expected lists must be
 * sorted too.
 */
const titles = (body: unknown) => (body as { title: string }[]).map(({ title }) => title).sort();

test('own exercises are made, changed and deleted; what uses them keeps them', async () => {
  const { as, db, ana, kai, coach, stranger, otherCoach, squat } = testTraining();
  const { body: made } = await as(coach).post('v5/users/exercises', lunge);
  expect(made).toMatchObject({ title: 'Lunge', userId: coach, prescription: 'Reps', hasVideo: false });

  // The coach's own and the shared ones are there for the athletes, to nobody else.
  const listFor = async (caller: number, userId = caller) =>
    (await as(caller).get(`v5/users/exercises?teamId=1&userId=${userId}`)).body;
  expect(titles(await listFor(ana))).toEqual(['Back Squat', 'Bench Press', 'Lunge']);
  expect(titles(await listFor(coach, kai))).toHaveLength(3);
  expect(titles(await listFor(stranger))).toHaveLength(2);
  expect(await listFor(otherCoach, kai)).toMatchObject({ status: 404 });

  const isAvailable = async (title: string) =>
    (await as(coach).get(`v5/users/exercises/isAvailable/${encodeURIComponent(title)}`)).body.isAvailable;
  // Only the caller's own titles count, in whatever case: 'Lunge' takes 'lunge', while the shared
  // 'Back Squat' is free. The slash and question mark in the last one would break the path if not
  // encoded.
  expect(await Promise.all(['lunge', 'Back Squat', 'Lunge 1/2?'].map(isAvailable))).toEqual([
    false,
    true,
    true,
  ]);

  const path = `v5/users/exercises/${made.id}`;
  // Its own title in another case isn't taken, because the check leaves out the exercise being
  // changed.
  const changed = { title: 'lunge ', param2Type: WEIGHT };
  expect((await as(coach).put(path, changed)).body).toMatchObject({
    prescription: 'Reps x Weight (lb)',
    instructions: 'Tall',
  });
  const { body: circuit } = await as(ana).post('v5/users/circuits', {
    title: 'Legs',
    leaderboard: 4,
    exerciseIds: [made.id, squat],
  });
  expect(circuit).toMatchObject({ isCircuit: true, prescription: 'Time', exerciseIds: [made.id, squat] });

  for (const [caller, call, body] of [
    [coach, 'v5/users/exercises', lunge], // taken
    [ana, 'v5/users/exercises', { ...lunge, title: ' ' }],
    [ana, 'v5/users/exercises', { ...lunge, param2Type: 16 }], // there is no such kind
    [stranger, 'v5/users/circuits', { title: 'Legs', leaderboard: 0, exerciseIds: [made.id] }],
    [ana, 'v5/users/circuits', { title: 'Legs twice', leaderboard: 0, exerciseIds: [squat, squat] }],
  ] as const) {
    expect((await as(caller).post(call, body)).status).toBeGreaterThanOrEqual(400);
  }
  expect((await as(ana).put(path, lunge)).status).toBe(404);
  expect((await as(ana).delete(`v5/exercises/${made.id}`)).status).toBe(404);
  expect((await as(kai).delete(`v5/users/circuits/${circuit.id}`)).status).toBe(404);

  expect((await as(coach).delete(`v5/exercises/${made.id}`)).status).toBe(200);
  expect(titles(await listFor(ana))).toHaveLength(2);
  // A circuit can still be changed when the exercise has left the library, and its maker the team.
  db.run`DELETE FROM license WHERE user_id = ${ana}`;
  // `made.id` is already in the circuit, so it skips the check that added exercises go through.
  const edited = { title: 'Legs!', exerciseIds: [made.id] };
  expect((await as(ana).put(`v5/users/circuits/${circuit.id}`, edited)).body).toMatchObject({
    ...edited,
    leaderboard: 4,
  });
});

test('the recent ones are the ten that were logged or planned last, however long ago', async () => {
  const { as, db, team, coach, ana, squats, today, log } = testTraining();
  // In rising order, so the first ten are the latest: 2001 and 3000 drop out.
  const daysAgo = [1, 2, 8, 29, 31, 90, 364, 366, 700, 2000, 2001, 3000];
  const exercises = daysAgo.map((days) =>
    db.insert('exercise', { userId: 1, title: `Lift ${days}`, param1Type: REPS }),
  );
  const recent = async (user: number) => titles((await as(user).get('v5/users/exercises/recent')).body);
  for (const [index, days] of daysAgo.entries()) {
    log(addDays(today, -days), [[5, 100]], { exercise: exercises[index] });
  }
  expect(await recent(ana)).toEqual(titles(daysAgo.slice(0, 10).map((days) => ({ title: `Lift ${days}` }))));

  // Of what is planned for days to come the newest plans count.
  db.run`DELETE FROM program_workout`;
  for (const [index, exercise] of exercises.entries()) {
    const [block] = squats.blocks;
    const exercises = block.exercises?.map((planned) => ({ ...planned, exercise }));
    // Later plans get earlier days, from 90 ahead down to 79, so choosing by day instead of by
    // newest plan would give the wrong ten.
    addSession(db, team, addDays(today, 90 - index), { ...squats, blocks: [{ ...block, exercises }] });
  }
  expect(await recent(coach)).toEqual(titles(daysAgo.slice(2).map((days) => ({ title: `Lift ${days}` }))));
});
