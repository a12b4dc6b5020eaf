/*
 * Turns short calls into planned exercises and blocks, with titles looked up in the library.
 * `reps`, `lift` and `percent` repeat one set through `sets` and hand it to `work`; `block` and
 * `circuit` gather the results. `percent('Back Squat', 5, 5, 80)` becomes five sets of `[5, 80]`
 * under `[REPS, PERCENT]`.
 */
import type { SetValue } from '@/training/sets';
import { PERCENT, REPS, WEIGHT } from '../rules/kinds.ts';
import type { Library } from './library.ts';
import type { PlannedBlock, PlannedExercise } from './planning.ts';

// Categories of blocks.
export const WARM_UP = 1;
const STRENGTH = 4;
const CONDITIONING = 5;

/** The same in every set. */
export const sets = (count: number, first: SetValue, second?: SetValue): PlannedExercise['sets'] =>
  Array.from({ length: count }, () => [first, second]);

/** Short words for what coaches write, by the titles of the catalogue. */
export function createWriter({ exercise, circuit }: Library) {
  // The parameter `sets` hides the function of that name here, so `work` takes finished lists,
  // which may differ from set to set.
  const work = (
    title: string,
    kinds: PlannedExercise['kinds'],
    sets: PlannedExercise['sets'],
    instruction?: string,
  ): PlannedExercise => ({ exercise: exercise(title), kinds, sets, instruction });

  return {
    work,
    reps: (title: string, count: number, number: number) => work(title, [REPS], sets(count, number)),
    /** Without a weight the athlete chooses one. */
    lift: (title: string, count: number, number: number, weight?: number) =>
      work(title, [REPS, WEIGHT], sets(count, number, weight)),
    percent: (title: string, count: number, number: number, percent: number, instruction?: string) =>
      work(title, [REPS, PERCENT], sets(count, number, percent), instruction),

    block: (title: string, ...exercises: PlannedExercise[]): PlannedBlock => ({
      title,
      type: STRENGTH,
      exercises,
    }),
    circuit(title: string): PlannedBlock {
      // This is the library's `circuit`, not the method around it, whose name is not in scope in
      // its own body.
      const { id, instructions, score, exercises } = circuit(title);
      return {
        title,
        type: CONDITIONING,
        circuit_id: id,
        instruction: instructions,
        leaderboardType: score,
        exercises: exercises.map((part) => work(part, [REPS], [])),
      };
    },
  };
}

export type Writer = ReturnType<typeof createWriter>;
