import type { PrescribedExercisePayload, SavedExercisePayload } from '@/training/api';
import type { DataKey, SetValue } from '@/training/sets';
import { PERCENT } from './kinds.ts';
import { describeLogged, describeSets } from './prescriptionText.ts';
import { holdAfterSwap } from './saveExercise.ts';
import { SETS, type SessionExercise } from './sessionExercises.ts';
import { typedInOther, valueOut } from './weights.ts';

/** The loads that follow from the working max: those of percentages, where nobody has typed or done another. */
export function loadsOfMax({ exercise_id, kinds, prescribed, sets }: SessionExercise): DataKey[] {
  // An exercise that was put in the place of the planned one has loads of its own.
  if (prescribed?.exercise_id !== exercise_id) return [];
  return SETS.slice(0, prescribed.setCount).flatMap((set) => {
    const { starts, values, made } = sets[set - 1];
    const following = ([1, 2] as const).filter((parameter) => {
      const position = parameter - 1;
      const isPercentage =
        [kinds, prescribed.kinds].every((planned) => planned[position] === PERCENT) &&
        typeof prescribed.values[set - 1][position] === 'number';
      return isPercentage && made === 0 && values[position] === starts[position];
    });
    return following.map((parameter): DataKey => `param_${parameter}_data_${set}`);
  });
}

/** What is planned, set by set, as far as it holds for the exercise that stands there now. */
function planOf({ exercise_id, kinds, prescribed }: SessionExercise): [SetValue, SetValue][] {
  if (!prescribed) return [[null, null]];
  const plan = prescribed.values.slice(0, prescribed.setCount);
  if (exercise_id === prescribed.exercise_id) return plan;
  const [first, second] = holdAfterSwap(prescribed.kinds, kinds);
  return plan.map((set) => [first ? set[0] : null, second ? set[1] : null]);
}

export function savedExercise(exercise: SessionExercise, isMetric: boolean, hasHistory: boolean) {
  const { kinds, prescribed, sets } = exercise;
  // An added exercise has at least the set that is to be logged.
  const count = prescribed ? prescribed.setCount : 1;
  const shownSets = SETS.filter((set) => {
    const { values, made } = sets[set - 1];
    return set <= count || made > 0 || values[0] || values[1];
  });
  const madeSets = sets.filter(({ made }) => made > 0).map(({ values }) => values);
  const plan = planOf(exercise);
  const payload: SavedExercisePayload = {
    id: exercise.id,
    exercise_id: exercise.exercise_id,
    exercise_title: exercise.title,
    instruction: prescribed?.instruction ?? '',
    notes: exercise.notes,
    // Not when somebody has added a set since: the app takes all sets of a completed exercise for done.
    completed: Boolean(exercise.completed) && shownSets.every((set) => sets[set - 1].made > 0),
    has_history: hasHistory,
    abr: describeSets(prescribed?.kinds ?? kinds, plan, false),
    abr_kg: describeSets(prescribed?.kinds ?? kinds, plan, true),
    abr_results: madeSets.length ? describeLogged(kinds, madeSets, isMetric) : '',
    no_sets: count === 0 ? 1 : 0,
    param_count: count,
    param_1_type: kinds[0],
    param_2_type: kinds[1],
    isMetric,
    tips: exercise.instructions,
    video_url: exercise.videoUrl,
    reference_max_exercise_id: exercise.reference_max_exercise_id,
    version: 0,
  };
  const followsMax = loadsOfMax(exercise);
  if (followsMax.length > 0) payload.followsMax = followsMax;
  for (const set of shownSets) {
    const { values, made } = sets[set - 1];
    for (const parameter of [1, 2] as const) {
      const typed = typedInOther(kinds[parameter - 1], values[parameter - 1], isMetric);
      if (typed === undefined) continue;
      payload.inOtherUnit = { ...payload.inOtherUnit, [`param_${parameter}_data_${set}`]: typed };
    }
    payload[`param_1_data_${set}`] = valueOut(kinds[0], values[0], isMetric);
    payload[`param_2_data_${set}`] = valueOut(kinds[1], values[1], isMetric);
    payload[`param_${set}_made`] = made;
  }
  return payload;
}

/** Prescriptions are the same for every reader: pounds, and plain percentages. */
export function prescribedExercise(prescribed: NonNullable<SessionExercise['prescribed']>) {
  const payload: PrescribedExercisePayload = {
    id: prescribed.id,
    title: prescribed.title,
    exercise_id: prescribed.exercise_id,
    reference_max_exercise_id: prescribed.reference_max_exercise_id,
  };
  for (const set of SETS.slice(0, prescribed.setCount)) {
    const [first, second] = prescribed.values[set - 1];
    payload[`param_1_data_${set}`] = first;
    payload[`param_2_data_${set}`] = second;
  }
  return payload;
}
