import type { SetValue } from '@/training/sets';
import { KILOGRAMS, LINEAR, PERCENT, WEIGHT } from './kinds.ts';

const POUNDS_PER_KILOGRAM = 1 / 0.45359237;

/** What a bar gains with the smallest pair of plates that hangs everywhere. */
export const PLATES = { lb: 5, kg: 2.5 };

const round = (value: number, digits: number) => Math.round(value * 10 ** digits) / 10 ** digits;

/** Kinds of values that are weights in the reader's unit. */
export const isWeight = (kind: number) => kind === WEIGHT || kind === PERCENT || kind === LINEAR;

/** With those that are in kilograms for everybody. */
export const isAnyWeight = (kind: number) => isWeight(kind) || kind === KILOGRAMS;

const convert = (pounds: number, isMetric: boolean) => (isMetric ? pounds / POUNDS_PER_KILOGRAM : pounds);

/** What was typed in this unit has four decimals at most. */
function typedIn(pounds: number, isMetric: boolean) {
  const value = convert(pounds, isMetric);
  const typed = round(value, 4);
  return Math.abs(value - typed) < 1e-9 ? typed : undefined;
}

/** A stored weight in the reader's unit: as it was typed, or rounded. Texts such as "MAX" stay as they are. */
export const weightOut = <Value>(stored: Value, isMetric: boolean): Value | number =>
  typeof stored === 'number' ? (typedIn(stored, isMetric) ?? round(convert(stored, isMetric), 1)) : stored;

/**
 * A weight in the sender's unit, to be stored in pounds. One that comes back as it was sent leaves the
 * stored one alone, or loads drift when people with different units save the same record.
 */
export function weightIn<Value>(value: Value, isMetric: boolean, stored?: unknown): Value | number {
  if (typeof value !== 'number') return value;
  if (typeof stored === 'number' && weightOut(stored, isMetric) === value) return stored;
  return isMetric ? value * POUNDS_PER_KILOGRAM : value;
}

/** Half of a tenth of a kilogram: by so much a weight may change when it is rounded in the other unit. */
const ROUNDING_POUNDS = 0.11;

/** Whether a weight is more than another one. 100 kg read 220.5 lb, and are no less when they are typed like that. */
export const isHeavier = (pounds: number, other: number) => pounds - other > ROUNDING_POUNDS;

/** The step of a progression as the athlete reads it: in kilograms by halves, as plates have them. */
export const stepOut = (pounds: number, isMetric: boolean) =>
  isMetric ? Math.round(2 * weightOut(pounds, true)) / 2 : pounds;

/** A stored value of any kind as the reader sees it. */
export const valueOut = <Value>(kind: number, stored: Value, isMetric: boolean) =>
  isWeight(kind) ? weightOut(stored, isMetric) : stored;

/**
 * A weight that was typed in the other unit than the reader's, as it was typed. The app needs it when the reader switches
 * the unit: converted back from the reader's rounded weight it could be another one. Undefined for whole and half numbers,
 * which come back right, and most weights are such.
 */
export function typedInOther(kind: number, stored: SetValue, isMetric: boolean) {
  if (!isWeight(kind) || typeof stored !== 'number' || typedIn(stored, isMetric) !== undefined) return;
  const typed = typedIn(stored, !isMetric);
  return typed === undefined || Number.isInteger(2 * typed) ? undefined : typed;
}
