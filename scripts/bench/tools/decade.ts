import dayjs from 'dayjs';
import type { Database } from '../../../server/database.ts';
import { addSession, type PlannedSession } from '../../../server/demo/planning.ts';
import { createAccount } from '../../../server/rules/accounts.ts';

const DAYS = 3650;
const [REPS, WEIGHT] = [3, 1];

const daysAgo = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD');

/** Six of the shared exercises, others each time. */
function planSession(exercises: { id: number }[], count: number): PlannedSession {
  const plan = (place: number) => ({
    exercise: exercises[(6 * count + place) % exercises.length].id,
    kinds: [REPS, WEIGHT] as [number, number],
    sets: [[5, 100] as [number, number]],
  });
  return {
    title: 'Lower',
    blocks: [0, 2, 4].map((place) => ({ title: 'Strength', exercises: [plan(place), plan(place + 1)] })),
  };
}

const sharedExercises = (db: Database) => db.all<{ id: number }>`SELECT id FROM exercise WHERE userId = 1`;

/** Somebody who has trained on the own calendar every other day for ten years. */
function addAthlete(db: Database, username: string) {
  const id = createAccount(db, { username, email: `${username}@example.com` });
  const calendar = db.get<{ id: number }>`SELECT id FROM team WHERE owner_id = ${id}`?.id ?? 0;
  const exercises = sharedExercises(db);
  for (let day = 0; day < DAYS; day += 2) {
    const program_workout_id = addSession(db, calendar, daysAgo(day), planSession(exercises, day));
    const saved_workout_id = db.insert('saved_workout', { user_id: id, program_workout_id, completed: 1 });
    const blocks = db.all<{ id: number }>`
      SELECT workout_set.id FROM workout_set JOIN program_workout USING (workout_id)
      WHERE program_workout.id = ${program_workout_id}`;
    for (const block of blocks) {
      const saved_workout_set_id = db.insert('saved_workout_set', {
        saved_workout_id,
        workout_set_id: block.id,
      });
      const planned = db.all<{ id: number; exercise_id: number }>`
        SELECT id, exercise_id FROM workout_set_exercise WHERE workout_set_id = ${block.id}`;
      for (const { id: workout_set_exercise_id, exercise_id } of planned) {
        const exercise = db.insert('saved_workout_set_exercise', {
          ...{ saved_workout_set_id, workout_set_exercise_id, exercise_id },
          ...{ param_1_type: REPS, param_2_type: WEIGHT },
        });
        db.run`INSERT INTO logged_value VALUES (${exercise}, 1, 5, ${300 - day / 20}, 1)`;
      }
    }
  }
  return id;
}

export const addAthletes = (db: Database, names: string[]) =>
  db.transaction(() => names.map((name) => addAthlete(db, name)));

/** The demo's coach has planned for Varsity and talked everywhere for ten years. */
export function coachForYears(db: Database) {
  const coach = db.get<{ id: number }>`SELECT id FROM user WHERE email = 'coach@example.com'`?.id ?? 0;
  const team = db.get<{ id: number }>`SELECT id FROM team WHERE title = 'Varsity'`?.id ?? 0;
  const streams = db.all<{ id: number }>`SELECT id FROM stream`;
  const exercises = sharedExercises(db);
  db.transaction(() => {
    for (let session = 0; session < 4 * DAYS; session += 1) {
      addSession(db, team, daysAgo(session / 4), planSession(exercises, session));
    }
    for (let timestamp = 0; timestamp < 100_000; timestamp += 1) {
      const stream_id = streams[timestamp % streams.length].id;
      db.insert('comment', { stream_id, user_id: coach, content: 'Well done!', timestamp });
    }
  });
}
