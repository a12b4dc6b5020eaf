import { serverData, serverDataStore } from '@/core/server/serverData';

/**
 * The answer to a new working max. `stands` holds one that somebody has entered later on another device, which therefore
 * stays, in the unit of the call.
 */
export type WorkingMaxesReply = { stands?: { exercise_id: number; value: number }[] };

/** The working max of an exercise. If that goes by the working max of another exercise, it is the other one's. */
export type WorkingMaxReply = {
  value: number | null;
  /** The unit of the value: kilograms when true. */
  isMetric: boolean;
  hasReferenceMaxExercise: boolean;
  referenceMaxExercise: { id: number; title: string } | null;
};

type Performance = { text: string; notes: string };

/** Figures that do not exist are left out. */
export type ExerciseStatsReply = {
  lastPerformance?: Performance;
  personalRecord?: { value: number | string; units: string };
  /** Repetitions with a weight. */
  isLift: boolean;
};

export type CircuitRecord = {
  /** The block in which it was logged. */
  blockId: number;
  /** The score as a number, a time in seconds. */
  rawValue: number;
  value: number | string;
  /** Stands right after the value. */
  units: string;
};

export type CircuitStatsReply = {
  lastPerformance?: Performance;
  /** The best score. `before` is the next best: it counts when this one is taken back. */
  personalRecord?: CircuitRecord & { before?: CircuitRecord };
};

export type ExerciseDetailRecord = {
  id: number;
  title: string;
  isLift: boolean;
  /** The unit of its weights. */
  units: string;
  videoUrl: string | null;
  /** A line for each. */
  pointsOfPerformance: string | null;
};

type RecordPlace = {
  dateCompleted: string;
  /** Its name, or what was lifted. */
  description: string;
  savedWorkoutSetExerciseId: number;
  setNumber: number;
};

/** The heaviest weight for a count of repetitions. */
export type LiftPRRecord = RecordPlace & { reps: number; weight: number; units: string; isMetric: boolean };

/** The best value of an exercise that is logged with one value alone. */
export type SingleParamPRRecord = RecordPlace & { value: number | string; units: string };

export type HistorySetRecord = { setNumber: number; formattedValue: string };

/** What was logged of an exercise in one session. */
export type HistoryInstanceRecord = {
  savedWorkoutSetExerciseId: number;
  dateCompleted: string;
  /** The made sets, in one line. */
  abr: string;
  /** Empty for an exercise that was only ticked off. */
  sets: HistorySetRecord[];
  notes: string | null;
  teamId: number;
  programWorkoutId: number;
  bestEstimated1RM: number | null;
  repMaxes: { reps: number; weight: number }[];
};

export type ExerciseHistoryRecord = {
  /** The newest first. */
  history: HistoryInstanceRecord[];
  /** By rising repetitions. */
  liftPRs: LiftPRRecord[];
  singleParamPRs: SingleParamPRRecord[];
};

export type CircuitDetailRecord = {
  title: string;
  exercises: Pick<ExerciseDetailRecord, 'id' | 'title' | 'videoUrl' | 'pointsOfPerformance'>[];
};

export type CircuitResultRecord = {
  id: number;
  date: string;
  teamId: number;
  formattedValue: string;
  /** It was the best of its kind on its day. */
  isPr: boolean;
  notes: string | null;
  /** What the score measures; 0 when the circuit was completed without one. */
  type: number;
  value: number;
};

export type CircuitHistoryRecord = {
  /** The newest first. */
  history: CircuitResultRecord[];
  /** The kinds of scores that occur. */
  units: number[];
  /** The unit of its weights: kilograms when true. */
  isMetric: boolean;
  prs: { date: string; formattedValue: string }[];
};

type OfExercise = { userId: number; exerciseId: number };
type OfCircuit = { userId: number; circuitId: number };

/** In the gym there may be no signal: what was shown once today is still there. */
const A_DAY = 24 * 60 * 60;

const history = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    /** The last time before the date, and the best of all times. */
    exerciseStats: query<ExerciseStatsReply, OfExercise & { date: string }>({
      query: ({ userId, exerciseId, date }) => ({
        path: `v5/exercises/${exerciseId}/stats?userId=${userId}&date=${date}`,
      }),
      providesTags: (_reply, _error, { exerciseId }) => ['Figures', { type: 'Logged', id: exerciseId }],
      keepUnusedDataFor: A_DAY,
    }),
    circuitStats: query<CircuitStatsReply, OfCircuit & { date: string; type: number }>({
      query: ({ userId, circuitId, date, type }) => ({
        path: `v5/circuits/${circuitId}/stats?userId=${userId}&date=${date}&type=${type}`,
      }),
      providesTags: (_reply, _error, { circuitId }) => ['Figures', { type: 'Logged', id: circuitId }],
      keepUnusedDataFor: A_DAY,
    }),
    workingMax: query<WorkingMaxReply, OfExercise>({
      query: ({ userId, exerciseId }) => ({ path: `v5/users/${userId}/workingMaxes/${exerciseId}` }),
      providesTags: ['WorkingMaxes'],
      keepUnusedDataFor: A_DAY,
    }),
    exerciseDetail: query<ExerciseDetailRecord, OfExercise>({
      query: ({ userId, exerciseId }) => ({ path: `v5/exercises/${exerciseId}?userId=${userId}` }),
      keepUnusedDataFor: A_DAY,
    }),
    exerciseHistory: query<ExerciseHistoryRecord, OfExercise>({
      query: ({ userId, exerciseId }) => ({ path: `v5/exercises/${exerciseId}/history?userId=${userId}` }),
      providesTags: (_reply, _error, { exerciseId }) => ['Figures', { type: 'Logged', id: exerciseId }],
      keepUnusedDataFor: A_DAY,
    }),
    circuitDetail: query<CircuitDetailRecord, OfCircuit>({
      query: ({ userId, circuitId }) => ({ path: `v5/circuits/${circuitId}?userId=${userId}` }),
      keepUnusedDataFor: A_DAY,
    }),
    circuitHistory: query<CircuitHistoryRecord, OfCircuit>({
      query: ({ userId, circuitId }) => ({ path: `v5/circuits/${circuitId}/history?userId=${userId}` }),
      providesTags: (_reply, _error, { circuitId }) => ['Figures', { type: 'Logged', id: circuitId }],
      keepUnusedDataFor: A_DAY,
    }),
  }),
});

export const {
  useExerciseStatsQuery,
  useCircuitStatsQuery,
  useWorkingMaxQuery,
  useExerciseDetailQuery,
  useExerciseHistoryQuery,
  useCircuitDetailQuery,
  useCircuitHistoryQuery,
} = history;

/** Shows a new working max wherever the old one has been read. */
export function keepWorkingMax(
  userId: number,
  exerciseId: number,
  max: Pick<WorkingMaxReply, 'value' | 'isMetric'>,
) {
  const { dispatch, getState } = serverDataStore;
  for (const read of history.util.selectCachedArgsForQuery(getState(), 'workingMax')) {
    if (read.userId !== userId) continue;
    dispatch(
      history.util.updateQueryData('workingMax', read, (reply) => {
        if ((reply.referenceMaxExercise?.id ?? read.exerciseId) === exerciseId) Object.assign(reply, max);
      }),
    );
  }
}
