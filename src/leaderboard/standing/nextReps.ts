import { PARAM_TYPE_REPS } from '@/common/parameterTypes';
import { isSetLogged, shownSets } from '@/training/sets';
import type { TrainingExercise } from '@/training/trainingTransform';

/**
 * The repetitions of the set that comes next: the one after the last that was logged, or the last itself. Null where
 * none are planned, "MAX" where as many as possible are.
 */
export function getNextReps(exercise: TrainingExercise): number | 'MAX' | null {
  const sets = shownSets(exercise);
  const lastLogged = sets.findLast((set) => isSetLogged(exercise, set)) ?? 0;
  const next = sets[Math.min(lastLogged, sets.length - 1)];
  if (!next) return null;
  const param = Number(exercise.param_1_type) === PARAM_TYPE_REPS ? 1 : 2;
  const planned = exercise[`param_${param}_data_${next}`];
  return planned === 'MAX' ? planned : Number(planned) || null;
}
