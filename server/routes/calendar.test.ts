import type { ProgramWorkoutPayload } from '@/training/api';
import { addSession } from '../demo/planning.ts';
import { addDays, daysBetween, now } from '../rules/dates.ts';
import { found } from '../rules/errors.ts';
import { REPS } from '../rules/kinds.ts';
import { PROGRAM_START, placeProgram } from '../rules/programs.ts';
import type { TeamRow } from '../tables.ts';
import { recordOf, testTraining } from '../testTraining.ts';

const MONDAY = '2024-12-30';
const day = (offset: number) => addDays(MONDAY, offset);

function testCalendar() {
  const training = testTraining();
  const { as, db, team, squats } = training;
  /** What stands on a person's calendar in the three weeks from MONDAY on: title, day and session. */
  const calendarOf = async (userId: number) => {
    const { body } = await as(userId).get(
      `3.0/athlete/programworkout/range?startDate=${day(0)}&endDate=${day(20)}&preview=false`,
    );
    return (body as ProgramWorkoutPayload[]).map(
      ({ id, date, summarizedSavedWorkout, workout_title, ...rest }) => ({
        ...rest,
        programWorkoutId: id,
        title: workout_title,
        day: summarizedSavedWorkout.saved_workout.date_rescheduled || date,
        session: summarizedSavedWorkout.saved_workout,
      }),
    );
  };
  const titled = (title: string) => ({ ...squats, title });
  const plan = (title: string, offset: number, teamId = team) =>
    addSession(db, teamId, day(offset), titled(title));
  const logIn = (
    userId: number,
    session: ProgramWorkoutPayload['summarizedSavedWorkout']['saved_workout'],
  ) => {
    const [exercise] = session.workoutSets[0].workoutSetExercises;
    return as(userId).put(`1.0/athlete/savedworkoutsetexercise/${exercise.id}`, {
      ...exercise,
      completed: false,
      instanceSetCount: 3,
      param_1_made: 1,
    });
  };
  return { ...training, calendarOf, plan, titled, logIn };
}

const days = (calendar: { title: string | null; day: string }[]) =>
  Object.fromEntries(calendar.map((session) => [session.title, session.day]));

test('moving a session with the later ones shifts them by as many days, before and after its own move', async () => {
  const { as, ana, db, calendarOf, plan, ownCalendar, logIn } = testCalendar();
  for (const [index, title] of ['A', 'B', 'Finished', 'D', 'Begun'].entries()) plan(title, 2 * index);
  plan('Own', 5, ownCalendar(ana));
  const calendar = await calendarOf(ana);
  const [b, finished, begun] = ['B', 'Finished', 'Begun'].map((title) =>
    found(calendar.find((session) => session.title === title)),
  );
  // What was done stays on its day.
  await as(ana).put(`1.0/athlete/savedworkout/${finished.session.id}`, { completed: '1' });
  await logIn(ana, begun.session);

  const later = `v5/savedWorkouts/${b.session.id}/futureSessionsToReschedule?dateRescheduled=${day(5)}`;
  const before = await as(ana).get(later);
  const move = { dateRescheduled: `${day(5)}T00:00:00.000Z` };
  for (let times = 0; times < 2; times++)
    await as(ana).put(`v5/savedWorkouts/${b.session.id}/reschedule`, move);
  const after = await as(ana).get(later);
  expect(after).toEqual(before);
  expect(after.body).toEqual([{ savedWorkoutId: expect.any(Number), dateRescheduled: day(9) }]);

  for (const dateRescheduled of ['2024-12-32', '0001-01-01', '9999-12-31']) {
    const reply = await as(ana).put(`v5/savedWorkouts/${b.session.id}/reschedule`, { dateRescheduled });
    expect(reply.status).toBe(400);
  }

  const [{ savedWorkoutId, dateRescheduled }] = after.body;
  await as(ana).put(`v5/savedWorkouts/${savedWorkoutId}/reschedule`, { dateRescheduled });
  expect(days(await calendarOf(ana))).toEqual({
    A: day(0),
    B: day(5),
    Finished: day(4),
    D: day(9),
    Begun: day(8),
    Own: day(5),
  });

  // Back on its own day it counts as never moved.
  await as(ana).put(`v5/savedWorkouts/${b.session.id}/reschedule`, { dateRescheduled: day(2) });
  expect(db.get`SELECT date_rescheduled FROM saved_workout WHERE id = ${b.session.id}`).toEqual({
    date_rescheduled: null,
  });
});

describe('a series that several people or devices move', () => {
  /** A to D, two days apart, and how the app moves one of them with the later ones. */
  async function testSeries() {
    const training = testCalendar();
    const { as, ana, calendarOf, plan } = training;
    const planned = ['A', 'B', 'C', 'D'].map((title, index) => plan(title, 2 * index));
    const sessions = (await calendarOf(ana)).map(({ session }) => session);
    const [a] = sessions;
    type Moves = { savedWorkoutId: number; dateRescheduled: string }[];
    /** A phone asks which ones follow, and then sends each. */
    function choose(person: number, to: string, secondsAgo: number) {
      const phone = as(person);
      const enteredAt = now() - secondsAgo;
      const move = (id: number, dateRescheduled: string, movesAlong?: boolean) =>
        phone.put(`v5/savedWorkouts/${id}/reschedule`, { dateRescheduled, enteredAt, movesAlong });
      return {
        async ask() {
          const path = `v5/savedWorkouts/${a.id}/futureSessionsToReschedule`;
          return (await phone.get(`${path}?dateRescheduled=${to}&enteredAt=${enteredAt}`)).body as Moves;
        },
        async send(moves: Moves) {
          await move(a.id, to);
          for (const { savedWorkoutId, dateRescheduled } of moves)
            await move(savedWorkoutId, dateRescheduled, true);
        },
      };
    }
    async function move(...choice: Parameters<typeof choose>) {
      const { ask, send } = choose(...choice);
      await send(await ask());
    }
    const read = async () => {
      const calendar = days(await calendarOf(ana));
      return ['A', 'B', 'C', 'D'].map((title) => daysBetween(MONDAY, calendar[title]));
    };
    return { ...training, planned, sessions, choose, move, read };
  }

  test('moves once: the later choice counts, and the later sessions keep their distance', async () => {
    const { ana, coach, move, read } = await testSeries();
    await move(coach, day(3), 60);
    expect(await read()).toEqual([3, 5, 7, 9]);
    // She does not see that yet, and chooses the same.
    await move(ana, day(3), 50);
    expect(await read()).toEqual([3, 5, 7, 9]);
    await move(ana, day(4), 40);
    expect(await read()).toEqual([4, 6, 8, 10]);
    // What the coach chose earlier, in a dead spot, arrives last.
    await move(coach, day(1), 45);
    expect(await read()).toEqual([4, 6, 8, 10]);
  });

  test('two tabs that send the same choice side by side do not pull it apart', async () => {
    const { ana, choose, read } = await testSeries();
    // The clock of the device is a little ahead.
    const { ask, send } = choose(ana, day(1), -1);
    const moves = await ask();
    await send(moves.slice(0, 1));
    await send(await ask());
    await send(moves);
    expect([await read(), await ask()]).toEqual([[1, 3, 5, 7], []]);
  });

  test('what was moved or trained since stays, and what was logged stays where it was done', async () => {
    const { as, ana, coach, sessions, planned, choose, move, read } = await testSeries();
    const [, b, c, d] = sessions;
    const log = ({ workoutSets }: typeof b, date: string, secondsAgo: number) => {
      const [exercise] = workoutSets[0].workoutSetExercises;
      return as(ana).put(`1.0/athlete/savedworkoutsetexercise/${exercise.id}`, {
        ...recordOf(exercise),
        param_1_made: 1,
        unsavedFields: ['param_1_made'],
        enteredAt: { param_1_made: now() - secondsAgo },
        day: date,
      });
    };
    const { ask, send } = choose(coach, day(1), 60);
    const moves = await ask();
    await as(ana).put(`v5/savedWorkouts/${b.id}/reschedule`, {
      dateRescheduled: day(3),
      enteredAt: now() - 50,
    });
    await log(c, day(4), 50);
    await send(moves);
    expect(await read()).toEqual([1, 3, 4, 7]);
    // Done in a cellar before anybody moved it: it was sent only now.
    await log(d, day(6), 70);
    expect(await read()).toEqual([1, 3, 4, 6]);

    // Moved one by one, a session takes its sets along, unless it was trained after the move.
    const byHand = (id: number, offset: number, secondsAgo: number) =>
      as(coach).put(`v5/savedWorkouts/${id}/reschedule`, {
        dateRescheduled: day(offset),
        enteredAt: now() - secondsAgo,
      });
    await byHand(d.id, 8, 40);
    await byHand(c.id, 9, 55);
    expect(await read()).toEqual([1, 3, 4, 8]);

    // What Ana has moved to a day stays there, also when the coach moves the plan to that day and on.
    for (const offset of [3, 5])
      await as(coach).put(`v5/programWorkouts/${planned[1]}`, { date: day(offset) });
    await move(coach, day(0), 30);
    expect(await read()).toEqual([0, 3, 4, 8]);
  });
});

test('sessions move with the later ones whose cards have the same heading', async () => {
  const { as, ana, db, team, calendarOf, plan, titled, ownCalendar } = testCalendar();
  const { organisation_id, owner_id } = found(db.get<TeamRow>`SELECT * FROM team WHERE id = ${team}`);
  const program = db.insert('team', { type: 2, title: 'Base', organisation_id, owner_id });
  addSession(db, program, PROGRAM_START, titled('Row'));
  const own = ownCalendar(ana);
  for (const week of [0, 7]) {
    plan(`Team ${week}`, week);
    plan(`Own ${week}`, week, own);
    placeProgram(db, program, own, day(week + 1));
    placeProgram(db, program, team, day(week + 2));
  }

  const calendar = await calendarOf(ana);
  const movedWith: Record<string, string[]> = {};
  for (const { session, title, day: from, team_title } of calendar.slice(0, 4)) {
    const { body } = await as(ana).get(
      `v5/savedWorkouts/${session.id}/futureSessionsToReschedule?dateRescheduled=${addDays(from, 1)}`,
    );
    movedWith[`${title} of ${team_title}`] = (body as { savedWorkoutId: number }[]).map(
      ({ savedWorkoutId }) => {
        const other = found(calendar.find((one) => one.session.id === savedWorkoutId));
        return `${other.title} of ${other.team_title}`;
      },
    );
  }
  expect(movedWith).toEqual({
    'Team 0 of Varsity': ['Row of Varsity', 'Team 7 of Varsity', 'Row of Varsity'],
    'Own 0 of ana': ['Own 7 of ana'],
    'Row of Base': ['Row of Base'],
    'Row of Varsity': ['Team 7 of Varsity', 'Row of Varsity'],
  });
});

test('what was logged stays when the membership ends, though the coach deletes the session later', async () => {
  const { as, ana, kai, coach, db, calendarOf, plan, logIn } = testCalendar();
  const planned = [plan('Done', 1), plan('Open', 3)];
  const links = planned.map((id) => `3.0/athlete/savedworkout/${id}`);
  for (const athlete of [ana, kai]) await logIn(athlete, (await calendarOf(athlete))[0].session);
  db.run`UPDATE license SET status = 4 WHERE user_id = ${ana}`;
  const kept = await calendarOf(ana);
  expect(days(kept)).toEqual({ Done: day(1) });
  expect((await as(ana).get(links[0])).body).toEqual({ date: 'Tue 12.31.24' });
  expect((await as(ana).get(links[1])).status).toBe(404);

  for (const id of planned) expect((await as(coach).delete(`v5/programWorkouts/${id}`)).status).toBe(200);
  expect(await calendarOf(ana)).toEqual(kept);
  expect(await calendarOf(kai)).toEqual([]);
});

test('a program is placed, moved and removed around what was logged', async () => {
  const { as, ana, stranger, db, team, otherTeam, calendarOf, titled, logIn, ownCalendar } = testCalendar();
  const { organisation_id } =
    db.get<{ organisation_id: number }>`SELECT organisation_id FROM team WHERE id = ${otherTeam}` ?? {};
  const program = db.insert('team', {
    type: 2,
    title: 'Base',
    organisation_id,
    owner_id: stranger,
    lengthWeeks: 1,
  });
  for (const [index, title] of ['P1', 'P2', 'P3'].entries()) {
    addSession(db, program, addDays(PROGRAM_START, 2 * index), titled(title));
  }
  const place = (date: string, id = 0) =>
    as(ana).put(`1.0/athlete/programming/updatePersonalCalendar/${program}/${date}/${id}`);
  expect((await place(day(0))).status).toBe(404);

  db.insert('license', { user_id: ana, team_id: program, joined_on: day(0) });
  expect((await as(ana).get('v5/programs/new')).body).toMatchObject({
    teamId: program,
    teamName: 'Base',
    duration: 1,
  });
  const placed = await place(day(0));
  expect(await place(day(0))).toEqual(placed);
  expect((await as(ana).get('v5/programs/new')).body).toEqual({});
  const calendar = await calendarOf(ana);
  expect(days(calendar)).toEqual({ P1: day(0), P2: day(2), P3: day(4) });
  expect(calendar[0]).toMatchObject({
    team_id: program,
    team_org_id: organisation_id,
    group_team_subscription_id: placed.body.id,
    personal_cal: false,
  });

  await logIn(ana, calendar[1].session);
  for (let times = 0; times < 2; times++) await place(day(7), placed.body.id);
  expect(days(await calendarOf(ana))).toEqual({ P1: day(7), P2: day(2), P3: day(11) });
  // What was chosen before, in a dead spot, does not pull a session out of it; what was done there stays on its day.
  const [{ session: first }, , { session: third }] = calendar;
  await as(ana).put(`v5/savedWorkouts/${first.id}/reschedule`, {
    dateRescheduled: day(1),
    enteredAt: now() - 60,
  });
  const [exercise] = third.workoutSets[0].workoutSetExercises;
  await as(ana).put(`1.0/athlete/savedworkoutsetexercise/${exercise.id}`, {
    ...recordOf(exercise, { param_1_made: 1 }),
    unsavedFields: ['param_1_made'],
    enteredAt: { param_1_made: now() - 60 },
    day: day(4),
  });
  expect(days(await calendarOf(ana))).toEqual({ P1: day(7), P2: day(2), P3: day(4) });
  // It belongs to the program: nobody changes it on the calendar.
  expect((await as(ana).delete(`v5/programWorkouts/${calendar[0].programWorkoutId}`)).status).toBe(404);

  const remove = `1.0/athlete/programming/removeProgramFromPersonalCalendar/${placed.body.id}`;
  await as(stranger).post(remove);
  expect(await calendarOf(ana)).toHaveLength(3);
  for (let times = 0; times < 2; times++) expect((await as(ana).post(remove)).status).toBe(200);
  expect(days(await calendarOf(ana))).toEqual({ P2: day(2), P3: day(4) });

  const add = (person: number, toCalendarId: number) =>
    as(person).post('v5/addProgramToCalendar', { fromCalendarId: program, toCalendarId, startDate: day(14) });
  expect((await add(ana, team)).status).toBe(404);
  expect((await add(stranger, ownCalendar(stranger))).status).toBe(404);
  db.run`UPDATE team SET is_free = 1 WHERE id = ${program}`;
  await add(stranger, ownCalendar(stranger));
  expect(days(await calendarOf(stranger))).toEqual({ P1: day(14), P2: day(16), P3: day(18) });
  expect((await as(stranger).get('1.0/athlete/programming/programs')).body).toMatchObject([
    { teamId: program, calendarInstances: [{ start_date: day(14) }] },
  ]);
});

test('a session follows its prescription until something is logged in it', async () => {
  const { as, ana, db, squat, bench, calendarOf, plan, logIn } = testCalendar();
  plan('Edited', 0);
  const [before] = await calendarOf(ana);
  await logIn(ana, before.session);
  const { id: blockId } = db.get<{ id: number }>`SELECT id FROM workout_set` ?? { id: 0 };
  const { id: squatId } = db.get<{ id: number }>`SELECT id FROM workout_set_exercise` ?? { id: 0 };

  // The coach adds a bench press, which nobody has done yet, and takes out the squat, which ana has.
  db.insert('workout_set_exercise', {
    workout_set_id: blockId,
    order: 2,
    exercise_id: bench,
    param1Type: REPS,
  });
  db.run`DELETE FROM workout_set_exercise WHERE id = ${squatId}`;
  const [{ session }] = await calendarOf(ana);
  expect(session.workoutSets).toMatchObject([{ workoutSetExercises: [{ exercise_id: bench, no_sets: 1 }] }]);
  expect(session.addedWorkoutSets).toMatchObject([
    { workoutSetExercises: [{ exercise_id: squat, param_1_made: 1, param_2_data_1: 135 }] },
  ]);

  const added = session.addedWorkoutSets?.[0].workoutSetExercises[0].id;
  const remove = (id?: number) => as(ana).delete(`v5/savedWorkoutSetExercises/${id}/removeAddedExercise`);
  expect((await remove(session.workoutSets[0].workoutSetExercises[0].id)).status).toBe(404);
  expect((await remove(added)).status).toBe(200);
  db.run`DELETE FROM workout_set WHERE id = ${blockId}`;
  expect((await calendarOf(ana))[0].session).toMatchObject({ workoutSets: [], addedWorkoutSets: [] });
});

test('blocks that a coach joins take along what was logged in them', async () => {
  const { ana, db, squat, bench, squats, calendarOf, plan, logIn } = testCalendar();
  squats.blocks.unshift({
    title: 'Press',
    exercises: [{ exercise: bench, kinds: [REPS], sets: [[8]] }],
  });
  plan('Joined', 0);
  const [before] = await calendarOf(ana);
  await logIn(ana, before.session);
  const [press, strength] = db.all<{ id: number }>`SELECT id FROM workout_set ORDER BY "order"`;
  db.run`UPDATE workout_set_exercise SET workout_set_id = ${strength.id}, "order" = 2
         WHERE workout_set_id = ${press.id}`;
  db.run`DELETE FROM workout_set WHERE id = ${press.id}`;
  const [{ session }] = await calendarOf(ana);
  expect(session).toMatchObject({
    workoutSets: [
      {
        is_super_set: true,
        workoutSetExercises: [
          { exercise_id: squat, param_1_made: 0 },
          { exercise_id: bench, param_1_made: 1, param_1_data_1: 8 },
        ],
      },
    ],
    addedWorkoutSets: [],
  });
});

test('on the own calendar a person makes, fills, moves and empties sessions', async () => {
  const { as, ana, kai, squat, calendarOf, plan, ownCalendar } = testCalendar();
  const made = await as(ana).post('v5/programWorkouts/personal', { date: day(1) });
  const { programWorkout, savedWorkout } = made.body;
  const { body } = await as(ana).get(`v5/programWorkouts/${programWorkout.id}/teams/${ownCalendar(ana)}`);
  expect(body).toMatchObject({
    id: programWorkout.id,
    workout_title: day(1),
    personal_cal: true,
    team_id: ownCalendar(ana),
    team_org_id: null,
    group_team_subscription_id: null,
    summarizedSavedWorkout: { saved_workout: { id: savedWorkout.id, workoutSets: [] } },
  });

  const own = plan('Own', 3, ownCalendar(ana));
  const [, { session }] = await calendarOf(ana);
  await as(ana).put(`v5/savedWorkouts/${session.id}/reschedule`, { dateRescheduled: day(4) });
  expect((await as(kai).put(`v5/programWorkouts/${own}`, { date: day(6) })).status).toBe(404);
  await as(ana).put(`v5/programWorkouts/${own}`, { date: day(6) });
  expect(days(await calendarOf(ana))).toMatchObject({ Own: day(6) });

  const reply = await as(ana).get(`3.0/athlete/savedWorkout/${session.id}`);
  const [block] = (reply.body as ProgramWorkoutPayload[])[0].summarizedSavedWorkout.workout.workoutSets;
  expect(block.exercises[0].exercise_id).toBe(squat);
  const remove = `v5/personalCalendar/workoutSetExercises/${block.exercises[0].id}`;
  expect((await as(kai).delete(remove)).status).toBe(404);
  await as(ana).delete(remove);
  expect((await as(ana).get(`3.0/athlete/savedWorkout/${session.id}`)).body).toMatchObject([
    { summarizedSavedWorkout: { saved_workout: { workoutSets: [] }, workout: { workoutSets: [] } } },
  ]);
});

test('surveys: one answer a question, and those of the session before', async () => {
  const { as, ana, coach, db, otherTeam, calendarOf, plan } = testCalendar();
  plan('First', 0);
  plan('Second', 2);
  const [first, second] = (await calendarOf(ana)).map(({ session }) => session.id);
  const answer = (person: number, session: number, question: number, value: number) =>
    as(person).post(`3.0/athlete/survey/question/${question}`, {
      saved_workout_id: session,
      survey_question_answer_id: question * 10 + value,
    });
  await answer(ana, first, 11, 2);
  await answer(coach, first, 11, 4);
  expect((await answer(ana, second, 21, 1)).status).toBe(404); // of the other survey
  await answer(ana, second, 12, 5);

  const { body } = await as(coach).get(`3.0/athlete/savedworkout/surveys?swIds=[${first},${second}]`);
  expect(body[first]).toMatchObject({
    user_survey_answers: [{ survey_question_answer_id: 114 }],
    previous_user_survey_answers: [],
  });
  expect(body[second]).toMatchObject({
    survey: { id: 1 },
    user_survey_answers: [{ survey_question_answer_id: 125 }],
    previous_user_survey_answers: [{ survey_question_answer_id: 114 }],
  });

  // Another team asks the same with other pictures.
  db.update('team', otherTeam, { survey: 2 });
  db.insert('license', { user_id: ana, team_id: otherTeam, joined_on: day(0) });
  plan('Third', 4, otherTeam);
  const third = (await calendarOf(ana))[2].session.id;
  expect((await as(ana).get(`3.0/athlete/savedworkout/surveys?swIds=[${third}]`)).body[third]).toMatchObject({
    survey: { id: 2 },
    previous_user_survey_answers: [{ survey_question_answer_id: 225 }],
  });
});
