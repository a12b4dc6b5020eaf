export const MIN_VALUE = 0;
export const MAX_VALUE = 10;

/** What an intensity feels like, by its value. */
export const INTENSITY_TEXT_VALUES = [
  'Rest',
  'Very, very easy',
  'Easy',
  'Moderate',
  'Somewhat hard',
  'Hard',
  'Hard +',
  'Very hard',
  'Very hard +',
  'Very hard ++',
  'Maximal',
];
