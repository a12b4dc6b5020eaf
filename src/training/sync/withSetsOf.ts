import { isExerciseComplete } from '../completion';
import { PARAMS, SETS, type SetFields } from '../sets';
import type { TrainingExercise } from '../trainingTransform';
import { inChosenUnit, inUnit } from './replaceRecords';

/**
 * An exercise as the person sees it, with the sets that were logged in it on other devices. If the account's unit was
 * changed, its weights are converted, unless the person is typing in it or has chosen a unit for it.
 */
export function withSetsOf(
  stored: TrainingExercise,
  loaded: TrainingExercise,
  isTypedIn: boolean,
): TrainingExercise {
  if (
    loaded.exerciseId !== stored.exerciseId ||
    PARAMS.some((param) => loaded[`param_${param}_type`] !== stored[`param_${param}_type`])
  )
    return stored;
  const news = isTypedIn ? inUnit(loaded, stored.isMetric) : inChosenUnit(loaded, stored);
  const shown = inUnit(stored, news.isMetric);
  const sets: SetFields = {};
  let lastSet = shown.instanceSetCount;
  for (const set of SETS) {
    const key = `param_${set}_made` as const;
    const made = Number(news[key] ?? 0);
    if (made !== Number(shown[key] ?? 0)) sets[key] = made;
    if (made === 0) continue;
    lastSet = Math.max(lastSet, set);
    for (const param of PARAMS) sets[`param_${param}_data_${set}`] = news[`param_${param}_data_${set}`];
  }
  const { startedMetric } = isTypedIn ? stored : news;
  const exercise = { ...shown, ...sets, startedMetric, instanceSetCount: lastSet, notes: news.notes };
  return { ...exercise, completed: isExerciseComplete({ ...exercise, completed: news.completed }) };
}
