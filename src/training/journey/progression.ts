import { PARAM_TYPE_LINEAR } from '@/common/parameterTypes';
import { imperialToMetric } from '@/common/units';
import type { TrainingExercise } from '@/training/trainingTransform';
import { entries, find } from '../lookup';
import { isSetLogged, SETS } from '../sets';
import type { App } from './phone';

/**
 * The step is a round one for the athlete: a coach who reads it in the other unit sees up to half a pound more or less, and
 * each of the two loads is rounded for both of them.
 */
const ROUNDING = 0.8;

/** Open sets of progressions whose load nobody has typed, and is not a step above one lifted in the session before. */
export function findWrongSteps({ getState }: App, isTyped: (field: string) => boolean) {
  const { exerciseLookup, sessionLookup } = getState().training;
  /** Sorts exercises by day, and those of one day by when their sessions were begun. */
  function placeOf({ sessionId }: TrainingExercise) {
    const { dateString, startedAt } = find(sessionLookup, sessionId) ?? {};
    return `${dateString} ${startedAt ?? 9_999_999_999} ${String(sessionId).padStart(9, '0')}`;
  }
  const progressions = entries(exerciseLookup)
    .map(([, exercise]) => exercise)
    .filter((exercise) => exercise.param_2_type === PARAM_TYPE_LINEAR)
    .sort((a, b) => (placeOf(a) < placeOf(b) ? -1 : 1));

  const lifted = new Map<number | undefined, number[]>();
  return progressions.flatMap((exercise) => {
    const { athleteId, setCount, isMetric } = exercise;
    const before = lifted.get(athleteId) ?? [];
    const wrong = SETS.slice(0, setCount).filter((set) => {
      if (isSetLogged(exercise, set) || isTyped(`exercise ${exercise.id}, param_2_data_${set}`)) return false;
      const load = exercise[`param_2_data_${set}`];
      const step = Number(exercise[`param_2_rx_${set}`]);
      const inUnit = isMetric ? imperialToMetric(step) : step;
      return before.length > 0
        ? !before.some((weight) => Math.abs(weight + inUnit - Number(load)) < ROUNDING)
        : Boolean(load);
    });
    const now = SETS.filter((set) => Number(exercise[`param_${set}_made`]) === 1)
      .map((set) => Number(exercise[`param_2_data_${set}`]))
      .filter(Number.isFinite);
    if (now.length > 0) lifted.set(athleteId, now);
    return wrong.map((set) => ({
      exercise: exercise.id,
      set,
      load: exercise[`param_2_data_${set}`],
      before,
    }));
  });
}
