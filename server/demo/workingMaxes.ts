import type { World } from './world.ts';

const POUNDS: [person: 'sam' | 'kim' | 'coach', title: string, value: number][] = [
  ['sam', 'Back Squat', 315],
  ['sam', 'Bench Press', 225],
  ['sam', 'Deadlift', 385],
  ['kim', 'Back Squat', 198.4],
  ['kim', 'Deadlift', 237],
  ['coach', 'Back Squat', 205],
];

/** Nobody has one for the other lifts, except those that use one of these. */
export function addWorkingMaxes({ db, people, library }: World) {
  for (const [person, title, value] of POUNDS) {
    db.run`INSERT INTO working_max (user_id, exercise_id, value)
           VALUES (${people[person]}, ${library.exercise(title)}, ${value})`;
  }
}
