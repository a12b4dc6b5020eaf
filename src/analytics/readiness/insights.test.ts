/*
 * Checks the sentences chosen for readiness, for a single subscore and for balance. Each table row
 * pairs a piece of the expected text with the numbers that should lead to it; trendOf fills in
 * what a row leaves out, and read turns the result into plain text to search.
 */
import type { Direction } from '@/analytics/api';
import { getBalanceInsight, getReadinessInsight, getSubscoreInsight, type Insight } from './insights';

/**
 * The asterisks mark where the insight stands in the template, so a row checks both the wording
 * and which part of it is emphasised.
 */
const read = ({ template, insight }: Insight) => template.replace('{}', `*${insight}*`);

/**
 * The score is the newest one, and trend is the recent average before it.
 */
type Case = {
  direction?: Direction;
  before?: Direction;
  score: number;
  trend: number;
  count?: number;
};

/**
 * A row that says nothing of direction means a steady trend, before and now. The default of 4
 * points is just enough for an insight, as the rows with 3 still ask for more scores.
 */
const trendOf = ({ direction = 0, before = 0, score, trend, count = 4 }: Case) => ({
  direction,
  previousDirection: before,
  currentScore: score,
  previousTrend: trend,
  averageValue: 3.8,
  trendDataPointCount: count,
});

// The average is 3.8 with a deviation of 0.4: from 3.72 to 3.88 a score is near it, and 0.5 is a leap.
test.each<[string, Case]>([
  ['You’ll get feedback once you have *four recent scores*', { direction: 3, score: 5, trend: 4, count: 3 }],
  [
    '*trending below your average*, but your most recent score is a lot higher',
    { before: -1, score: 4.2, trend: 3.5 },
  ],
  ['*about your average*, but your most recent score is a lot higher', { score: 4.2, trend: 3.7 }],
  ['*slightly higher than usual*', { direction: 1, before: 1, score: 4.2, trend: 3.5 }],
  ['*slightly lower than usual*', { direction: -1, before: -1, score: 4.1, trend: 3.7 }],
  [
    '*trending above your average*, but your most recent score is a lot lower',
    { before: 1, score: 3.4, trend: 4 },
  ],
  [
    '*trending above your average*, but your most recent score is about your',
    { before: 2, score: 3.8, trend: 4 },
  ],
  ['recent readiness is *about your average*', { before: 1, score: 3.8, trend: 4 }],
  // Exactly at the edge it is not near the average.
  ['*much lower than usual*', { direction: -3, before: -2, score: 3.8 + 0.2 * 0.4, trend: 3.9 }],
  [
    '*significantly higher than usual*. What are you doing differently?',
    { direction: 2, score: 4, trend: 4 },
  ],
])('readiness: %s', (sentence, trend) => {
  // The deviation is added here because the subscore cases do without it. A row need hold only
  // part of the sentence.
  expect(read(getReadinessInsight({ ...trendOf(trend), standardDeviation: 0.4 }))).toContain(sentence);
});

// From 3.6 to 5 is a leap, so the trend before it is told; from 3.6 to 4 is not, and the current
// direction counts instead. For stress and soreness a falling score reads as more of it: -2
// becomes “more stressed”.
test.each<[string, Parameters<typeof getSubscoreInsight>[0], Case]>([
  ['feedback once we have *four recent scores*', 'sleep', { score: 5, trend: 3, count: 3 }],
  ['Your sleep has been *trending below your average*, but', 'sleep', { before: -1, score: 5, trend: 3.6 }],
  ['Your sleep is trending *around your average*.', 'sleep', { before: -1, score: 4, trend: 3.6 }],
  ['Your mood has been *trending better than average*, but', 'mood', { before: 2, score: 3, trend: 4 }],
  ['Your mood has been *around your average*, but', 'mood', { before: 0, score: 3, trend: 4 }],
  ['You’ve been *more stressed than usual*. What', 'stress', { direction: -2, score: 4, trend: 4 }],
  ['You’ve been *less sore than usual*.', 'soreness', { direction: 1, score: 4, trend: 4 }],
])('%s', (sentence, key, trend) => {
  expect(read(getSubscoreInsight(key, trendOf(trend)))).toContain(sentence);
});

// The newest balance comes last and decides: 0.5 is already above the range and 0.49 still within
// it, whatever came before.
test.each<[string, (number | undefined)[]]>([
  ['*above your normal range*', [0, 0, 0.5]],
  ['*below your normal range*', [0.7, 0.7, -0.5]],
  ['*in your normal range*', [0.49]],
  ['*in your normal range*', [0.7, 0.6, 0]],
  // Yesterday without a score changes nothing.
  ['*above your normal range*', [0.6, undefined]],
  ['*four recent scores*', [0.6, undefined, 0, undefined]],
  ['*four recent scores*', []],
])('balance: %s for %j', (phrase, balances) => {
  expect(read(getBalanceInsight('energy', balances))).toContain(phrase);
});
