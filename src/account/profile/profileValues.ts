import { UnitConversionUtility } from '@/common/units';
import type { UserRecord, UserState } from '@/core/user/user';

const CENTIMETERS_PER_INCH = 2.54;
const { deserializeWeight, serializeWeight, imperialToMetricLength } = UnitConversionUtility;

/**
 * What stands in the fields. Weight and height are texts in the person's unit: pounds and inches, or kilograms and
 * centimetres.
 */
export type ProfileValues = Pick<
  UserRecord,
  | 'email'
  | 'name_first'
  | 'name_last'
  | 'city'
  | 'country'
  | 'commitment_description'
  | 'date_of_birth'
  | 'use_metric'
  | 'training_week_starts_on_monday'
  | 'exclude_from_leaderboards'
> & {
  gender: number;
  weight: string;
  height: string;
  /** What `weight` and `height` stand for until something else is typed there: a change of unit rounds only their texts. */
  weight_lbs: number | null;
  height_inches: number | null;
};

/** The changed fields, under the names by which the server takes them. */
export type ProfileChanges = Partial<Omit<ProfileValues, 'weight' | 'height'>>;

const textOf = (value: number | null | undefined, convert: (value: number) => number) =>
  value ? String(convert(value)) : '';

/** The fields for a record, in either unit. */
export function valuesOf(user: UserState, useMetric = user.use_metric ?? false): ProfileValues {
  return {
    email: user.email ?? '',
    name_first: user.name_first ?? '',
    name_last: user.name_last ?? '',
    city: user.city ?? '',
    country: user.country ?? '',
    commitment_description: user.commitment_description ?? '',
    date_of_birth: user.date_of_birth ?? '',
    use_metric: useMetric,
    training_week_starts_on_monday: user.training_week_starts_on_monday ?? false,
    exclude_from_leaderboards: user.exclude_from_leaderboards ?? false,
    gender: user.gender_enum ?? 0,
    weight: textOf(user.weight?.value, (pounds) => deserializeWeight(pounds, useMetric)),
    height: textOf(user.height?.value, (inches) =>
      useMetric ? imperialToMetricLength(inches) : Math.round(inches),
    ),
    weight_lbs: user.weight?.value ?? null,
    height_inches: user.height?.value ?? null,
  };
}

/** The number that was typed; null for none, undefined for something else. */
export function readNumber(text: string) {
  const typed = text.trim().replace(',', '.');
  if (!typed) return null;
  return /^\d+(\.\d*)?$/.test(typed) ? Number(typed) : undefined;
}

const toPounds = (text: string, isMetric: boolean) => {
  const value = readNumber(text);
  return value ? serializeWeight(value, isMetric) : null;
};

// Not rounded, or 179 cm would come back as 178.
const toInches = (text: string, isMetric: boolean) => {
  const value = readNumber(text);
  return value ? value / (isMetric ? CENTIMETERS_PER_INCH : 1) : null;
};

/** The weight and height that the fields stand for. */
function measuresOf({ weight, height, weight_lbs, height_inches, use_metric }: ProfileValues) {
  const measures = { weight: { value: weight_lbs }, height: { value: height_inches } };
  const shown = valuesOf(measures, use_metric);
  return {
    weight: weight === shown.weight ? measures.weight : { value: toPounds(weight, use_metric) },
    height: height === shown.height ? measures.height : { value: toInches(height, use_metric) },
  };
}

/** The fields after a change of unit. */
export function switchUnit(values: ProfileValues, useMetric: boolean): ProfileValues {
  if (useMetric === values.use_metric) return values;
  const { weight, height, weight_lbs, height_inches } = valuesOf(measuresOf(values), useMetric);
  return { ...values, use_metric: useMetric, weight, height, weight_lbs, height_inches };
}

/**
 * What "Save" sends: only the fields that were edited, as another device may have changed the others. Fields of an earlier
 * save that got no answer are sent again, also when the person has taken the edit back since: the server may have it.
 */
export function changesOf(
  values: ProfileValues,
  user: UserState,
  unanswered: ProfileChanges = {},
): ProfileChanges {
  const stored = sentFor(user);
  const takenBack = Object.fromEntries(
    Object.keys(unanswered).map((name) => [name, stored[name as keyof typeof stored]]),
  );
  return { ...takenBack, ...editsOf(values, user) };
}

/** The user's record, under the names by which the server takes its fields. */
export function sentFor(user: UserState) {
  const { weight, height, ...sent } = valuesOf(user);
  return sent;
}

function editsOf(values: ProfileValues, user: UserState): ProfileChanges {
  const stored = sentFor(user);
  const { weight, height } = measuresOf(values);
  const edited = { ...values, weight_lbs: weight.value, height_inches: height.value };
  return Object.fromEntries(
    Object.entries(stored).flatMap(([name, value]) => {
      const typed = edited[name as keyof typeof stored];
      return typed === value ? [] : [[name, typed]];
    }),
  );
}

/** The same changes, under the names that the app's own record has for them. */
export function recordOf({ gender, weight_lbs, height_inches, ...others }: ProfileChanges): UserState {
  return {
    ...others,
    ...(gender !== undefined && { gender_enum: gender }),
    ...(weight_lbs !== undefined && { weight: { value: weight_lbs } }),
    ...(height_inches !== undefined && { height: { value: height_inches } }),
  };
}
