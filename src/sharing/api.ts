import { serverData } from '@/core/server/serverData';

export type YearVolume = {
  weight: number;
  /** The same as a count of baby T-rexes. */
  number: number;
};

export type YearRecords = {
  count: number;
  numExercises: number;
  /** How many more than the average athlete set; null where that would be no reason to be proud. */
  percentAboveAverage: number | null;
};

export type YearBigLifts = {
  most_volume: { exerciseTitle: string; volume: number } | null;
  most_reps: { exerciseTitle: string; reps: number } | null;
  heavy_lift: { exerciseTitle: string; weight: number } | null;
};

export type YearSessions = {
  totalSessions: number;
  highestMonthAmount: number;
  sessionsPerMonth: { label: string; value: number }[];
};

/** The best first. */
export type YearGains = { items: { exerciseTitle: string; percentIncrease: number }[] };

export type Organisation = { name: string; logo: string };

/** A year of training. A card is null when there is nothing to tell on it. Weights are in the user's unit. */
export type YearInReview = {
  year: number;
  user: { firstName: string; lastName: string; avatarUrl: string; units: 'lb' | 'kg' };
  cards: {
    volume: YearVolume | null;
    personalRecords: YearRecords | null;
    bigLifts: YearBigLifts | null;
    sessions: YearSessions | null;
    gains: YearGains | null;
    orgs: { items: Organisation[] } | null;
    /** The favourite first. */
    topExercises: { items: { title: string }[] } | null;
  };
};

export const { useYearInReviewQuery } = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    yearInReview: query<YearInReview, void>({
      query: () => ({ path: 'v5/yearInReview' }),
      providesTags: ['Figures'],
    }),
  }),
});
