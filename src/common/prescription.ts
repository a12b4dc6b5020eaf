import type { PrescribedValue, PrescribedValues } from '@/planning/api';
import type { PrescriptionKey, SetFields, SetValue } from '@/training/sets';
import {
  getParamType,
  PARAM_TYPE_CALORIES,
  PARAM_TYPE_DISTANCE_FEET,
  PARAM_TYPE_DISTANCE_INCHES,
  PARAM_TYPE_DISTANCE_METERS,
  PARAM_TYPE_DISTANCE_MILES,
  PARAM_TYPE_DISTANCE_YARDS,
  PARAM_TYPE_HEIGHT_INCHES,
  PARAM_TYPE_LINEAR,
  PARAM_TYPE_REPS,
  PARAM_TYPE_RPE,
  PARAM_TYPE_SECONDS,
  PARAM_TYPE_TIME,
  PARAM_TYPE_VELOCITY,
  PARAM_TYPE_WATTS,
  PARAM_TYPE_WEIGHT,
  PARAM_TYPE_WEIGHT_KG,
  PARAM_TYPE_WEIGHT_PERCENT,
  paramEnumToAbbriv,
} from './parameterTypes';
import { imperialToMetric, UnitConversionUtility, weightUnit } from './units';

type LoggedExercise = SetFields & {
  /** 1 for an exercise that is only ticked off; sent by the server only. */
  no_sets?: number | null;
  isMetric: boolean;
  instanceSetCount: number;
  param_1_type: number;
  param_2_type: number;
};

type PrescribedExercise = PrescribedValues &
  Pick<SetFields, PrescriptionKey> & {
    param1Type: number;
    param2Type: number;
    setCount: number;
    isMetric?: boolean;
  };

const SETS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const;

export const countSets = (count: number) => (count === 1 ? '1 set' : `${count} sets`);

/** 5 is "0:05", 42.75 is "0:42.75", and from a minute up the hundredths always show: "1:15.50". */
function clockText(seconds: number) {
  if (seconds < 60) return `0:${seconds < 10 ? '0' : ''}${seconds}`;
  const hundredths = Math.round(seconds * 100);
  const rest = ((hundredths % 6000) / 100).toFixed(2).padStart(5, '0');
  return `${Math.floor(hundredths / 6000)}:${rest}`;
}

const areAllEqual = (values: unknown[]) => values.every((value) => value === values[0]);

/** The unit after logged values, without a blank as in "225lb". */
function loggedUnit(type: number, isMetric: boolean, isStarted: boolean) {
  switch (type) {
    case PARAM_TYPE_WEIGHT:
    case PARAM_TYPE_LINEAR:
      return weightUnit(isMetric);
    // Kilograms for everybody, whatever their unit: such as the weights of kettlebells.
    case PARAM_TYPE_WEIGHT_KG:
      return 'kg';
    case PARAM_TYPE_WEIGHT_PERCENT:
      return isStarted ? weightUnit(isMetric) : '%';
    case PARAM_TYPE_TIME:
      return ' min';
    case PARAM_TYPE_DISTANCE_YARDS:
      return 'yd';
    case PARAM_TYPE_DISTANCE_METERS:
    case PARAM_TYPE_VELOCITY:
      return 'm';
    case PARAM_TYPE_HEIGHT_INCHES:
    case PARAM_TYPE_DISTANCE_INCHES:
      return 'in';
    case PARAM_TYPE_CALORIES:
      return 'cal';
    case PARAM_TYPE_DISTANCE_MILES:
      return 'mi';
    case PARAM_TYPE_DISTANCE_FEET:
      return 'ft';
    case PARAM_TYPE_RPE:
      return 'RPE';
    case PARAM_TYPE_WATTS:
      return 'watts';
    case PARAM_TYPE_SECONDS:
      return 's';
    default:
      return '';
  }
}

function loggedText(type: number, value: SetValue | undefined) {
  if (type !== PARAM_TYPE_TIME || value === '-' || value === 'MAX') return String(value ?? '') || '-';
  const seconds = Number(value);
  return seconds > 0 ? clockText(seconds) : '-';
}

/** Differing values in a row; words other than "MAX" say nothing about what was lifted. */
const mixedText = (type: number, values: string[]) =>
  values
    .filter(
      (value) =>
        type === PARAM_TYPE_TIME || value === '-' || value === 'MAX' || Number.isFinite(Number(value)),
    )
    .map((value) => (value === '-' ? ' _ ' : value))
    .join(',');

/** What was done of one parameter: "3 x 5", "5,5,3", or as the second one "@ 225lb". */
function calculateScheme(
  type: number,
  values: string[],
  isSecond: boolean,
  isMetric: boolean,
  isStarted: boolean,
) {
  const count = isSecond ? '' : `${values.length} x `;
  const text = areAllEqual(values) ? values[0] !== '-' && `${count}${values[0]}` : mixedText(type, values);
  if (!text) return '';
  const at = type === PARAM_TYPE_LINEAR ? '@' : '@ ';
  return `${isSecond ? at : ''}${text}${loggedUnit(type, isMetric, isStarted)}`;
}

/** "3 Sets (Reps, Weight (lbs))" */
function calculateParamCountAbr({ instanceSetCount, param_1_type, param_2_type }: LoggedExercise) {
  const titles = [param_1_type, param_2_type].flatMap((type) => (type && getParamType(type)?.title) || []);
  const sets = instanceSetCount === 1 ? '1 Set' : `${instanceSetCount} Sets`;
  return titles.length > 0 ? `${sets} (${titles.join(', ')})` : sets;
}

/**
 * What was logged, in a line: "3 x 5 @ 225lb". Percentages become weights once the exercise is started,
 * because its sets then hold what was lifted.
 */
export function calculateAbr(exercise: LoggedExercise, isStarted = false) {
  if (exercise.no_sets === 1) return 'For Completion';
  const { instanceSetCount, isMetric } = exercise;
  const loggedSets = SETS.slice(0, instanceSetCount).filter(
    (set) => Number(exercise[`param_${set}_made`]) > 0,
  );
  const schemes = ([1, 2] as const)
    .filter((parameter) => exercise[`param_${parameter}_type`])
    .map((parameter, position) => {
      const type = exercise[`param_${parameter}_type`];
      const values = loggedSets.map((set) => loggedText(type, exercise[`param_${parameter}_data_${set}`]));
      return values.length > 0 ? calculateScheme(type, values, position === 1, isMetric, isStarted) : '';
    });
  if (schemes.some(Boolean)) return schemes.join(' ');
  return instanceSetCount > 0 ? calculateParamCountAbr(exercise) : '';
}

const SEPARATED_BY_AT: number[] = [
  PARAM_TYPE_WEIGHT,
  PARAM_TYPE_WEIGHT_PERCENT,
  PARAM_TYPE_WEIGHT_KG,
  PARAM_TYPE_LINEAR,
  PARAM_TYPE_RPE,
  PARAM_TYPE_WATTS,
  PARAM_TYPE_VELOCITY,
];

const getSeparator = (type: number) => (SEPARATED_BY_AT.includes(type) ? ' @ ' : ' x ');

/** The unit after prescribed values. */
function getPrescribedUnits(type: number, isMetric?: boolean) {
  switch (type) {
    case PARAM_TYPE_REPS:
    case PARAM_TYPE_TIME:
      return '';
    case PARAM_TYPE_WEIGHT_PERCENT:
      return '%';
    case PARAM_TYPE_CALORIES:
      return ' Cal';
    case PARAM_TYPE_DISTANCE_MILES:
      return ' mi';
    case PARAM_TYPE_RPE:
      return ' RPE';
    case PARAM_TYPE_WATTS:
      return ' W';
    default:
      return ` ${paramEnumToAbbriv(type, isMetric).toLowerCase()}`;
  }
}

const BLANK = '_';

function prescribedText(type: number, value: PrescribedValue | undefined) {
  if (type === PARAM_TYPE_TIME && value !== 'MAX') {
    if (typeof value === 'number') return value > 0 ? clockText(value) : BLANK;
    return value?.includes(':') ? value : BLANK;
  }
  return value == null || value === '' || value === '-' || value === 0 || value === '0' ? BLANK : value;
}

/** Prescribed steps of a progression stand in pounds for everybody. */
const stepIn = (isMetric: boolean | undefined, step: SetValue | undefined) =>
  isMetric && Number(step) ? imperialToMetric(Number(step)) : step;

/** The values of one parameter, set by set; none when the coach left all of them blank. */
function getValues(parameter: 1 | 2, exercise: PrescribedExercise) {
  const type = exercise[`param${parameter}Type`];
  const { isMetric } = exercise;
  const values = SETS.slice(0, exercise.setCount).map((set) => {
    const data = exercise[`param${parameter}Data${set}`];
    // A training exercise, known by its unit, holds in its data what the athlete lifted. The percentage or
    // step for it is only found in the prescription.
    if (isMetric === undefined) return prescribedText(type, data);
    const prescription = exercise[`param_${parameter}_rx_${set}`];
    if (type === PARAM_TYPE_WEIGHT_PERCENT) return prescribedText(type, prescription);
    if (type === PARAM_TYPE_LINEAR) return prescribedText(type, stepIn(isMetric, prescription));
    return prescribedText(type, data);
  });
  return values.every((value) => value === BLANK) ? [] : values;
}

function prescribedScheme(type: number, values: (number | string)[], isSecond: boolean, isMetric?: boolean) {
  if (values.length === 0) return '';
  const shown = areAllEqual(values) ? [values[0]] : values;
  const text =
    type === PARAM_TYPE_LINEAR
      ? `LWP +${shown.join(', +')}${weightUnit(isMetric)}`
      : `${shown.join(', ')}${getPrescribedUnits(type, isMetric)}`;
  if (isSecond) return `${getSeparator(type)}${text}`;
  return areAllEqual(values) ? `${values.length}${getSeparator(type)}${text}` : text;
}

/** What the coach asks for, in a line: "3 x 5 @ 135 lb". */
export function getPrescription(exercise: PrescribedExercise) {
  const { setCount, isMetric } = exercise;
  const parameters = ([1, 2] as const).filter((parameter) => exercise[`param${parameter}Type`]);
  if (parameters.length === 0) return '';
  if (setCount === 0) return 'For Completion';
  const text = parameters
    .map((parameter, position) =>
      prescribedScheme(
        exercise[`param${parameter}Type`],
        getValues(parameter, exercise),
        position === 1,
        isMetric,
      ),
    )
    .join('')
    .trim();
  return text || countSets(setCount);
}

/** The same line for a plan, whose weights are stored in pounds and shown in the reader's unit. */
export function getPlan(exercise: PrescribedExercise, isMetric: boolean) {
  const plan = { ...exercise };
  for (const parameter of isMetric ? ([1, 2] as const) : []) {
    if (plan[`param${parameter}Type`] !== PARAM_TYPE_WEIGHT) continue;
    plan[`param${parameter}Type`] = PARAM_TYPE_WEIGHT_KG;
    for (const set of SETS) {
      const pounds = plan[`param${parameter}Data${set}`];
      if (typeof pounds !== 'number') continue;
      plan[`param${parameter}Data${set}`] = UnitConversionUtility.imperialToMetricWeight(pounds);
    }
  }
  return getPrescription(plan);
}
