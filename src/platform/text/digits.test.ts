/*
 * Checks that `toPlainDigits` turns the digits of five scripts into plain ones, and leaves a
 * comma, letters and an emoji alone.
 */
import { toPlainDigits } from './digits';

test.each([
  ['١٩٩٠', '1990'],
  ['۷۲٫۵', '72.5'],
  ['०९', '09'],
  ['৬8', '68'],
  ['၁၀', '10'],
  ['92,5', '92,5'],
  ['ab٣ 💪', 'ab3 💪'],
])('"%s" is read as "%s"', (text, plain) => {
  expect(toPlainDigits(text)).toBe(plain);
});
