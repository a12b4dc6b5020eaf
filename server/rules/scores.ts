import { SCORE } from './kinds.ts';
import { isHeavier, PLATES, weightIn, weightOut } from './weights.ts';

/** What stands right after a score, by its kind. */
const UNITS: { [kind: number]: string } = {
  3: ' rounds',
  5: ' yds',
  6: ' m',
  7: ' ft',
  8: ' Cals',
  10: ' mi',
  12: ' in',
  14: ' RPE',
  15: ' W',
  16: '%',
  17: ' m/s',
};

const isTimeScore = (kind: number) => kind === SCORE.time || kind === SCORE.seconds;

/** The best first. Only of times less is better. */
export const compareScores = (kind: number) => (a: number, b: number) => (isTimeScore(kind) ? a - b : b - a);

/** Whether a score is a new record after another one. */
export const isBetter = (kind: number, score: number, other: number) =>
  kind === SCORE.weight ? isHeavier(score, other) : compareScores(kind)(score, other) < 0;

/** The next result to aim at that beats a score: an equal one does not. */
export function scoreBeyond(kind: number, score: number, isMetric: boolean) {
  // In hundredths of a second, as times are entered.
  if (isTimeScore(kind)) return (Math.ceil(Math.round(score * 10_000) / 100) - 1) / 100;
  if (kind !== SCORE.weight) return Math.floor(score) + 1;
  const step = PLATES[isMetric ? 'kg' : 'lb'];
  const plates = Math.floor(weightOut(score, isMetric) / step) + 1;
  return Number(weightIn(plates * step, isMetric));
}

/** As the app writes what was just logged: 252.5 is "04:12.50", from an hour on "01:04:12.50". */
export function timeText(seconds: number) {
  const hundredths = Math.round(seconds * 100);
  const hours = Math.floor(hundredths / 360_000);
  const minutes = String(Math.floor(hundredths / 6000) % 60).padStart(2, '0');
  const rest = ((hundredths % 6000) / 100).toFixed(2).padStart(5, '0');
  return `${hours ? `${String(hours).padStart(2, '0')}:` : ''}${minutes}:${rest}`;
}

/** A score as the reader's number. */
export const scoreOut = (kind: number, score: number, isMetric: boolean) =>
  kind === SCORE.weight ? weightOut(score, isMetric) : score;

/** A score and what stands right after it. */
export function scoreParts(kind: number, score: number, isMetric: boolean) {
  if (isTimeScore(kind)) return { value: timeText(score), units: '' };
  if (kind === SCORE.weight) return { value: weightOut(score, isMetric), units: isMetric ? ' kg' : ' lb' };
  return { value: score, units: UNITS[kind] ?? '' };
}

export function scoreText(kind: number, score: number, isMetric: boolean) {
  const { value, units } = scoreParts(kind, score, isMetric);
  return `${value}${units}`;
}
