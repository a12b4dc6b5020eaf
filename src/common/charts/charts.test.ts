/*
 * Pins down the numbers behind the charts: axis domains, scaling, the written paths, the splitting
 * into trends and the short labels.
 */
import { createArea, createLine, getTrendLinesAccountingForIsTrendStart } from './paths';
import { createExactScaler, getNicedDomain, yAxisLabelsFormatter } from './scale';

test.each([
  [0, 3400, 0, 3500],
  [500, 2000, 400, 2000],
  [0, 1234, 0, 1300],
  [2, 8, 2, 8],
  [0.13, 0.94, 0.1, 1],
  [7, 7, 7, 7],
  [0, 0, 0, 0],
])('an axis for %d to %d runs from %d to %d', (low, high, from, to) => {
  // For 500 to 2000 a tenth is 150, which gives a step of 200: 500 goes down to 400, and 2000 is a
  // multiple already.
  expect(getNicedDomain([low, high])).toEqual([from, to]);
});

test('equal values lie in the middle, others where a straight line has them', () => {
  expect(createExactScaler([4, 4], [100, 0])(4)).toBe(50);
  expect(createExactScaler([0, 5], [100, 0])(6)).toBe(-20);
});

test('a curve runs through its points and never beyond them', () => {
  const curve = createLine([
    { x: 0, y: 0 },
    { x: 10, y: 0 },
    { x: 20, y: 100 },
    { x: 30, y: 90 },
  ]);
  // The slope is 0 at both inner points, beside a level stretch and at a peak, so the handles
  // there lie level with their points.
  expect(curve).toBe('M0,0C3.33,0 6.67,0 10,0C13.33,0 16.67,100 20,100C23.33,100 26.67,95 30,90');
  expect(createArea([{ x: 5, y: 1 }], 9)).toBe('M5,1V9H5Z');
  expect(createArea([], 9)).toBe('');
});

test.each([
  ['...', [3]],
  ['..s.ss.', [2, 2, 2]],
  ['sss', []],
  ['', []],
])('the trends of %s', (marks, lengths) => {
  const points = [...marks].map((mark) => ({ isTrendStart: mark === 's' }));
  expect(getTrendLinesAccountingForIsTrendStart(points).map(({ length }) => length)).toEqual(lengths);
});

// The unit is chosen before rounding, so 999,999 stays in thousands.
test.each([
  [999, 999],
  [1000, '1K'],
  [1234, '1.23K'],
  [9999, '10K'],
  [12_345, '12.3K'],
  [999_999, '1000K'],
  [2_345_678, '2.35M'],
  [1_500_000_000, '2B'],
])('%d beside an axis is %s', (value, label) => {
  expect(yAxisLabelsFormatter(value)).toBe(label);
});
