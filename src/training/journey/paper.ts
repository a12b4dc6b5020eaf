import { entries, find } from '../lookup';
import { type ParamNumber, SETS, type SetNumber } from '../sets';
import { convertWeight, isWeight, type TrainingExercise } from '../trainingTransform';
import type { App } from './phone';

/** A value as the person has entered it. `isMetric` is the unit of a weight. */
export type Entry = { text: string; isMetric: boolean };
/** Made is 1, missed is 2. */
export type Row = { entries: [Entry, Entry]; made: number };
export type Sheet = {
  /** What the two values are, as parameter types. */
  kinds: [number, number];
  planned: number;
  rows: Row[];
};
/** What the person has on paper, by the ids of the exercises. */
export type Paper = Map<number, Sheet>;

export const isNumber = ({ text }: Entry) => text !== '' && !Number.isNaN(Number(text));

export function copySheet(exercise: TrainingExercise): Sheet {
  const copy = (set: SetNumber, param: ParamNumber): Entry => ({
    text: String(exercise[`param_${param}_data_${set}`] ?? ''),
    isMetric: exercise.isMetric,
  });
  return {
    kinds: [exercise.param_1_type, exercise.param_2_type],
    planned: exercise.setCount,
    rows: SETS.slice(0, exercise.instanceSetCount).map((set) => ({
      entries: [copy(set, 1), copy(set, 2)],
      made: Number(exercise[`param_${set}_made`] ?? 0),
    })),
  };
}

const isBlank = ({ text }: Entry) => text === '' || Number(text) === 0;

/** Added rows that hold nothing disappear with the next load. */
function withoutBlankEnd(rows: Row[], planned: number) {
  const last = rows.findLastIndex(({ entries, made }) => made > 0 || !entries.every(isBlank));
  return rows.slice(0, Math.max(planned, last + 1));
}

/** A weight may be shown in the other unit, rounded to one decimal. */
function isSame(entered: Entry, found: Entry, isInUnits: boolean) {
  if (isBlank(entered) && isBlank(found)) return true;
  const number = Number(entered.text);
  if (!isInUnits || Number.isNaN(number)) return String(number) === String(Number(found.text));
  const expected = entered.isMetric === found.isMetric ? number : convertWeight(number, found.isMetric);
  return Math.abs(expected - Number(found.text)) < 0.11;
}

const write = (rows: Row[]) =>
  rows.map(
    ({ entries, made }) =>
      `${entries.map(({ text }) => text).join(' x ')}${['', ', made', ', missed'][made]}`,
  );

/** The exercises in which the app has something else. */
export function findDifferences({ getState }: App, paper: Paper) {
  const { exerciseLookup } = getState().training;
  return [...paper].flatMap<object>(([id, { kinds, planned, rows }]) => {
    const exercise = find(exerciseLookup, id);
    if (!exercise) return [{ id, isGone: true }];
    const sheet = copySheet(exercise);
    const [expected, found] = [rows, sheet.rows].map((each) => withoutBlankEnd(each, planned));
    const isRight =
      String(kinds) === String(sheet.kinds) &&
      expected.length === found.length &&
      expected.every(({ entries, made }, index) =>
        entries.every(
          (entry, place) =>
            made === found[index].made &&
            (kinds[place] === 0 ||
              isSame(entry, found[index].entries[place], isWeight(exercise, place === 0 ? 1 : 2))),
        ),
      );
    if (isRight) return [];
    return [{ id, kinds, expected: write(expected), foundKinds: sheet.kinds, found: write(found) }];
  });
}

export const exercisesIn = ({ getState }: App) => entries(getState().training.exerciseLookup);
