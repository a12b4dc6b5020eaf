import type { SetValue } from '@/training/sets';
import {
  CALORIES,
  FEET,
  HEIGHT,
  INCHES,
  KILOGRAMS,
  LINEAR,
  METERS,
  MILES,
  OTHER,
  PERCENT,
  RPE,
  SECONDS,
  TIME,
  VELOCITY,
  WATTS,
  WEIGHT,
  YARDS,
} from './kinds.ts';
import { isWeight, stepOut, weightOut } from './weights.ts';

const UNITS: { [kind: number]: string } = {
  [PERCENT]: '%',
  [YARDS]: ' yds',
  [METERS]: ' m',
  [HEIGHT]: ' in',
  [CALORIES]: ' Cal',
  [MILES]: ' mi',
  [FEET]: ' ft',
  [INCHES]: ' in',
  [OTHER]: ' other',
  [RPE]: ' RPE',
  [WATTS]: ' W',
  [VELOCITY]: ' m/s',
  [SECONDS]: ' s',
  [KILOGRAMS]: ' kg',
};

const FOLLOW_AN_AT = [WEIGHT, PERCENT, LINEAR, RPE, WATTS, VELOCITY, KILOGRAMS];

/** 45 is "0:45", 90 is "1:30.00". */
function clockText(seconds: number) {
  if (seconds < 60) return `0:${seconds < 10 ? '0' : ''}${seconds}`;
  const hundredths = Math.round(seconds * 100);
  return `${Math.floor(hundredths / 6000)}:${((hundredths % 6000) / 100).toFixed(2).padStart(5, '0')}`;
}

function valueText(kind: number, value: SetValue, isMetric: boolean) {
  if (value === null || value === '' || value === '-' || value === 0) return '_';
  if (typeof value === 'string') return value;
  if (kind === TIME) return clockText(value);
  if (kind === LINEAR) return String(stepOut(value, isMetric));
  return String(kind === WEIGHT ? weightOut(value, isMetric) : value);
}

/**
 * The values of an exercise's sets in a line: "3 x 5 @ 135 lb". Weights come in pounds. Percentages and
 * steps of a progression belong to a prescription; what was lifted for them has the kind of a weight.
 */
export function describeSets(
  kinds: [number, number],
  sets: [SetValue, SetValue][],
  isMetric: boolean,
  isCounted = true,
) {
  if (!kinds[0] && !kinds[1]) return '';
  if (sets.length === 0) return 'For Completion';
  const weightUnit = isMetric ? 'kg' : 'lb';
  let text = '';
  for (const position of [0, 1] as const) {
    const kind = kinds[position];
    const values = sets.map((set) => valueText(kind, set[position], isMetric));
    if (!kind || values.every((value) => value === '_')) continue;
    const areEqual = values.every((value) => value === values[0]);
    const separator = FOLLOW_AN_AT.includes(kind) ? ' @ ' : ' x ';
    if (position === 1 && kinds[0]) text += separator;
    else if (areEqual && isCounted) text += `${sets.length}${separator}`;
    const shown = areEqual ? values.slice(0, 1) : values;
    if (kind === LINEAR) text += `LWP +${shown.join(', +')}${weightUnit}`;
    else text += shown.join(', ') + (kind === WEIGHT ? ` ${weightUnit}` : (UNITS[kind] ?? ''));
  }
  return text.trim() || (sets.length === 1 ? '1 set' : `${sets.length} sets`);
}

/** What was lifted for a percentage or a step is a weight. */
const loggedKind = (kind: number) => (isWeight(kind) ? WEIGHT : kind);

/** What was done without a value or a score. */
export const COMPLETED = 'Completed';

/** What was done in sets: "3 x 5 @ 135 lb". */
export const describeLogged = (
  [first, second]: [number, number],
  sets: [SetValue, SetValue][],
  isMetric: boolean,
) => describeSets([loggedKind(first), loggedKind(second)], sets, isMetric);

/** What was done in one set: "5 @ 135 lb". */
export const describeSet = (
  [first, second]: [number, number],
  set: [SetValue, SetValue],
  isMetric: boolean,
) => describeSets([loggedKind(first), loggedKind(second)], [set], isMetric, false);
