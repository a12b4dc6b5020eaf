export const SETS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const;
export type SetNumber = (typeof SETS)[number];
export const PARAMS = [1, 2] as const;
export type ParamNumber = (typeof PARAMS)[number];

/** A logged or prescribed value: a number or its text, "MAX", "-", or nothing yet. */
export type SetValue = number | string | null;

export type DataKey = `param_${ParamNumber}_data_${SetNumber}`;
export type PrescriptionKey = `param_${ParamNumber}_rx_${SetNumber}`;
export type MadeKey = `param_${SetNumber}_made`;

/** Weights stand in the unit of the exercise's `isMetric`, times in seconds. */
export type SetFields = { [key in DataKey | PrescriptionKey]?: SetValue } & {
  /** 0 or absent: not logged, 1: made, 2: missed. */
  [key in MadeKey]?: number | string | null;
};

export const dataKey = ({ set, param }: { set: SetNumber; param: ParamNumber }): DataKey =>
  `param_${param}_data_${set}`;
export const madeKey = (set: SetNumber): MadeKey => `param_${set}_made`;

/** As made or as missed. */
export const isSetLogged = (sets: SetFields, set: SetNumber) => Number(sets[madeKey(set)]) > 0;

export const shownSets = ({ instanceSetCount }: { instanceSetCount: number }) =>
  SETS.slice(0, instanceSetCount);

export const MADE = 1;
export const MISSED = 2;
