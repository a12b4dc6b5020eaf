import type { AppDispatch, RootState } from '@/app/store';
import { PARAM_TYPE_TIME } from '@/common/parameterTypes';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { logExercise, writeCell } from '@/logging/cell';
import { isValueFilledIn, openCell, saveValue } from '@/logging/saveValue';
import { isExerciseComplete } from '@/training/completion';
import { startClock, updateExerciseAction } from '@/training/editing';
import { find } from '@/training/lookup';
import { isOnOwnCalendar } from '@/training/saving';
import {
  dataKey,
  isSetLogged,
  madeKey,
  type ParamNumber,
  SETS,
  type SetFields,
  type SetNumber,
  shownSets,
} from '@/training/sets';
import type { TrainingExercise } from '@/training/trainingTransform';

type GetState = () => RootState;

const MOST_SETS = SETS.length;

const shownParams = ({ param_2_type }: TrainingExercise): ParamNumber[] => (param_2_type > 0 ? [1, 2] : [1]);

/** Every set has its values: the whole exercise can be marked at once. */
export const isCompletable = (exercise: TrainingExercise) =>
  shownSets(exercise).every((set) =>
    shownParams(exercise).every((param) => isValueFilledIn(exercise[dataKey({ set, param })])),
  );

/** The button of a set: done as it stands there, or not done after all. Where a value is missing, it is asked for. */
export const toggleSet = (id: number, set: SetNumber) => (dispatch: AppDispatch, getState: GetState) => {
  dispatch(saveValue());
  const exercise = find(getState().training.exerciseLookup, id);
  if (!exercise) return;
  const cell = { exerciseId: id, set, param: 1 } as const;
  if (isSetLogged(exercise, set)) {
    dispatch(writeCell(cell, { isMade: null }));
    EventTrackingService.track('ExerciseSetCompletionUnchecked', {
      savedWorkoutSetExerciseId: id,
      sessionId: exercise.sessionId,
    });
    return;
  }
  dispatch(startClock(exercise.sessionId));
  // A time that is not entered stands there as zero.
  const missing = shownParams(exercise).find(
    (param) =>
      exercise[`param_${param}_type`] !== PARAM_TYPE_TIME &&
      !isValueFilledIn(exercise[dataKey({ set, param })]),
  );
  dispatch(missing ? openCell({ ...cell, param: missing }) : writeCell(cell, { isMade: true }));
};

/** The button above all sets, or that of an exercise without any. */
export const toggleCompleteTable = (id: number) => (dispatch: AppDispatch, getState: GetState) => {
  dispatch(saveValue());
  const exercise = find(getState().training.exerciseLookup, id);
  if (!exercise) return;
  const made = isExerciseComplete(exercise) ? 0 : 1;
  const flags: SetFields = Object.fromEntries(shownSets(exercise).map((set) => [madeKey(set), made]));
  dispatch(logExercise({ id, ...flags, completed: made === 1 }));
  if (made) dispatch(startClock(exercise.sessionId));
};

type Counts = Pick<TrainingExercise, 'setCount' | 'instanceSetCount'>;

export const canAddSet = ({ instanceSetCount }: Counts) => instanceSetCount < MOST_SETS;

/** Sets that a coach has planned can't be removed. */
export const canRemoveSet = ({ setCount, instanceSetCount }: Counts, isOwn: boolean) =>
  instanceSetCount > (isOwn ? 1 : setCount);

/** Adds a set, or removes the last one. On the own calendar this changes the plan, too. */
const changeSets = (id: number, change: 1 | -1) => (dispatch: AppDispatch, getState: GetState) => {
  dispatch(saveValue());
  const { training, user } = getState();
  const exercise = find(training.exerciseLookup, id);
  if (!exercise) return;
  const isOwn = isOnOwnCalendar(find(training.sessionLookup, exercise.sessionId), user);
  if (change > 0 ? !canAddSet(exercise) : !canRemoveSet(exercise, isOwn)) return;

  const last = exercise.instanceSetCount as SetNumber;
  const instanceSetCount = last + change;
  const changed = (change > 0 ? instanceSetCount : last) as SetNumber;
  const fields: SetFields = { [madeKey(changed)]: 0 };
  for (const param of [1, 2] as const) {
    for (const kind of ['data', 'rx'] as const) {
      // A coach has planned nothing for a set that is added to a session of theirs.
      const isCopied = change > 0 && (kind === 'data' || isOwn);
      fields[`param_${param}_${kind}_${changed}`] = isCopied
        ? exercise[`param_${param}_${kind}_${last}`]
        : '';
    }
  }
  const counts = { instanceSetCount, ...(isOwn && { setCount: instanceSetCount }) };
  dispatch(updateExerciseAction({ id, ...fields, ...counts }));
  EventTrackingService.track(change > 0 ? 'ExerciseTableAddSet' : 'ExerciseTableRemoveSet', {
    userId: user.id,
    savedWorkoutSetExerciseId: id,
    setCount: exercise.setCount,
    ...counts,
  });
};

/** The new set starts with the values of the last one. */
export const addSet = (id: number) => changeSets(id, 1);
export const removeSet = (id: number) => changeSets(id, -1);
