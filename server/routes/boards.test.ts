import type { BoardReply, LiftStandingReply } from '@/leaderboard/api';
import { addSession } from '../demo/planning.ts';
import { SCORE } from '../rules/kinds.ts';
import { PROGRAM_START } from '../rules/programs.ts';
import { type LoggedSet, startedSession, testTraining } from '../testTraining.ts';

const world = testTraining();
const { db, as, log, ana, kai, stranger, otherCoach, coach, squat } = world;

/** Everybody weighs the same and may be compared; `hidden` wants to be on nobody else's board. */
db.run`UPDATE user SET weight_lbs = 180, date_of_birth = '1990-01-01', gender_enum = 1, profile_validated = 1`;

const lift = (athlete: number, sets: LoggedSet[], day = '2024-01-10') => log(day, sets, { athlete });

const board = async (reader: number, query = 'reps=5') => {
  const { body } = await as(reader).get(`v5/exercises/${squat}/liftLeaderboard?${query}`);
  const { sections, userRow } = body as BoardReply;
  return {
    rows: sections.flatMap(({ rows }) => rows.map(({ userId, rank, value }) => [userId, rank, value])),
    own: userRow && [userRow.rank, userRow.value],
  };
};

test('the board follows what is logged: ties, corrections, missed and deleted sets, and the hidden', async () => {
  const mine = lift(ana, [[5, 200]]);
  const theirs = lift(stranger, [[5, 200]]);
  lift(otherCoach, [
    [5, 180],
    [5, 300, 2],
    [3, 400],
  ]);
  lift(kai, [[5, 150]]);
  expect(await board(ana)).toEqual({
    rows: [
      [ana, 1, 200],
      [stranger, 1, 200],
      [otherCoach, 3, 180],
      [kai, 4, 150],
    ],
    own: [1, 200],
  });

  // 100 kg, which reads 220.5 lb, and what was typed like that.
  lift(kai, [[12, 100 / 0.45359237]]);
  lift(stranger, [[12, 220.5]]);
  for (const reader of [ana, kai]) {
    expect((await board(reader, 'reps=12')).rows.map(([, rank]) => rank)).toEqual([1, 1]);
  }

  // A session that was moved takes the date of its record along.
  db.update('saved_workout', mine.id, { date_rescheduled: '2024-01-12' });
  const { sections } = (await as(ana).get(`v5/exercises/${squat}/liftLeaderboard?reps=5`)).body as BoardReply;
  expect(sections[0].rows.map(({ date }) => date)).toEqual([
    '2024-01-10',
    '2024-01-12',
    '2024-01-10',
    '2024-01-10',
  ]);

  // A corrected result counts with its new value at once, a deleted one no more.
  db.run`UPDATE logged_value SET param_2_data = 170 WHERE saved_workout_set_exercise_id = ${mine.exerciseId}`;
  db.run`DELETE FROM saved_workout WHERE id = ${theirs.id}`;
  db.run`UPDATE user SET exclude_from_leaderboards = 1 WHERE id = ${otherCoach}`;
  expect(await board(ana)).toEqual({
    rows: [
      [ana, 1, 170],
      [kai, 2, 150],
    ],
    own: [1, 170],
  });
  expect((await board(otherCoach)).own).toEqual([1, 180]);
  db.run`UPDATE user SET gender_enum = 2 WHERE id = ${kai}`;
  expect((await board(ana, 'reps=5&gender=2')).rows).toEqual([[kai, 1, 150]]);
});

test('a percentile is the share of others whom the lift beats; the goal is the next step that passes somebody', async () => {
  const people = Array.from({ length: 12 }, (_, index) => {
    const id = db.insert('user', {
      username: `lifter${index}`,
      email: `lifter${index}@example.com`,
      date_created: 1,
      weight_lbs: 180,
      profile_validated: 1,
      date_of_birth: '1990-01-01',
    });
    lift(id, [[8, 100 + 10 * index]]);
    return 100 + 10 * index;
  });
  lift(ana, [[8, 142]]);
  const standing = async (reader: number, query: string) =>
    (await as(reader).get(`v5/exercises/${squat}/relationalStats?${query}`)).body as LiftStandingReply;
  const beaten = people.filter((weight) => weight < 142).length;
  expect(await standing(ana, `userId=${ana}&reps=8`)).toEqual({
    percentile: Math.round((100 * beaten) / people.length),
    scaledPercentile: Math.round((100 * beaten) / people.length),
    goal: { weightIncrease: 10, weightIncreaseUnits: 'lb', numberOfPeople: 1 },
  });
  // Too few people have done five, and a stranger may not ask for her.
  expect(await standing(ana, 'reps=5')).toMatchObject({ percentile: null, scaledPercentile: null });
  expect((await as(stranger).get(`v5/exercises/${squat}/relationalStats?userId=${ana}`)).status).toBe(404);
  expect((await as(coach).get(`v5/exercises/${squat}/relationalStats?userId=${ana}&reps=8`)).status).toBe(
    200,
  );
});

test('a circuit is compared with those who did it the same way, and the named result passes them', async () => {
  const circuit_id = db.insert('circuit', { userId: 1, title: 'Ladder', leaderboard: SCORE.time });
  const program_workout_id = addSession(db, world.team, '2024-01-10', {
    title: 'Engine',
    blocks: [
      { title: 'Ladder', circuit_id, leaderboardType: SCORE.time },
      { title: 'Again', circuit_id, leaderboardType: SCORE.time },
    ],
  });
  const blocks = db.all<{ id: number }>`SELECT id FROM workout_set WHERE circuit_id = ${circuit_id}`;
  const run = (user_id: number, scores: [score: number, rx: boolean][]) => {
    const saved_workout_id = db.insert('saved_workout', { user_id, program_workout_id });
    for (const [index, [test_data_1, rx]] of scores.entries()) {
      db.insert('saved_workout_set', { saved_workout_id, workout_set_id: blocks[index].id, test_data_1, rx });
    }
  };
  run(ana, [
    [300, true],
    [260, false],
  ]);
  run(stranger, [
    [290, true],
    [255.5, false],
  ]);
  run(otherCoach, [[255.5, false]]);
  const standing = async (rx: number) =>
    (await as(ana).get(`v5/circuits/${circuit_id}/revevOv/relationalStats?rx=${rx}&gender=0`)).body;
  db.run`UPDATE user SET exclude_from_leaderboards = 0`;
  expect(await standing(1)).toMatchObject({
    formattedValue: '05:00.00',
    goal: { formattedValue: '04:49.99', numberOfPeople: 1 },
  });
  expect(await standing(2)).toMatchObject({
    formattedValue: '04:20.00',
    goal: { formattedValue: '04:15.49', numberOfPeople: 2 },
  });
});

test('a long board sends its top and the surroundings of the caller, and no shared rank is cut', async () => {
  for (let index = 0; index < 300; index += 1) {
    const id = db.insert('user', {
      username: `many${index}`,
      email: `many${index}@example.com`,
      date_created: 1,
      weight_lbs: 180,
      profile_validated: 1,
    });
    lift(id, [[2, 500 - 5 * Math.floor(index / 4)]]);
  }
  lift(ana, [[2, 100]]);
  const { body } = await as(ana).get(`v5/exercises/${squat}/liftLeaderboard?reps=2`);
  const { sections, numberOfRecordsInFullLeaderboard, userRow } = body as BoardReply;
  expect(numberOfRecordsInFullLeaderboard).toBe(301);
  expect(sections.map(({ isEndOfLeaderboard }) => isEndOfLeaderboard)).toEqual([false, true]);
  const ranks = sections.flatMap(({ rows }) => rows.map(({ rank }) => rank));
  for (const rank of new Set(ranks)) {
    expect(ranks.filter((other) => other === rank)).toHaveLength(rank === userRow?.rank ? 1 : 4);
  }
});

test('a like comes, goes and tells the athlete; a stranger to the session cannot give one', async () => {
  const session = lift(ana, [[5, 100]]);
  const { saved_workout_set_id: result } = db.get<{ saved_workout_set_id: number }>`
    SELECT saved_workout_set_id FROM saved_workout_set_exercise WHERE id = ${session.exerciseId}` ?? {
    saved_workout_set_id: 0,
  };
  db.update('saved_workout_set', result, { test_data_1: 90 });
  const like = (person: number) => as(person).post(`1.0/athlete/leaderboard/likeResult/null/1/${result}`);
  const likes = () =>
    db.all<{ user_id: number }>`SELECT user_id FROM result_like`.map(({ user_id }) => user_id);
  expect((await like(stranger)).status).toBe(404);
  await like(coach);
  expect(likes()).toEqual([coach]);
  expect(db.all`SELECT 1 FROM notification WHERE user_id = ${ana}`).toHaveLength(1);
  await like(coach);
  expect(likes()).toEqual([]);
});

test('whoever hides from strangers is on the board of the team, and not on that of everybody', async () => {
  const training = testTraining();
  training.squats.blocks[0].leaderboardType = SCORE.time;
  const { as, db, ana, kai, coach, team, session, block } = await startedSession(training);
  await as(ana).put(`1.0/athlete/savedworkoutset/${block.id}`, { test_data_1: '90' });
  db.run`UPDATE user SET exclude_from_leaderboards = 1 WHERE id = ${ana}`;
  const planned = db.get<{ id: number }>`
    SELECT program_workout_id AS id FROM saved_workout WHERE id = ${session.id}`?.id;
  const namesOn = async (person: number, scope: string) => {
    const { body } = await as(person).get(`3.0/athlete/leaderboard/${scope}${planned}`);
    return (Object.values(body.leaderboardData).flat() as { athleteName: string }[]).map(
      ({ athleteName }) => athleteName,
    );
  };
  for (const person of [ana, kai, coach]) expect(await namesOn(person, `${team}/`)).toEqual(['ana']);
  expect([await namesOn(ana, ''), await namesOn(kai, ''), await namesOn(coach, '')]).toEqual([
    ['ana'],
    [],
    [],
  ]);
});

test('those who follow a program share its boards: they like each other’s results, and a coach reads them as the athlete does', async () => {
  const { as, db, ana, coach, kai, stranger, otherCoach, otherTeam, ownCalendar, read, today } =
    testTraining();
  const { organisation_id } =
    db.get<{ organisation_id: number }>`SELECT organisation_id FROM team WHERE id = ${otherTeam}` ?? {};
  const owner = { organisation_id, owner_id: otherCoach };
  const program = db.insert('team', { type: 2, title: 'Base', is_free: 1, ...owner });
  const blocks = [{ title: 'Row', leaderboardType: SCORE.time }];
  addSession(db, program, PROGRAM_START, { title: 'Test', blocks });
  const row = async (person: number) => {
    const place = { fromCalendarId: program, toCalendarId: ownCalendar(person), startDate: today };
    await as(person).post('v5/addProgramToCalendar', place);
    const { id, workoutSets } = await read(person);
    await as(person).put(`1.0/athlete/savedworkoutset/${workoutSets[0].id}`, { test_data_1: '90' });
    const session = db.get<{ program_workout_id: number }>`SELECT * FROM saved_workout WHERE id = ${id}`;
    return { result: workoutSets[0].id, session: session?.program_workout_id };
  };
  const [own, other] = [await row(ana), await row(stranger)];

  const like = async (person: number, session = own.session) =>
    (await as(person).post(`1.0/athlete/leaderboard/likeResult/${program}/${session}/${other.result}`))
      .status;
  expect([await like(ana), await like(coach), await like(kai)]).toEqual([200, 200, 404]);

  const resultsFor = async (person: number, teamId: number) => {
    const path = `3.0/athlete/leaderboard/${teamId}/${own.session}?userId=${ana}`;
    const { status, body } = await as(person).get(path);
    return [status, Object.values(body.leaderboardData ?? {}).flat().length];
  };
  for (const reader of [ana, coach]) expect(await resultsFor(reader, program)).toEqual([200, 2]);
  expect(await resultsFor(coach, otherTeam)).toEqual([404, 0]);
  db.run`UPDATE user SET exclude_from_leaderboards = 1 WHERE id = ${stranger}`;
  expect(await resultsFor(ana, program)).toEqual([200, 1]);
});
