import { serverData } from '@/core/server/serverData';

/** All that a person has logged; the volume in the unit that was asked for. */
export type AthleteSummary = {
  sessions_count: number;
  volume_sum: number;
  reps_sum: number;
  first_logged_date: string | null;
};

/** One figure, session by session, the oldest first. */
export type AthleteGraph = {
  title: string;
  calculations: { sum: number; max: number; last: number };
  rows: { date_completed: string; discrete_value: number; cumulative_value: number }[];
};

/** The duration is minutes. */
export type AthleteGraphs = Record<'volume' | 'reps' | 'duration', AthleteGraph>;

export const READINESS_KEYS = ['readiness', 'sleep', 'mood', 'energy', 'stress', 'soreness'] as const;

export type ReadinessKey = (typeof READINESS_KEYS)[number];

/** Scores run from 1 to 5, the higher the better: low stress is a high score. */
export type TrendEntry = {
  /** Null where the question was not answered. */
  value: number | null;
  recentAverage: number | null;
  /** The recent average begins anew with this score. */
  isTrendStart: boolean;
};

/** From -3, much below the athlete's long-term average, to 3, much above it. */
export type Direction = -3 | -2 | -1 | 0 | 1 | 2 | 3;

export type TrendSummary = {
  recentAverage: number;
  longTermAverage: number;
  longTermAverageStandardDeviation: number;
  direction: Direction;
  /** As it was before the latest session. */
  previousSessionDirection: Direction;
};

export type TrendRecord = {
  date: string;
  savedWorkoutId: number;
  /** The athlete's own notes. */
  sessionReflection: string | null;
  intensity: { value: number | null };
} & Record<ReadinessKey, TrendEntry>;

/** How ready an athlete was from session to session, the oldest first. */
export type ShortTermTrends = {
  startDate: string;
  endDate: string;
  summary: Record<ReadinessKey, TrendSummary>;
  records: TrendRecord[];
};

/** 0 is the athlete's norm; from 0.5 a pattern above it, from -0.5 one below. None on a day without a score. */
type BalanceEntry = { value?: number; isTrendStart: boolean };

export type LongTermTrends = {
  startDate: string;
  endDate: string;
  records: ({ date: string; savedWorkoutId: number } & Record<ReadinessKey, BalanceEntry>)[];
};

export type SessionLiftPersonalRecord = {
  reps: number;
  /** Pounds, whatever the reader's unit. */
  weight: number;
  /** The exercise in the library. */
  exercise: { id: number; title: string };
};

export type Period = { startDate: string; endDate: string };

type Reader = { userId: number; useMetric: boolean };

/** The latest sessions, or all of some days, from the first one on unless a start is named. */
type GraphRange = { sessionCount: number } | { startDate?: string; endDate: string };

const forReader = ({ userId, useMetric }: Reader) => `user_id=${userId}&use_metric=${Number(useMetric)}`;

const forPeriod = ({ startDate, endDate, userId }: Period & { userId: number }) =>
  `startDate=${startDate}&endDate=${endDate}&userId=${userId}`;

export const {
  useAthleteSummaryQuery,
  useAthleteGraphsQuery,
  useShortTermTrendsQuery,
  useLongTermTrendsQuery,
  useLiftPersonalRecordsQuery,
} = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    athleteSummary: query<AthleteSummary, Reader>({
      query: (reader) => ({ path: `v5/athleteProfile/summary?${forReader(reader)}` }),
      providesTags: ['Figures'],
    }),
    athleteGraphs: query<AthleteGraphs, Reader & { range: GraphRange }>({
      query: ({ range, ...reader }) => ({
        path:
          'sessionCount' in range
            ? `v5/athleteProfile/sessionCount?${forReader(reader)}&session_count=${range.sessionCount}`
            : `v5/athleteProfile/dateRange?${forReader(reader)}&start_date=${range.startDate ?? ''}&end_date=${range.endDate}`,
      }),
      providesTags: ['Figures'],
    }),
    shortTermTrends: query<ShortTermTrends, Period & { userId: number }>({
      query: (period) => ({ path: `v5/monitoring/trends/shortTerm?${forPeriod(period)}` }),
      providesTags: ['Figures'],
    }),
    longTermTrends: query<LongTermTrends, Period & { userId: number }>({
      query: (period) => ({ path: `v5/monitoring/trends/longTerm?${forPeriod(period)}` }),
      providesTags: ['Figures'],
    }),
    liftPersonalRecords: query<SessionLiftPersonalRecord[], number>({
      query: (sessionId) => ({ path: `v5/savedWorkouts/${sessionId}/liftPersonalRecords` }),
      providesTags: ['Figures'],
    }),
  }),
});
