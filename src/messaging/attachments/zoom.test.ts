/*
 * Checks the arithmetic of pinching and dragging in a window of 400 by 800, where scale 2 leaves
 * 200 of room to each side.
 */
import { follow, UNZOOMED } from './zoom';

const size = { width: 400, height: 800 };
const grip = (x: number, y: number, distance = 0) => ({ x, y, distance });

// In the first row the scale is 1 * 200 / 100 = 2, and x is 50 - 2 * 50 = -50.
test.each([
  [
    'what lies between two fingers stays there',
    UNZOOMED,
    grip(50, 100, 100),
    grip(50, 100, 200),
    [2, -50, -100],
  ],
  ['one finger moves it', { scale: 3, x: 0, y: 0 }, grip(0, 0), grip(30, -20), [3, 30, -20]],
  ['no further than its edge', { scale: 2, x: 190, y: 0 }, grip(0, 0), grip(50, 0), [2, 200, 0]],
  ['a picture that fits does not move', UNZOOMED, grip(0, 0), grip(50, 50), [1, 0, 0]],
  [
    'it never gets smaller than its window',
    { scale: 2, x: 200, y: 0 },
    grip(0, 0, 300),
    grip(0, 0, 30),
    [1, 0, 0],
  ],
  ['nor larger than one can use', { scale: 4, x: 0, y: 0 }, grip(0, 0, 10), grip(0, 0, 100), [5, 0, 0]],
])('%s', (_, zoom, from, to, [scale, x, y]) => {
  const next = follow(zoom, from, to, size);
  // Adding 0 turns -0 into 0, which toEqual tells apart.
  expect([next.scale, next.x + 0, next.y + 0]).toEqual([scale, x, y]);
});
