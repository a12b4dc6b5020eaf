/** What a prescribed or logged value is, by the number that the app knows it by; 0 is no value. */
export const WEIGHT = 1;
export const PERCENT = 2;
export const REPS = 3;
export const TIME = 4;
export const YARDS = 5;
export const METERS = 6;
export const HEIGHT = 7;
export const CALORIES = 8;
/** A step more than the last time. */
export const LINEAR = 9;
export const MILES = 10;
export const FEET = 11;
export const INCHES = 12;
export const OTHER = 13;
export const RPE = 14;
export const WATTS = 15;
export const VELOCITY = 17;
export const SECONDS = 18;
/** Kilograms for everybody, such as those of kettlebells. */
export const KILOGRAMS = 19;

/** What a block is scored in. Other numbers than those of values, though some agree. */
export const SCORE = { weight: 1, reps: 2, rounds: 3, time: 4, calories: 8, seconds: 18 } as const;
