/*
 * Turns trend figures into one sentence of feedback, for overall readiness, for a single subscore
 * or for a balance. The two trend functions first hold back while there are too few scores, then
 * look for a newest score that breaks with the trend before it, and otherwise take a sentence from
 * a table by direction. The balance function needs only a row of numbers and shares the learning
 * message with the readiness one. No state is kept: the result depends on the arguments alone.
 */
import type { Direction, ReadinessKey } from '@/analytics/api';

/** A sentence, and the phrase that stands in bold at its "{}". */
export type Insight = { template: string; insight: string };

/**
 * Directions run from -3 to 3, as the keys of the readiness table show; below zero is under the
 * athlete's average.
 */
type Trend = {
  direction: Direction;
  /**
   * Its sign words the "has been" half of a sentence, while `direction` picks the table entry.
   */
  previousDirection: Direction;
  /** The newest score. */
  currentScore: number;
  /** The recent average before it. */
  previousTrend: number;
  /**
   * The level that both the newest score and the average before it are held against.
   */
  averageValue: number;
  /** The number of scores since the trend began. */
  trendDataPointCount: number;
};

/**
 * The learning texts spell this number out as "four recent scores", so they have to change along
 * with it.
 */
const FEWEST_SCORES = 4;

/**
 * The type demands a sentence for each direction. Keys below zero are quoted because a bare key
 * can't have a minus sign; a lookup with the number -3 still finds '-3'.
 */
const READINESS_INSIGHTS: Record<Direction, Insight> = {
  '-3': {
    template:
      'Your readiness is trending {}. Sometimes training and life get tough. What’s one thing you can do today to take care of yourself?',
    insight: 'much lower than usual',
  },
  '-2': {
    template: 'Your readiness is trending {}. What do you need to do to be your best?',
    insight: 'significantly lower than usual',
  },
  '-1': {
    template:
      'Your readiness is trending {}. Nothing to be too worried about, but make sure your habits aren’t slipping.',
    insight: 'slightly lower than usual',
  },
  0: {
    template: 'Your recent readiness is {}. When it comes to readiness, normal is good!',
    insight: 'about your average',
  },
  1: {
    template: 'Your readiness is trending {}. It’s a small change, but noticeable.',
    insight: 'slightly higher than usual',
  },
  2: {
    template: 'Your readiness is trending {}. What are you doing differently?',
    insight: 'significantly higher than usual',
  },
  3: {
    template:
      'Your readiness is trending {}. Recovering is an important part of training, and you’re doing that well!',
    insight: 'much higher than usual',
  },
};

const LEARNING: Insight = {
  template: 'Vantorix is learning about you. You’ll get feedback once you have {}.',
  insight: 'four recent scores',
};

/**
 * Thresholds grow with the athlete's own spread. With an average of 3.4 and a deviation of 0.6,
 * "near" is less than 0.12 away and a leap is 0.75. A score of 4 after a trend of 2.8 and a
 * previous direction of -1 passes 3.55 and is not near, so it reads "trending below your average,
 * but your most recent score is a lot higher".
 */
export function getReadinessInsight({
  direction,
  previousDirection,
  currentScore,
  previousTrend,
  standardDeviation,
  averageValue,
  trendDataPointCount,
}: Trend & { standardDeviation: number }): Insight {
  if (trendDataPointCount < FEWEST_SCORES) return LEARNING;

  const insight =
    previousDirection < 0
      ? 'trending below your average'
      : previousDirection > 0
        ? 'trending above your average'
        : 'about your average';
  // The comparison is strict: with a deviation of 0 not even a score equal to the average counts
  // as near.
  const isNearAverage = Math.abs(currentScore - averageValue) < 0.2 * standardDeviation;
  const leap = 1.25 * standardDeviation;
  // The earlier trend must lie on the other side of the average, so a jump from an already high
  // level is no turnaround.
  const isLotHigher = currentScore >= previousTrend + leap && previousTrend < averageValue;
  const isLotLower = currentScore <= previousTrend - leap && previousTrend > averageValue;

  if (isLotHigher && previousDirection <= 0 && !isNearAverage) {
    return {
      template:
        'Your readiness has been {}, but your most recent score is a lot higher. What positive changes can you carry forward?',
      insight,
    };
  }
  if (isLotLower && previousDirection >= 0 && !isNearAverage) {
    return {
      template:
        'Your readiness has been {}, but your most recent score is a lot lower.  How can you turn that around?',
      insight,
    };
  }
  // A previous direction of only 1 or -1 is too slight to call this a return to average; it falls
  // through to the table.
  if (isNearAverage && Math.abs(previousDirection) > 1) {
    return {
      template: 'Your readiness has been {}, but your most recent score is about your average.',
      insight,
    };
  }
  return READINESS_INSIGHTS[direction];
}

export type SubscoreKey = Exclude<ReadinessKey, 'readiness'>;

/**
 * The order matters: `getSubscoreInsight` uses the sign of the direction, plus one, as the index.
 */
type ByTrend = [lower: Insight, steady: Insight, higher: Insight];

const lower = (template: string, insight = 'lower than usual'): Insight => ({ template, insight });
const steady = (template: string): Insight => ({ template, insight: 'around your average' });
const higher = (template: string, insight = 'higher than usual'): Insight => ({ template, insight });

/**
 * A lower score is the worse one for each key, stress and soreness included. That is why their
 * lower entries say "more stressed" and "more sore".
 */
const SUBSCORE_INSIGHTS: Record<SubscoreKey, ByTrend> = {
  sleep: [
    lower('Your sleep score is trending {}. Poor sleep can really take a toll. Can you make it a priority?'),
    steady('Your sleep is trending {}.'),
    higher('Your sleep score is trending {}. Good sleep is a big part of recovery.'),
  ],
  mood: [
    lower('Your mood score is trending {}. Is something throwing you off?'),
    steady('Your recent mood score is trending {}.'),
    higher('Your mood score is trending {}.'),
  ],
  energy: [
    lower('Your energy score is trending {}.'),
    steady('Your energy score is trending {}.'),
    higher('Your energy score is trending {}.'),
  ],
  stress: [
    lower('You’ve been {}. What steps can you take to manage your stress?', 'more stressed than usual'),
    steady('Your stress score is trending {}.'),
    higher('You’ve been {}.', 'less stressed than usual'),
  ],
  soreness: [
    lower('You’ve been {}.', 'more sore than usual'),
    steady('Your soreness is trending {}.'),
    higher('You’ve been {}.', 'less sore than usual'),
  ],
};

/**
 * Works without a standard deviation: a whole point away from the previous trend is what counts as
 * a break. A score of 4 after a trend of 2.4, with an average of 3 and a previous direction of -1,
 * is "better".
 */
export function getSubscoreInsight(
  key: SubscoreKey,
  { direction, previousDirection, currentScore, previousTrend, averageValue, trendDataPointCount }: Trend,
): Insight {
  if (trendDataPointCount < FEWEST_SCORES) {
    return {
      template: 'We’ll give you feedback once we have {}. Keep logging to see trends.',
      insight: 'four recent scores',
    };
  }
  if (currentScore >= previousTrend + 1 && previousTrend < averageValue && previousDirection < 0) {
    return {
      template: `Your ${key} has been {}, but your most recent score is better.`,
      insight: 'trending below your average',
    };
  }
  // Unlike the rise above, a drop is also told when the previous direction was 0, hence the second
  // phrase.
  if (currentScore <= previousTrend - 1 && previousTrend > averageValue && previousDirection >= 0) {
    return {
      template: `Your ${key} has been {}, but your most recent score is lower.`,
      insight: previousDirection > 0 ? 'trending better than average' : 'around your average',
    };
  }
  // The sign folds seven directions into three: -2 gives index 0, 0 gives 1 and 3 gives 2.
  return SUBSCORE_INSIGHTS[key][Math.sign(direction) + 1];
}

/** Balance from here up, or as far down, is a pattern and not the norm. */
export const PATTERN = 0.5;

/** What a row of balance values says, the newest last. A day without a score has none. */
export function getBalanceInsight(key: ReadinessKey, balances: (number | undefined)[]): Insight {
  const recent = balances.slice(-3);
  // Up to the tenth score each balance is 0: it compares the last ten scores with all, and these are the same then.
  if (!recent.some(Boolean)) return LEARNING;
  // A balance of 0 is a real value here and only days without one are passed over: 0.7, 0,
  // undefined gives 0, which is "in".
  const latest = recent.findLast((balance) => balance !== undefined) ?? 0;
  const range = latest >= PATTERN ? 'above' : latest <= -PATTERN ? 'below' : 'in';
  return { template: `Your ${key} balance is {}.`, insight: `${range} your normal range` };
}
