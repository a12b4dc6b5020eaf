import { console } from '@/core/logger';
import {
  LEADERBOARD_TYPE_ENUM,
  leaderboardEnumToAbbriv,
  PARAM_TYPE_TIME,
  PARAM_TYPE_WEIGHT,
  paramEnumToAbbriv,
  type TypeId,
} from './parameterTypes';
import { secondsToTimeObject, timeObjectToString } from './time';

const CENTIMETERS_PER_INCH = 2.54;
const INCHES_PER_CENTIMETER = 0.39370078740157477;
const KILOGRAMS_PER_POUND = 0.453592;
const POUNDS_PER_KILOGRAM = 2.20462;

const round = (value: number, digits: number) => Math.round(value * 10 ** digits) / 10 ** digits;

const imperialToMetricLength = (inches: number, feet = 0) =>
  Math.round((inches + 12 * feet) * CENTIMETERS_PER_INCH);

const metricToImperialLength = (centimeters: number) => Math.round(centimeters * INCHES_PER_CENTIMETER);

const imperialToMetricWeight = (pounds: number) => round(pounds * KILOGRAMS_PER_POUND, 1);

const metricToImperialWeight = (kilograms: number) => round(kilograms * POUNDS_PER_KILOGRAM, 1);

export const weightUnit = (isMetric = false) => (isMetric ? 'kg' : 'lb');

/** Pounds of a progression's step as kilograms: in halves, as plates have them. */
export const imperialToMetric = (pounds: number) => Math.round(2 * imperialToMetricWeight(pounds)) / 2;

/** Stored inches in the user's unit. */
function deserializeLength(inches: number, useMetric: true): number;
function deserializeLength(inches: number, useMetric: false): { feet: number; inches: number };
function deserializeLength(inches: number, useMetric: boolean): number | { feet: number; inches: number };
function deserializeLength(inches: number, useMetric: boolean) {
  return useMetric ? imperialToMetricLength(inches) : { feet: Math.floor(inches / 12), inches: inches % 12 };
}

type Entry = number | string | null;

/** The user's entry, feet and inches or centimetres, in stored inches. An entry of 0 counts as none. */
function serializeLength(feet: Entry = null, inches: Entry = null, centimeters: Entry = null) {
  const entries = [Number(feet), Number(inches), Number(centimeters)];
  if (!entries.some(Boolean)) {
    console.error('No units provided');
    return null;
  }
  if (entries.every(Boolean)) {
    console.error('Too many units provided. Please provide either cm or ft & inches');
    return null;
  }
  const [wholeFeet, restInches, wholeCentimeters] = entries;
  return wholeCentimeters ? metricToImperialLength(wholeCentimeters) : wholeFeet * 12 + restInches;
}

/** A set value, or the score of a block with its unit. */
function formatValue(type: TypeId, value: number | string, isLeaderboard: boolean, useMetric = false) {
  if (!isLeaderboard) {
    return Number(type) === PARAM_TYPE_TIME ? secondsToTimeObject(value).stringVal : value;
  }
  switch (Number(type)) {
    case LEADERBOARD_TYPE_ENUM.TIME:
      return secondsToTimeObject(value).stringVal;
    case LEADERBOARD_TYPE_ENUM.WEIGHT:
      return `${value} ${useMetric ? 'kgs' : 'lbs'}`;
    default:
      return `${value} ${leaderboardEnumToAbbriv(type)}`.trimEnd();
  }
}

function setDisplayValuesAndUnits(displayValue: number | string, type: TypeId, useMetric: boolean) {
  const isShownInKilograms = useMetric && Number(type) === PARAM_TYPE_WEIGHT;
  if (!isShownInKilograms) return { displayValue, displayUnits: paramEnumToAbbriv(type) };
  const pounds = Number.parseFloat(String(displayValue));
  return {
    // Empty, or a word such as "MAX".
    displayValue: Number.isNaN(pounds) ? displayValue : imperialToMetricWeight(pounds),
    displayUnits: 'Kg',
  };
}

/** Pounds, inches and seconds are stored; the user's `use_metric` says what is shown. */
export const UnitConversionUtility = {
  round,
  deserializeLength,
  serializeLength,
  imperialToMetricLength,
  metricToImperialLength,
  /** Stored pounds in the user's unit. */
  deserializeWeight: (pounds: number, useMetric: boolean) =>
    useMetric ? imperialToMetricWeight(pounds) : pounds,
  /** The user's entry in stored pounds. */
  serializeWeight: (value: number, useMetric: boolean) => (useMetric ? metricToImperialWeight(value) : value),
  imperialToMetricWeight,
  metricToImperialWeight,
  timeObjectToString,
  secondsToTimeObject,
  formatValue,
  setDisplayValuesAndUnits,
};
