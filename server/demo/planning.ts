import type { SetValue } from '@/training/sets';
import type { Database } from '../database.ts';
import type { WorkoutSetRow } from '../tables.ts';

export type PlannedExercise = {
  exercise: number;
  /** By the numbers that the app knows them by: 3 repetitions, 1 pounds, 2 percent … */
  kinds: [number, number?];
  /** The values of each set; none for an exercise that is only ticked off. */
  sets: [SetValue, SetValue?][];
  instruction?: string;
};

export type PlannedBlock = Partial<Omit<WorkoutSetRow, 'id' | 'workout_id' | 'order'>> & {
  exercises?: PlannedExercise[];
};

export type PlannedSession = { title: string; instruction?: string; blocks: PlannedBlock[] };

/** Writes a workout and returns its id. */
export function addWorkout(db: Database, { title, instruction, blocks }: PlannedSession, ownerId?: number) {
  const workout_id = db.insert('workout', { title, instruction, owner_id: ownerId });
  for (const [index, { exercises = [], ...block }] of blocks.entries()) {
    const workout_set_id = db.insert('workout_set', { workout_id, order: index + 1, ...block });
    for (const [place, { exercise, kinds, sets, instruction }] of exercises.entries()) {
      const id = db.insert('workout_set_exercise', {
        workout_set_id,
        order: place + 1,
        exercise_id: exercise,
        instruction,
        setCount: sets.length,
        param1Type: kinds[0],
        param2Type: kinds[1],
      });
      for (const [number, [first, second = null]] of sets.entries()) {
        db.run`INSERT INTO prescribed_value VALUES (${id}, ${number + 1}, ${first}, ${second})`;
      }
    }
  }
  return workout_id;
}

/** Puts a session on a team's calendar and returns the id of its program workout. */
export const addSession = (
  db: Database,
  team_id: number,
  date: string,
  session: PlannedSession,
  published = true,
) => db.insert('program_workout', { workout_id: addWorkout(db, session), team_id, date, published });
