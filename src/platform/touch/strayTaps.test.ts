/*
 * Plays taps through `noteTap` and asks `isUnread` about the next one, with times in milliseconds
 * passed in by hand.
 */
import { expectAnotherTap, isUnread, noteTap } from './strayTaps';

test.each([
  ['a new screen is read first', 'editor', 100, 900, true],
  ['and then it counts', 'editor', 100, 1100, false],
  ['a double tap is one tap, whatever comes', 'list', 20, 250, true],
  ['what a tap brings at once can be tapped with the next one', 'list', 180, 350, false],
  ['what comes late on the same screen surprises the finger', 'list', 800, 900, true],
  ['whoever goes back knows the way', 'home', 100, 350, false],
  ['a screen that has been left opens anew', 'left', 100, 900, true],
])('%s', (_, place, since, time, isStray) => {
  // The return to 'home' cuts 'left' off again: the way ends as home, list, last tapped at 0.
  for (const screen of ['home', 'left', 'home', 'list']) noteTap(0, screen);
  expect(isUnread(time, since, place)).toBe(isStray);
});

test('a button may expect the next tap on another screen, once', () => {
  noteTap(0, 'first step');
  expectAnotherTap();
  // Unexpected, 450 - 100 = 350 would be under 1000 and unread.
  expect(isUnread(450, 100, 'second step')).toBe(false);
  noteTap(450, 'second step');
  expect(isUnread(900, 500, 'third step')).toBe(true);
});
