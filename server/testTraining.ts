/*
 * Fills a test server with accounts, two teams and two exercises, and hands back their ids
 * together with helpers. Past training is written straight into the database, while reading goes
 * through the server's own routes as a given user, so that access rules and reply shapes take
 * part. Reading covers just today and expects a session there, which startedSession plans before
 * it reads.
 */
import type { ProgramWorkoutPayload } from '@/training/api';
import type { SetValue } from '@/training/sets';
import { addSession, type PlannedSession } from './demo/planning.ts';
import { createAccount } from './rules/accounts.ts';
import { ownCalendar } from './rules/calendars.ts';
import { dayIn } from './rules/dates.ts';
import { REPS, WEIGHT } from './rules/kinds.ts';
import { addSet } from './rules/saveExercise.ts';
import { testServer } from './testing.ts';

/**
 * In log a missing second value becomes null and a missing made becomes 1, so [5] is stored as 5,
 * null, 1.
 */
export type LoggedSet = [first: SetValue, second?: SetValue, made?: 0 | 1 | 2];

/** A team with its coach and two athletes, and people who have nothing to do with it. */
export function testTraining() {
  // Opens a database in memory of its own, so tests that each call testTraining share no rows.
  const server = testServer();
  const { db } = server;
  const person = (username: string, isMetric = false) =>
    createAccount(db, {
      username,
      email: `${username}@example.com`,
      name_first: username,
      use_metric: isMetric ? 1 : 0,
    });
  // The coach and kai use metric units and ana does not, so one session can be read in both.
  const people = {
    coach: person('coach', true),
    ana: person('ana'),
    kai: person('kai', true),
    stranger: person('stranger'),
    otherCoach: person('otherCoach'),
  };
  const organise = (name: string, coachId: number) => {
    const organisation_id = db.insert('organisation', { name });
    // This table is not in Tables, so insert can't be used for it.
    db.run`INSERT INTO organisation_coach (organisation_id, user_id) VALUES (${organisation_id}, ${coachId})`;
    return db.insert('team', { type: 0, title: name, organisation_id, owner_id: coachId, survey: 1 });
  };
  const team = organise('Varsity', people.coach);
  const otherTeam = organise('Others', people.otherCoach);
  // Only these two join a team; the stranger has neither a licence nor a team.
  for (const user_id of [people.ana, people.kai]) {
    db.insert('license', { user_id, team_id: team, joined_on: '2024-01-01' });
  }
  const exercise = (title: string) =>
    db.insert('exercise', { userId: 1, title, param1Type: REPS, param2Type: WEIGHT });
  const squat = exercise('Back Squat');
  const bench = exercise('Bench Press');

  /** Three sets of five at 135 lb. */
  const squats: PlannedSession = {
    title: 'Lower',
    blocks: [
      {
        title: 'Strength',
        exercises: [
          {
            exercise: squat,
            kinds: [REPS, WEIGHT],
            sets: [
              [5, 135],
              [5, 135],
              [5, 135],
            ],
          },
        ],
      },
    ],
  };

  /** A past session of squats, unless said otherwise. */
  function log(
    day: string,
    sets: LoggedSet[],
    { kinds = [REPS, WEIGHT], athlete = people.ana, exercise = squat, notes = '' } = {},
  ) {
    // Plans a new session on each call, always with squats. Another exercise changes just what is
    // logged, as the row below names its exercise itself and points to no prescription.
    const program_workout_id = addSession(db, team, day, squats);
    const saved_workout_id = db.insert('saved_workout', { user_id: athlete, program_workout_id });
    const exerciseId = db.insert('saved_workout_set_exercise', {
      saved_workout_set_id: db.insert('saved_workout_set', { saved_workout_id }),
      exercise_id: exercise,
      param_1_type: kinds[0],
      param_2_type: kinds[1],
      notes,
    });
    // Sets count from 1: [[5, 135], [3]] gives set 1 with 5 and 135, and set 2 with 3 and null.
    for (const [index, [first, second = null, made = 1]] of sets.entries()) {
      addSet(db, exerciseId, index + 1, [first, second], made);
    }
    return { id: saved_workout_id, user_id: athlete, exerciseId };
  }

  // Taken once, so that planning and reading agree on the day.
  const today = dayIn('UTC');
  /** The first session of today, as a person reads it, who may be its athlete's coach. */
  const read = async (userId: number, athleteId = userId) => {
    // Without an athleteId the two ids are equal and the athlete's own route is used.
    const path =
      userId === athleteId
        ? '3.0/athlete/programworkout/range'
        : `3.0/coach/athlete/programworkout/range/${athleteId}`;
    const { body } = await server.as(userId).get(`${path}?startDate=${today}&endDate=${today}`);
    return (body as ProgramWorkoutPayload[])[0].summarizedSavedWorkout.saved_workout;
  };
  const readExercise = async (userId: number, athleteId?: number) =>
    (await read(userId, athleteId)).workoutSets[0].workoutSetExercises[0];

  return {
    ...server,
    ...people,
    log,
    read,
    readExercise,
    team,
    otherTeam,
    squat,
    bench,
    ownCalendar: (userId: number) => ownCalendar(db, userId),
    squats,
    today,
  };
}

/** A session on the team's calendar today, and how each person reads and saves it. */
export async function startedSession(training = testTraining()) {
  const { db, team, squats, today, ana, read } = training;
  // Has to come before the read, which takes the first session of the day.
  addSession(db, team, today, squats);
  const session = await read(ana);
  const block = session.workoutSets[0];
  const exercise = block.workoutSetExercises[0];
  return { ...training, session, block, exercise };
}

/** What the app sends back for an exercise that it read. */
export const recordOf = (exercise: object, changes: object = {}) => ({
  ...exercise,
  completed: false,
  setCount: 3,
  instanceSetCount: 3,
  ...changes,
});
