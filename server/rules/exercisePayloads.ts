import type { PrescribedExercisePayload, SavedExercisePayload } from '@/training/api';
import type { SetValue } from '@/training/sets';
import { PERCENT } from './kinds.ts';
import { describeLogged, describeSets } from './prescriptionText.ts';
import { SETS, type SessionExercise } from './sessionExercises.ts';
import { typedInOther, valueOut } from './weights.ts';

export function savedExercise(exercise: SessionExercise, isMetric: boolean, hasHistory: boolean) {
  const { kinds, prescribed, sets } = exercise;
  // An added exercise has at least the set that is to be logged.
  const count = prescribed ? prescribed.setCount : 1;
  const shownSets = SETS.filter((set) => {
    const { values, made } = sets[set - 1];
    return set <= count || made > 0 || values[0] || values[1];
  });
  const madeSets = sets.filter(({ made }) => made > 0).map(({ values }) => values);
  const plan = prescribed
    ? prescribed.values.slice(0, prescribed.setCount)
    : [[null, null] as [SetValue, SetValue]];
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
  // One that stands in its place has loads of its own.
  const isAsPrescribed = prescribed?.exercise_id === exercise.exercise_id;
  for (const set of shownSets) {
    const { starts, values, made } = sets[set - 1];
    for (const parameter of [1, 2] as const) {
      const position = parameter - 1;
      const isPercentage =
        isAsPrescribed &&
        [kinds, prescribed.kinds].every((planned) => planned[position] === PERCENT) &&
        typeof prescribed.values[set - 1][position] === 'number';
      if (isPercentage && made === 0 && set <= count && values[position] === starts[position]) {
        payload.followsMax = [...(payload.followsMax ?? []), `param_${parameter}_data_${set}`];
      }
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
