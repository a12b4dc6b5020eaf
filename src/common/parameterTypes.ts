/** What a parameter of a set measures. The numbers are the server's; there is no 16. */
export const PARAM_TYPE_ENUM = {
  PARAM_TYPE_NONE: 0,
  PARAM_TYPE_WEIGHT: 1,
  PARAM_TYPE_WEIGHT_PERCENT: 2,
  PARAM_TYPE_REPS: 3,
  PARAM_TYPE_TIME: 4,
  PARAM_TYPE_DISTANCE_YARDS: 5,
  PARAM_TYPE_DISTANCE_METERS: 6,
  PARAM_TYPE_HEIGHT_INCHES: 7,
  PARAM_TYPE_CALORIES: 8,
  PARAM_TYPE_LINEAR: 9,
  PARAM_TYPE_DISTANCE_MILES: 10,
  PARAM_TYPE_DISTANCE_FEET: 11,
  PARAM_TYPE_DISTANCE_INCHES: 12,
  PARAM_TYPE_OTHER_NUMBER: 13,
  PARAM_TYPE_RPE: 14,
  PARAM_TYPE_WATTS: 15,
  PARAM_TYPE_VELOCITY: 17,
  PARAM_TYPE_SECONDS: 18,
  PARAM_TYPE_WEIGHT_KG: 19,
} as const;

export const {
  PARAM_TYPE_NONE,
  PARAM_TYPE_WEIGHT,
  PARAM_TYPE_WEIGHT_PERCENT,
  PARAM_TYPE_REPS,
  PARAM_TYPE_TIME,
  PARAM_TYPE_DISTANCE_YARDS,
  PARAM_TYPE_DISTANCE_METERS,
  PARAM_TYPE_HEIGHT_INCHES,
  PARAM_TYPE_CALORIES,
  PARAM_TYPE_LINEAR,
  PARAM_TYPE_DISTANCE_MILES,
  PARAM_TYPE_DISTANCE_FEET,
  PARAM_TYPE_DISTANCE_INCHES,
  PARAM_TYPE_OTHER_NUMBER,
  PARAM_TYPE_RPE,
  PARAM_TYPE_WATTS,
  PARAM_TYPE_VELOCITY,
  PARAM_TYPE_SECONDS,
  PARAM_TYPE_WEIGHT_KG,
} = PARAM_TYPE_ENUM;

/** What the score of a block measures. The numbers are the server's; there is no 9 and no 11. */
export const LEADERBOARD_TYPE_ENUM = {
  NONE: 0,
  WEIGHT: 1,
  REPS: 2,
  ROUNDS: 3,
  TIME: 4,
  DISTANCE_YARDS: 5,
  DISTANCE_METERS: 6,
  DISTANCE_FEET: 7,
  CALORIES: 8,
  MILES: 10,
  INCHES: 12,
  OTHER_NUMBER: 13,
  RPE: 14,
  POWER_WATTS: 15,
  PERCENT: 16,
  VELOCITY: 17,
  SECONDS: 18,
  DATA: 19,
  BPM: 20,
} as const;

export const {
  NONE,
  WEIGHT,
  REPS,
  ROUNDS,
  TIME,
  DISTANCE_YARDS,
  DISTANCE_METERS,
  DISTANCE_FEET,
  CALORIES,
  MILES,
  INCHES,
  OTHER_NUMBER,
  RPE,
  POWER_WATTS,
  PERCENT,
  VELOCITY,
  SECONDS,
  DATA,
  BPM,
} = LEADERBOARD_TYPE_ENUM;

type ParamType = (typeof PARAM_TYPE_ENUM)[keyof typeof PARAM_TYPE_ENUM];
type LeaderboardType = (typeof LEADERBOARD_TYPE_ENUM)[keyof typeof LEADERBOARD_TYPE_ENUM];

/** A type as records carry it: a number, or the decimal text of one. */
export type TypeId = number | string;

type TypeRow = { id: number; title: string };

/** In the order of the pickers: type, text, abbreviation, title in set counts. */
const PARAMETERS: [ParamType, string, string, string][] = [
  [PARAM_TYPE_NONE, 'None', '', '-'],
  [PARAM_TYPE_REPS, 'Reps', 'Reps', 'Reps'],
  [PARAM_TYPE_WEIGHT, 'Weight (lb)', 'Lb', 'Weight (lbs)'],
  [PARAM_TYPE_WEIGHT_KG, 'Weight (kg)', 'Kg', 'Weight (kgs)'],
  [PARAM_TYPE_WEIGHT_PERCENT, 'Weight (%)', '%', 'Weight (%)'],
  [PARAM_TYPE_LINEAR, 'Linear Weight Progression', 'LWP', 'Linear WT+ (LWT+)'],
  [PARAM_TYPE_TIME, 'Time (mm:ss)', 'Time', 'Time (min::sec)'],
  [PARAM_TYPE_SECONDS, 'Seconds', 's', 'Seconds (s)'],
  [PARAM_TYPE_DISTANCE_MILES, 'Miles', 'Miles', 'Distance (miles)'],
  [PARAM_TYPE_DISTANCE_YARDS, 'Yards', 'Yds', 'Distance (yd)'],
  [PARAM_TYPE_DISTANCE_METERS, 'Meters', 'M', 'Distance (meters)'],
  [PARAM_TYPE_DISTANCE_FEET, 'Feet', 'Ft', 'Distance (ft)'],
  [PARAM_TYPE_WATTS, 'Watts', 'Watts', 'Watts'],
  [PARAM_TYPE_RPE, 'RPE', 'RPE', 'RPE'],
  [PARAM_TYPE_CALORIES, 'Calories', 'Cals', 'Calories (cal)'],
  [PARAM_TYPE_HEIGHT_INCHES, 'Inches', 'In', 'Height (inches)'],
  [PARAM_TYPE_DISTANCE_INCHES, 'Inches', 'In', 'Distance (inches)'],
  [PARAM_TYPE_VELOCITY, 'Velocity (m/s)', 'm/s', 'Velocity (m/s)'],
  [PARAM_TYPE_OTHER_NUMBER, 'Other', 'Other', 'Other Number'],
];

export const PARAM_TYPES: Record<number, string> = Object.fromEntries(
  PARAMETERS.map(([type, text]) => [type, text]),
);

export const PARAM_TYPES_ABBREV: Record<number, string> = Object.fromEntries(
  PARAMETERS.map(([type, , abbreviation]) => [type, abbreviation]),
);

export const PARAM_TYPE_ARRAY: TypeRow[] = PARAMETERS.map(([id, title]) => ({ id, title }));

const SET_COUNT_TITLES = new Map<number, string>(PARAMETERS.map(([type, , , title]) => [type, title]));

export const paramTypes: TypeRow[] = [0, 1, 19, 2, 3, 4, 18, 10, 5, 11, 12, 6, 7, 8, 14, 15, 17, 9, 13].map(
  (id) => ({ id, title: SET_COUNT_TITLES.get(id) ?? '' }),
);

/** In the order of the pickers: type, text, abbreviation, unit after a score. */
const SCORES: [LeaderboardType, string, string, string][] = [
  [TIME, 'Time', 'Time', ''],
  [REPS, 'Reps', 'Reps', ''],
  [ROUNDS, 'Rounds', 'Rnds', ' rounds'],
  // The unit of a weight depends on the user; callers put "lb" or "kg" in place of this one.
  [WEIGHT, 'Weight', 'Weight', 'Weight'],
  [DISTANCE_YARDS, 'Yards', 'Y', 'yds'],
  [DISTANCE_METERS, 'Meters', 'M', 'm'],
  [DISTANCE_FEET, 'Feet', 'Ft', 'ft'],
  [CALORIES, 'Calories', 'Cal', ' Cals'],
  [MILES, 'Miles', 'Miles', 'mi'],
  [INCHES, 'Inches', 'In', 'in'],
  [OTHER_NUMBER, 'Other', 'Other', ''],
  [RPE, 'RPE', 'RPE', ' RPE'],
  [POWER_WATTS, 'Watts', 'Watts', ' W'],
  [PERCENT, 'Percent', 'Percent', '%'],
  [VELOCITY, 'Velocity (m/s)', 'Velocity (m/s)', 'm/s'],
  [SECONDS, 'Seconds', 'sec', 's'],
  [DATA, 'Data', 'Data', ''],
  [BPM, 'BPM', 'BPM', ''],
];

export const LEADERBOARD_TYPES: Record<number, string> = Object.fromEntries(
  SCORES.map(([type, text]) => [type, text]),
);

export const LEADERBOARD_TYPES_ABBRIV: Record<number, string> = Object.fromEntries(
  SCORES.map(([type, , abbreviation]) => [type, abbreviation]),
);

export const LEADERBOARD_TYPES_UNITS: Record<number, string> = Object.fromEntries(
  SCORES.map(([type, , , unit]) => [type, unit]),
);

/** Heart rates are measured, never chosen as the score of a block. */
export const LEADERBOARD_TYPES_BASE_ARRAY: TypeRow[] = SCORES.filter(([type]) => type !== BPM).map(
  ([id, title]) => ({ id, title }),
);

export const LEADERBOARD_TYPES_ARRAY: TypeRow[] = [
  { id: NONE, title: 'For Completion' },
  ...LEADERBOARD_TYPES_BASE_ARRAY,
];

export const LEADERBOARD_UNITS = LEADERBOARD_TYPES_BASE_ARRAY;

/** For a list to choose from what counts as the best of a circuit: the most, or of a time the least. */
export const redzoneTypes: TypeRow[] = [
  { id: NONE, title: '-' },
  { id: CALORIES, title: 'Max Calories' },
  { id: DISTANCE_FEET, title: 'Max Feet' },
  { id: INCHES, title: 'Max Inches' },
  { id: DISTANCE_METERS, title: 'Max Meters' },
  { id: MILES, title: 'Max Miles' },
  { id: PERCENT, title: 'Max Percent(%)' },
  { id: REPS, title: 'Max Reps' },
  { id: ROUNDS, title: 'Max Rounds' },
  { id: RPE, title: 'Max RPE' },
  { id: SECONDS, title: 'Max Seconds' },
  { id: TIME, title: 'Min Time' },
  { id: VELOCITY, title: 'Max Velocity(m/s)' },
  { id: POWER_WATTS, title: 'Max Watts' },
  { id: WEIGHT, title: 'Max Weight' },
  { id: DISTANCE_YARDS, title: 'Max Yards' },
  { id: OTHER_NUMBER, title: 'Other Number' },
];

const BLOCK_CATEGORIES = [
  'Uncategorized',
  'Prep',
  'Speed/Agility',
  'Skill',
  'Strength/Power',
  'Conditioning',
  'Recovery',
  'Survey',
  'Biometric',
];

const shownType = (type: TypeId, useMetric: boolean) =>
  useMetric && Number(type) === PARAM_TYPE_WEIGHT ? PARAM_TYPE_WEIGHT_KG : Number(type);

/** These look-ups give an empty text for a type that has none. */
export const paramEnumToText = (type: TypeId, useMetric = false) =>
  PARAM_TYPES[shownType(type, useMetric)] ?? '';

export const paramEnumToAbbriv = (type: TypeId, useMetric = false) =>
  PARAM_TYPES_ABBREV[shownType(type, useMetric)] ?? '';

export const getParamType = (id: TypeId) => paramTypes.find((row) => row.id === id) ?? null;

export const leaderboardEnumToText = (type: TypeId) => LEADERBOARD_TYPES[Number(type)] ?? '';

export const leaderboardEnumToAbbriv = (type: TypeId) => LEADERBOARD_TYPES_ABBRIV[Number(type)] ?? '';

export const getLeaderboardUnits = (type: TypeId) => (LEADERBOARD_TYPES_UNITS[Number(type)] ?? '').trim();

export const blockCategoryToText = (category: number) => BLOCK_CATEGORIES[category] ?? '';

const WEIGHT_TYPES: readonly (number | undefined)[] = [
  PARAM_TYPE_WEIGHT,
  PARAM_TYPE_WEIGHT_PERCENT,
  PARAM_TYPE_LINEAR,
  PARAM_TYPE_WEIGHT_KG,
];

export const isWeightType = (type: number | undefined) => WEIGHT_TYPES.includes(type);

/** Reps with a weight, in either order. */
export const isLift = (firstType: number | undefined, secondType: number | undefined) =>
  firstType === PARAM_TYPE_REPS
    ? isWeightType(secondType)
    : secondType === PARAM_TYPE_REPS && isWeightType(firstType);

/** Zero is no score: the server sends "0.00" where nobody has scored yet. */
export const isLeaderboardValueSet = (value: number | string | null | undefined): value is number | string =>
  Number(value) > 0;
