/*
 * Checks dates of birth and ages against fixed days, so the results do not depend on the clock.
 */
import { ageOn, isDateOfBirth, isMinor } from './age';

test.each([
  ['', false],
  ['2001-02-30', false],
  ['205-03-15', false],
  ['2024-02-29', true],
  ['2026-05-20', true], // today
  ['2026-05-21', false],
])('"%s" is a date of birth: %s', (text, expected) => {
  expect(isDateOfBirth(text, '2026-05-20')).toBe(expected);
});

// The limit is 16. In 2025, without a 29 February, the birthday counts from the 28th; in 2024 the
// 28th is still a day early.
test.each([
  ['2010-05-20', '2026-05-19', 15, true],
  ['2010-05-20', '2026-05-20', 16, false],
  ['2008-02-29', '2024-02-28', 15, true],
  ['2008-02-29', '2024-02-29', 16, false],
  ['2008-02-29', '2025-02-28', 17, false],
  ['2009-12-31', '2026-01-01', 16, false],
])('who was born on %s is on %s of age %s, and a minor: %s', (dateOfBirth, day, age, minor) => {
  expect(ageOn(day, dateOfBirth)).toBe(age);
  expect(isMinor(dateOfBirth, day)).toBe(minor);
});
