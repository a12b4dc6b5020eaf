/*
 * Checks the arithmetic behind the leaderboards on plain numbers, without a database: the share of
 * people beaten, the weight to add to pass others, and the next better result.
 */
import { percentileOf } from './boards.ts';
import { nextGoal } from './liftBoards.ts';
import { compareScores, scoreBeyond } from './scores.ts';
import { weightIn, weightOut } from './weights.ts';

const countTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1);

test.each([
  ['nobody is ahead', 1000, 1001, 100],
  ['one in a thousand is ahead', 1000, 999.5, 99],
  ['nobody is behind', 1000, 0, 0],
  ['there are too few to compare with', 9, 10, null],
])('a percentile when %s', (_case, others, score, expected) => {
  // Higher scores are better here. A score of 999.5 beats 999 of 1000, which rounds to 100, but
  // the one ahead caps it at 99.
  expect(percentileOf(countTo(others), score, (a, b) => b - a)).toBe(expected);
});

test.each([
  ['pounds', false, 5],
  ['kilograms', true, 2.5],
])('the named weight passes as many people as it says, in %s', (_unit, isMetric, step) => {
  // Everybody loads plates, some of them those of the other unit.
  const weights = [
    ...countTo(60).map((count) => count * 5),
    ...countTo(60).map((count) => weightIn(count * 2.5, true)),
  ];
  for (const own of weights.map(Number)) {
    // Includes the own weight, so even the heaviest lift leaves somebody to pass.
    const ahead = weights.map(Number).filter((pounds) => pounds >= own);
    const { weightIncrease, numberOfPeople } = nextGoal(own, ahead, isMetric);
    // The increase is in the shown unit, so it is added there and the sum turned back into pounds
    // to compare.
    const lifted = Number(weightIn(weightOut(own, isMetric) + weightIncrease, isMetric));
    expect(numberOfPeople).toBeGreaterThan(0);
    expect(ahead.filter((pounds) => pounds < lifted)).toHaveLength(numberOfPeople);
    // Fewer plates would pass nobody.
    const fewer = Number(weightIn(weightOut(own, isMetric) + weightIncrease - step, isMetric));
    expect(weightIncrease === step || ahead.every((pounds) => pounds >= fewer)).toBe(true);
  }
});

test.each([
  ['a time', 4, 245, false, 244.99],
  ['a time with hundredths', 4, 244.99, false, 244.98],
  ['repetitions', 2, 50, false, 51],
  ['rounds and a half', 3, 7.5, false, 8],
  ['pounds', 1, 225, false, 230],
])('the result that beats %s', (_case, kind, score, isMetric, expected) => {
  const goal = scoreBeyond(kind, score, isMetric);
  expect(goal).toBe(expected);
  // Negative means the goal ranks first, whether lower wins (245 to 244.99) or higher (50 to 51).
  expect(compareScores(kind)(goal, score)).toBeLessThan(0);
});
