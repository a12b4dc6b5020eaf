/*
 * Checks the periods offered for statistics and trends, and the grouping of answers into a
 * histogram. The statistics take today as an argument, while the trend periods read the clock, so
 * those tests set a fake one first.
 */
import dayjs from 'dayjs';
import { histogramOf } from './readiness/histogramOf';
import { getBalancePeriods, getSubscorePeriods } from './readiness/periods';
import { getStatsRanges } from './trainingStats/statsRanges';

// Puts the real clock back, so that a day set in one test does not reach the next.
afterEach(() => jest.useRealTimers());

/**
 * Writes a period as one line. A missing start or end joins as an empty string, which is why
 * periods without dates end in two spaces.
 */
const write = (periods: { label: string; startDate?: string | null; endDate?: string | null }[]) =>
  periods.map(({ label, startDate, endDate }) => [label, startDate, endDate].join(' '));

test('statistics cover sessions, days and years up to today', () => {
  expect(write(getStatsRanges(dayjs('2025-03-15')))).toEqual([
    'Last 10 Sessions  ',
    'Last 30 Days 2025-02-13 2025-03-15',
    '2025 2025-01-01 2025-03-15',
    '2024 2024-01-01 2024-12-31',
    '2023 2023-01-01 2023-12-31',
    'All Time  ',
  ]);
  // The 29th of February has no like in the year before.
  expect(write(getStatsRanges(dayjs('2024-02-29')))[3]).toBe('2023 2023-01-01 2023-12-31');
});

test.each([
  ['2025-01-01', 'Last'],
  ['2025-01-02', 'Previous'],
])('on %s the trends up to New Year’s Day are of the "%s" days', (today, prefix) => {
  // Noon in local time, so the local date is the intended one in any time zone.
  jest.useFakeTimers({ now: new Date(`${today}T12:00:00`) });
  expect(write(getSubscorePeriods('2025-01-01'))).toEqual([
    `${prefix} 10 Sessions 2024-01-01 2025-01-01`,
    `${prefix} 30 Days 2024-12-02 2025-01-01`,
    `${prefix} 90 Days 2024-10-03 2025-01-01`,
  ]);
  // Leaves out the first two entries, the 30 and 90 days, and begins at 180.
  expect(write(getBalancePeriods('2025-01-01')).slice(2)).toEqual([
    `${prefix} 180 Days 2024-07-05 2025-01-01`,
    'This Year 2025-01-01 2025-01-01',
    'Last Year 2024-01-01 2024-12-31',
    '2023 2023-01-01 2023-12-31',
    '2022 2022-01-01 2022-12-31',
  ]);
});

test('for a session of December, January does not call the old year this one', () => {
  // The session's year, 2024, is no longer the current one, so it appears as a plain number and so
  // do the years before it.
  jest.useFakeTimers({ now: new Date('2025-01-02T12:00:00') });
  expect(getBalancePeriods('2024-12-31').map(({ label }) => label)).toEqual([
    ...[30, 90, 180].map((days) => `Previous ${days} Days`),
    ...['2024', '2023', '2022', '2021'],
  ]);
});

// The groups run from score 1 to 5. Up to ten answers each one is a block: four answers of 1 among
// ten give 40% and four blocks. With eleven, seven answers of 3 give 64% and eight blocks.
test.each([
  [[4, 4, 4, 2, 2, 5, 1, 1, 1, 1], '40% ####, 20% ##, 0% , 30% ###, 10% #'],
  // From eleven answers on a block is a share of them.
  [[4, 4, 4, 2, 3, 3, 3, 3, 3, 3, 3], '0% , 9% ##, 64% ########, 27% ####, 0% '],
])('answers %j', (answers, bars) => {
  const groups = histogramOf(answers);
  expect(groups.map(({ percentage, blocks }) => `${percentage}% ${'#'.repeat(blocks)}`).join(', ')).toBe(
    bars,
  );
});
