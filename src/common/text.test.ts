import { capitalizeEachWord, formatNumberToLocaleText } from './text';

// Only a to z are raised, at the start of a word or after a hyphen, so "élan" stays.
test.each([
  ['jean-luc smith', 'Jean-Luc Smith'],
  ['a. bench press', 'A. Bench Press'],
  ['mcDONALD', 'McDONALD'],
  ['élan vital', 'élan Vital'],
  ['guest jo@my-gym.example', 'Guest jo@my-gym.example'],
])('"%s" becomes "%s"', (text, capitalized) => {
  expect(capitalizeEachWord(text)).toBe(capitalized);
});

// The last sum falls just short of 672, so cutting it without rounding first would give 671.
test.each([
  [999, '999'],
  [1000, '1,000'],
  ['1234.9', '1,234'],
  [1234567, '1,234,567'],
  [-1234, '-1234'],
  [12 * 11.2 + 12 * 11.2 + 12 * 11.2 + 12 * 11.2 + 12 * 11.2, '672'],
])('%s reads %s', (value, text) => {
  expect(formatNumberToLocaleText(value)).toBe(text);
});
