import type { AppDispatch, RootState } from '@/app/store';
import { isDeepEqual } from '@/common/equality';
import { pressCustomKey, type ValueKey } from '@/common/kit/keypad/pressCustomKey';
import { isWeightType } from '@/common/parameterTypes';
import { startClock, updateExerciseAction } from '@/training/editing';
import { find } from '@/training/lookup';
import { dataKey } from '@/training/sets';
import { convertWeight, type TrainingExercise } from '@/training/trainingTransform';
import { type Cell, type CellEntry, readCell, type SetCell, writeCell } from './cell';
import { ACTIONS, closeCell, type LoggingInput } from './editedCell';
import { saveNotes } from './editedNotes';

type GetState = () => RootState;

const change = (changes: Partial<LoggingInput>) => ({ type: ACTIONS.LOGGING_INPUT_CHANGED, changes });

/** Opens the keypad on a cell. What was typed in another one is kept there. */
export const openCell = (cell: Cell) => (dispatch: AppDispatch, getState: GetState) => {
  if (isDeepEqual(getState().editedCell, cell)) return;
  const { made, isTouched, beside } = enteredBeside(cell, getState());
  dispatch(saveValue());
  dispatch(saveNotes());
  const content = readCell(getState().training, cell);
  if (!content) return;
  const input: LoggingInput = {
    // "MAX" is replaced by a number, not changed.
    newValue: String(Number(content.value) || 0),
    pristine: true,
    isFresh: true,
    made: made ?? content.isMade,
    isTouched,
    rx: null,
    metric: content.isMetric,
    beside,
  };
  dispatch({ type: ACTIONS.CELL_OPENED, cell, input });
};

/** What was just entered in the other cell of the same set, if the keypad comes from there: a miss is of the whole set. */
function enteredBeside(
  cell: Cell,
  { editedCell: last, loggingInput: input, training }: RootState,
): Partial<Pick<LoggingInput, 'made' | 'isTouched' | 'beside'>> {
  if (!last || !input || 'blockId' in cell || 'blockId' in last) return {};
  if (last.exerciseId !== cell.exerciseId || last.set !== cell.set) return {};
  const { made, isTouched, metric: isMetric } = input;
  if (input.pristine) return { made, isTouched };
  const value = String(Number(input.newValue));
  const beside = readCell(training, last)?.kind === 'weight' ? { value, isMetric } : { value };
  return { made, isTouched, beside };
}

const ENTERED = { pristine: false, isKept: false, isTouched: true };

/** A key of the number keypad. */
export const enterValue = (key: ValueKey | 'DEL') => (dispatch: AppDispatch, getState: GetState) => {
  const input = getState().loggingInput;
  if (!input) return;
  const newValue = pressCustomKey(input.isFresh ? '' : input.newValue, key) || '0';
  dispatch(change({ newValue, ...ENTERED, isFresh: false, inOtherUnit: undefined }));
};

export const updateTimeValue = (seconds: number) => change({ newValue: String(seconds), ...ENTERED });

/** Switches to the other unit and converts the weight. An exercise has one unit, so its other weights are converted, too. */
export const setMetric = (isMetric: boolean) => (dispatch: AppDispatch, getState: GetState) => {
  const { editedCell, loggingInput: input } = getState();
  if (!editedCell || !input || input.metric === isMetric) return;
  const { newValue, inOtherUnit = String(convertWeight(Number(newValue), isMetric)) } = input;
  dispatch(change({ metric: isMetric, newValue: inOtherUnit, inOtherUnit: newValue, isFresh: true }));
  if ('exerciseId' in editedCell) dispatch(updateExerciseAction({ id: editedCell.exerciseId, isMetric }));
};

export const toggleMade = () => (dispatch: AppDispatch, getState: GetState) =>
  dispatch(change({ made: getState().loggingInput?.made === false, isTouched: true }));

/** Whether a score is to count as done as prescribed. */
export const selectIsRx = ({ editedCell, loggingInput, training }: RootState) =>
  loggingInput?.rx ?? (editedCell !== null && readCell(training, editedCell)?.isRx === true);

export const toggleRx = () => (dispatch: AppDispatch, getState: GetState) =>
  dispatch(change({ rx: !selectIsRx(getState()) }));

type Saving = {
  /** The set was done, or missed, with this value. */
  marksSet?: boolean;
  /** An empty weight counts as zero: the set was done without a load. */
  takesZero?: boolean;
  /** The sets below get the value, too. */
  fillsDown?: boolean;
};

/** Closes the keypad and keeps what was typed: for every way out of it. */
export const saveValue =
  (how: Saving = {}) =>
  (dispatch: AppDispatch, getState: GetState) => {
    const { editedCell, loggingInput } = getState();
    if (!editedCell || !loggingInput) return;
    dispatch(closeCell());
    dispatch(write(editedCell, loggingInput, how));
  };

/** A tap beside all cards: what was entered of the set counts as done, what was only looked at does not. */
export const finishTyping = () => (dispatch: AppDispatch, getState: GetState) =>
  dispatch(saveValue({ marksSet: getState().loggingInput?.isTouched }));

/** Saves what was typed and leaves the keypad open: when the app is left, nobody knows whether it comes back. */
export const keepValue = () => (dispatch: AppDispatch, getState: GetState) => {
  const { editedCell, loggingInput } = getState();
  if (!editedCell || !loggingInput) return;
  dispatch(write(editedCell, loggingInput, {}));
  dispatch(change({ isKept: true, rx: null }));
};

const write =
  (cell: Cell, input: LoggingInput, { marksSet = false, takesZero = false, fillsDown = false }: Saving) =>
  (dispatch: AppDispatch, getState: GetState) => {
    const { training } = getState();
    const stored = readCell(training, cell);
    if (!stored) return;
    const { newValue, pristine, isKept, metric: isMetric } = input;
    if ('blockId' in cell) {
      const changes = changesOfScore(input, stored);
      if (Object.keys(changes).length > 0) dispatch(writeCell(cell, changes));
      return;
    }
    const exercise = find(training.exerciseLookup, cell.exerciseId);
    if (!exercise || ((pristine || isKept) && !marksSet && !fillsDown)) return;
    if (pristine && Number(newValue) === 0) {
      const isLoad = isWeightType(exercise[`param_${cell.param}_type`]);
      // An empty time is a time of zero. "MAX" stays until there is a number.
      const isDoneSo = stored.kind === 'time' || (takesZero && isLoad && !Number.isNaN(Number(stored.value)));
      if (!marksSet || !isDoneSo) return;
    }

    // The keypad may show an old value that nobody has touched: somebody else may have changed the record since.
    const value = pristine && stored.value ? stored.value : String(Number(newValue));
    const isMarked = marksSet && hasItsPartner(exercise, cell);
    const partner = partnerOf(cell);
    // Somebody else may have logged the set meanwhile: without this, one of its two values would be theirs.
    if (isMarked && input.beside && Number(exercise[dataKey(partner)]) !== Number(input.beside.value)) {
      dispatch(writeCell(partner, input.beside));
    }
    const changes = { value, ...(stored.kind === 'weight' && !pristine && { isMetric }) };
    dispatch(writeCell(cell, isMarked ? { ...changes, isMade: input.made !== false } : changes, fillsDown));
    if (marksSet) dispatch(startClock(exercise.sessionId));
  };

/** Of a score: the number, its unit and whether it was done as prescribed, each only if it was changed. */
function changesOfScore(
  { newValue, pristine, isKept, inOtherUnit, metric, rx }: LoggingInput,
  { value, kind, isMetric, isRx }: NonNullable<ReturnType<typeof readCell>>,
) {
  const changes: Partial<CellEntry> = {};
  const isEntered = !pristine && !isKept;
  // Zero is no score.
  if (isEntered) changes.value = Number(newValue) || null;
  if (rx !== null && rx !== isRx) changes.isRx = rx;
  const isSwitched = isEntered || inOtherUnit !== undefined;
  if (kind === 'weight' && isSwitched && metric !== isMetric) {
    changes.isMetric = metric;
    if (!isEntered && value) changes.value = convertWeight(Number(value), metric);
  }
  return changes;
}

const partnerOf = (cell: SetCell): SetCell => ({ ...cell, param: cell.param === 1 ? 2 : 1 });

/** Whether the other value of the set is there as well, if it has one. Until then the set is not marked as done. */
function hasItsPartner(exercise: TrainingExercise, cell: SetCell) {
  const partner = partnerOf(cell);
  return !exercise[`param_${partner.param}_type`] || isValueFilledIn(exercise[dataKey(partner)]);
}

/** "MAX" does not count: it asks for a number to be found out. */
export const isValueFilledIn = (value: string | number | null | undefined) =>
  value != null && value !== '' && !Number.isNaN(Number(value));
