import { ownCalendar } from '../rules/calendars.ts';
import { REPS, WEIGHT } from '../rules/kinds.ts';
import { addSet } from '../rules/saveExercise.ts';
import { addSession } from './planning.ts';
import { createRandom } from './random.ts';
import type { World } from './world.ts';

/** Each lift with its weight for one repetition, in times of the body's. */
const LIFTS: [title: string, strength: number][] = [
  ['Back Squat', 1.5],
  ['Bench Press', 1],
];
/** Nobody else has done eleven: a count with too few people to compare. */
const COUNTS = [1, 2, 3, 5, 8, 10, 12, 15];
const CIRCUIT = 'Row and Burpee';

/** People from elsewhere, of all ages and weights: the boards of lifts and circuits are full of them. */
export function addStrangers({ db, people, library, day }: World) {
  const random = createRandom('strangers');
  const circuit = library.circuit(CIRCUIT);
  const exercises = LIFTS.map(([title]) => ({
    exercise: library.exercise(title),
    kinds: [REPS, WEIGHT] as [number, number],
    sets: [],
  }));
  // One plan for all of them, on the own calendar of the first.
  const program_workout_id = addSession(db, ownCalendar(db, people.others[0]), day(-30), {
    title: 'Test Day',
    blocks: [
      { title: 'Lifts', exercises },
      { title: circuit.title, circuit_id: circuit.id, leaderboardType: circuit.score },
    ],
  });
  const [lifts, run] = db.all<{ id: number }>`
    SELECT workout_set.id FROM program_workout JOIN workout_set USING (workout_id)
    WHERE program_workout.id = ${program_workout_id} ORDER BY "order"`;

  for (const user_id of people.others) {
    const person = db.get<{ weight_lbs: number; gender_enum: number }>`
      SELECT weight_lbs, gender_enum FROM user WHERE id = ${user_id}`;
    if (!person) continue;
    const gift = (person.gender_enum === 1 ? 1 : 0.75) * Math.max(0.4, 1 + 0.35 * random.spread());
    const saved_workout_id = db.insert('saved_workout', {
      user_id,
      program_workout_id,
      completed: true,
      date_rescheduled: day(-random.between(1, 700)),
    });
    const block = db.insert('saved_workout_set', {
      saved_workout_id,
      workout_set_id: lifts.id,
      completed: true,
    });
    for (const [title, strength] of LIFTS) {
      const exercise = db.insert('saved_workout_set_exercise', {
        saved_workout_set_id: block,
        exercise_id: library.exercise(title),
        param_1_type: REPS,
        param_2_type: WEIGHT,
        completed: true,
      });
      const strongest = person.weight_lbs * strength * gift;
      for (const [index, reps] of COUNTS.entries()) {
        // Bars are loaded in steps of five pounds, which makes many ties.
        const pounds = Math.max(45, 5 * Math.round(strongest / (1 + reps / 30) / 5));
        addSet(db, exercise, index + 1, [reps, pounds], 1);
      }
    }
    db.insert('saved_workout_set', {
      saved_workout_id,
      workout_set_id: run.id,
      completed: true,
      test_data_1: Math.round(600 / Math.max(0.6, gift)) + random.between(-30, 30),
      rx: random.chance(0.7),
    });
  }
}
