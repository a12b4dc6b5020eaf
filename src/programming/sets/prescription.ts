import type { AppDispatch, RootState } from '@/app/store';
import { PARAM_TYPE_TIME } from '@/common/parameterTypes';
import { formatTime, secondsToTimeObject } from '@/common/time';
import type { PrescribedValue } from '@/planning/api';
import type { WorkoutSetExerciseRecord } from '@/planning/template';
import { type PrescriptionValues, setWorkoutSetExerciseProperties } from '@/planning/writing/writePlan';
import { PARAMS, type ParamNumber, SETS, type SetNumber } from '@/training/sets';

/** A value that a coach asks for. */
export type PrescriptionCell = { exerciseId: number; set: SetNumber; param: ParamNumber };

export const valueKey = ({ set, param }: Pick<PrescriptionCell, 'set' | 'param'>) =>
  `param${param}Data${set}` as const;

const MOST_SETS = SETS.length;

export const canAddSet = (setCount: number) => setCount < MOST_SETS;
export const canRemoveSet = (setCount: number) => setCount > 1;

const change =
  (exerciseId: number, changesOf: (exercise: WorkoutSetExerciseRecord) => Partial<PrescriptionValues>) =>
  (dispatch: AppDispatch, getState: () => RootState) => {
    const exercise = getState().template.workoutSetExerciseLookup[exerciseId];
    if (exercise) dispatch(setWorkoutSetExerciseProperties(exerciseId, changesOf(exercise)));
  };

/** Writes a value into a set and into all sets after it. */
export const prescribe = ({ exerciseId, set, param }: PrescriptionCell, value: PrescribedValue) =>
  change(exerciseId, ({ setCount }) =>
    Object.fromEntries(
      SETS.slice(set - 1, Math.max(set, setCount)).map((later) => [valueKey({ set: later, param }), value]),
    ),
  );

/** The new set is a copy of the last one. */
export const addSet = (exerciseId: number) =>
  change(exerciseId, (exercise) => {
    const last = SETS[exercise.setCount - 1];
    const added = SETS[exercise.setCount];
    if (!added) return {};
    const values = last
      ? PARAMS.map((param) => [
          valueKey({ set: added, param }),
          exercise[valueKey({ set: last, param })] ?? null,
        ])
      : [];
    return { setCount: added, ...Object.fromEntries(values) };
  });

/** Removes the last set. Its values stay stored, but are not shown. */
export const removeSet = (exerciseId: number) =>
  change(exerciseId, (exercise) =>
    canRemoveSet(exercise.setCount) ? { setCount: exercise.setCount - 1 } : {},
  );

/** "1:15.50", "MAX", 8. */
export function prescribedText(type: number, value: PrescribedValue | undefined) {
  if (type !== PARAM_TYPE_TIME || value === 'MAX') return String(value ?? '');
  const { hoursVal, minutesVal, secondsVal, fractionVal } = secondsToTimeObject(value);
  return `${60 * hoursVal + minutesVal}:${formatTime(secondsVal)}.${formatTime(fractionVal)}`;
}

/** What a keypad has typed, as a number where it is one: "12." is 12. */
export const typedValue = (text: string): PrescribedValue => (text === '' ? '' : Number(text));
