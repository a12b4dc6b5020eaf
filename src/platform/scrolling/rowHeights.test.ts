/*
 * Plays a reader's way through 5000 rows without drawing any: the range that `next` returns goes
 * into the following call, as in a real list. The first test also measures those rows in between,
 * the second leaves all at the guessed height. Each makes its own `RowHeights`, since that
 * remembers heights and its last place.
 */
import { RowHeights } from './rowHeights';

const keys = Array.from({ length: 5000 }, (_, row) => `row ${row}`);

test('wherever one is, the rows in view are known, and what is around them is drawn a little at a time', () => {
  // With 200 added at once, a guess of 100 makes two rows a step: hence the limits of 2 below.
  const heights = new RowHeights(100);
  heights.setRows(keys);
  // Every fourth is higher than the others, which is found out while reading.
  const heightOf = (row: number) => (row % 4 === 0 ? 250 : 100);
  const measure = ({ first, last }: { first: number; last: number }) => {
    for (let row = first; row <= last; row += 1) heights.setHeight(keys[row], heightOf(row));
  };
  // Summed anew each time, to check the distance that `RowHeights` only counts on from its last
  // row.
  const distanceTo = (row: number) =>
    Array.from({ length: row }, (_, below) => heightOf(below)).reduce((sum, height) => sum + height, 0);

  let drawn = heights.next({ first: 0, last: 6 }, 0, 900);
  // Row 0 is measured first, so its 250 becomes the guess for all unmeasured rows.
  measure(drawn);
  expect(heights.at(0)).toBe(0);
  for (let start = 0; start < 20_000; start += 100) {
    const next = heights.next(drawn, start, 900);
    expect(Math.abs(next.first - drawn.first)).toBeLessThanOrEqual(2);
    expect(Math.abs(next.last - drawn.last)).toBeLessThanOrEqual(2);
    drawn = next;
    measure(drawn);
    const lowest = heights.at(start);
    expect(heights.distanceTo(lowest)).toBe(distanceTo(lowest));
    expect(distanceTo(lowest)).toBeLessThanOrEqual(start);
    expect(distanceTo(lowest + 1)).toBeGreaterThan(start);
    expect(drawn.first).toBeLessThanOrEqual(lowest);
  }

  // To the other end in one go, where nothing has been measured.
  const end = heights.sum(keys, 0, keys.length);
  drawn = heights.next(drawn, end - 900, 900);
  expect(drawn.last).toBe(4999);
  expect(drawn.last - drawn.first).toBeLessThan(15);

  // Somebody adds a message at the start.
  heights.setRows(['new', ...keys]);
  // Heights belong to keys, not positions: old row 8 is now row 9, 70 further away.
  heights.setHeight('new', 70);
  expect(heights.distanceTo(9)).toBe(70 + distanceTo(8));
});

test('high rows are drawn one at a time, and further ahead where each has something to load', () => {
  // 200 / 350 rounds to one row a step.
  const heights = new RowHeights(350);
  heights.setRows(keys);
  let drawn = { first: 0, last: 1 };
  for (let last = 2; last <= 10; last += 1) {
    drawn = heights.next(drawn, 0, 900, 3);
    expect(drawn).toEqual({ first: 0, last });
  }
  // Three screens ahead end at 900 + 2700 = 3600, within row 10.
  expect(heights.next(drawn, 0, 900, 3)).toBe(drawn);

  // A little further and back, and all of it is still there.
  for (let step = 0; step < 20; step += 1) drawn = heights.next(drawn, 1800, 900, 3);
  expect(drawn).toEqual({ first: 0, last: 15 });
  // Row 15 stays, as rows are dropped only beyond 900 + 5400 = 6300, which is row 18.
  expect(heights.next(drawn, 0, 900, 3)).toBe(drawn);
});
