import { isWeightType, PARAM_TYPE_REPS, PARAM_TYPE_TIME } from '@/common/parameterTypes';
import { entries, find } from '../lookup';
import { SETS, type SetNumber } from '../sets';
import { typeOnKeypad } from './entering';
import { typeOnAnotherTab } from './loggingScreen';
import { copySheet, type Entry, exercisesIn, isNumber, type Paper } from './paper';
import type { App } from './phone';
import type { Random } from './random';
import { end } from './time';

export type Session = {
  app: App;
  random: Random;
  paper: Paper;
  /** The kinds of values of exercises that can be swapped in and added. */
  library: ReadonlyMap<number, readonly [number, number]>;
};

/** What the key "Log" asks for. */
const LOGGED = { marksSet: true, takesZero: true };

/** Taps a cell, types in it and goes on in one of many ways. On paper the same is done by hand. */
export async function logOnScreen({ app, random, paper }: Session, meanwhile: () => Promise<unknown>) {
  const { dispatch, getState, leave } = app;
  const [exerciseId, { kinds, rows }] = random.oneOf([...paper]);
  const read = () => find(getState().training.exerciseLookup, exerciseId);
  // A load may have taken away blank rows at the end.
  rows.length = read()?.instanceSetCount ?? 0;
  const [index, otherIndex] = [random.upTo(rows.length), random.upTo(rows.length)];
  const [row, other] = [rows[index], rows[otherIndex]];
  const otherSet = (otherIndex + 1) as SetNumber;
  const place = kinds[1] > 0 ? random.upTo(2) : 0;
  const isTime = kinds[place] === PARAM_TYPE_TIME;

  dispatch(app.openCell({ exerciseId, set: (index + 1) as SetNumber, param: place === 0 ? 1 : 2 }));
  if (random.isTrue(0.1)) dispatch(app.setMetric(random.isTrue(0.5)));
  const isTyped = random.isTrue(0.8);
  if (isTyped) {
    const number = 1 + random.upTo(9999);
    const text = String(random.isTrue(0.3) ? number / 10 : number);
    typeOnKeypad(app, text);
    row.entries[place] = { text, isMetric: getState().loggingInput?.metric === true };
  }
  if (random.isTrue(0.1)) await meanwhile();

  const entry = row.entries[place];
  const isEntered = isTyped || (isNumber(entry) && Number(entry.text) !== 0);
  /** With nothing entered the keypad shows a zero. That is logged as a time, and as a load, unless the plan says "MAX". */
  const isZero = !isEntered && (isTime || (isWeightType(kinds[place]) && !Number.isNaN(Number(entry.text))));
  function mark(made: number) {
    const partner = place === 0 ? 1 : 0;
    const isWhole = kinds[partner] === 0 || isNumber(row.entries[partner]);
    if (isZero) row.entries[place] = { ...entry, text: '0' };
    if ((isEntered || isZero) && isWhole) row.made = made;
  }
  const ways = [
    function log() {
      dispatch(app.saveValue(LOGGED));
      // A set that was missed stays so until the switch of the keypad says otherwise.
      mark(row.made || 1);
    },
    function miss() {
      if (getState().loggingInput?.made !== false) dispatch(app.toggleMade());
      dispatch(app.saveValue(LOGGED));
      mark(2);
    },
    function fillDown() {
      dispatch(app.saveValue({ fillsDown: true }));
      if (isEntered) for (const below of rows.slice(index)) below.entries[place] = entry;
    },
    function tapAnotherCell() {
      dispatch(app.openCell({ exerciseId, set: otherSet, param: 1 }));
      dispatch(app.saveValue());
    },
    function tick() {
      dispatch(app.toggleSet(exerciseId, otherSet));
      // Where a value is missing, the keypad asks for it.
      dispatch(app.saveValue());
      const isWhole = other.entries.every(
        (each, at) => kinds[at] === 0 || kinds[at] === PARAM_TYPE_TIME || isNumber(each),
      );
      if (other.made > 0) other.made = 0;
      else if (isWhole) other.made = 1;
    },
    function tickAll() {
      dispatch(app.toggleCompleteTable(exerciseId));
      const made = rows.every((each) => each.made > 0) ? 0 : 1;
      for (const each of rows) each.made = made;
    },
    function addRow() {
      dispatch(app.addSet(exerciseId));
      if (rows.length < SETS.length) rows.push({ entries: [...rows[rows.length - 1].entries], made: 0 });
    },
    function removeRow() {
      dispatch(app.removeSet(exerciseId));
      // Planned rows stay.
      rows.length = read()?.instanceSetCount ?? 0;
    },
    function goToAnotherTab() {
      typeOnAnotherTab(app);
    },
    /** With the keypad open, for another app; this one may never come back. */
    leave,
  ];
  random.oneOf(ways)();
}

const NOTHING: Entry = { text: '', isMetric: false };

/** Another exercise keeps the reps; loads belong to the old one. */
export async function swapOnScreen({ app, random, paper, library }: Session) {
  const [id, sheet] = random.oneOf([...paper]);
  const [exerciseId, kinds] = random.oneOf([...library]);
  if (find(app.getState().training.exerciseLookup, id)?.exerciseId === exerciseId) return;
  // If the swap fails, the old exercise is still there, with all that was logged in it.
  if (await end(app.dispatch(app.swapExercise(id, exerciseId)))) return;

  const before = sheet.kinds;
  const kindAt = (place: 0 | 1) =>
    isWeightType(before[place]) && isWeightType(kinds[place]) ? before[place] : kinds[place];
  sheet.kinds = [kindAt(0), kindAt(1)];
  for (const row of sheet.rows) {
    row.made = 0;
    for (const [place, kind] of sheet.kinds.entries()) {
      const isLoad = isWeightType(kind) && sheet.kinds[1 - place] === PARAM_TYPE_REPS;
      if (isLoad || kind !== before[place]) row.entries[place] = NOTHING;
    }
  }
}

/** Tries until the server has answered; the exercise is there once. */
export async function addOnScreen({ app, random, paper, library }: Session, load: () => Promise<unknown>) {
  const [exerciseId] = random.oneOf([...library]);
  const [sessionId] = random.oneOf(entries(app.getState().training.sessionLookup));
  const known = new Set(exercisesIn(app).map(([id]) => id));
  const findAdded = () => exercisesIn(app).filter(([id]) => !known.has(id));
  while (await end(app.dispatch(app.addExercises(sessionId, [{ id: exerciseId }]))));
  while (findAdded().length === 0) await end(load());
  const added = findAdded();
  expect(added).toHaveLength(1);
  for (const [id, exercise] of added) paper.set(id, copySheet(exercise));
}
