import { askAgain, randomKey } from '@/core/server/ask';
import { changeKept, keepAnswer } from '@/core/server/keepAnswer';
import { outdate, serverData, serverDataStore } from '@/core/server/serverData';

/** One athlete's score of a block. */
export type BlockResult = {
  /** The id of the athlete's saved block. */
  sws_id: number;
  workoutSetId: number;
  /** From 1; equal scores share it. */
  ranking: number;
  athleteName: string;
  athleteResult: string;
  value: string;
  profileImageUrl: string;
  like_count: number;
  liked: boolean;
  isCurrentUser: boolean;
};

/** What an athlete has reached before. `id` is that of the saved block. */
export type PastPerformance = { id: number; text: string; dateCompleted: string };

/** Results by workout set, the best first, and the caller's own. */
export type BlockBoardsReply = {
  leaderboardData: Record<number, BlockResult[]>;
  userResults: Record<number, BlockResult>;
  /** By workout set, the newest first; what an earlier version has kept on the device lacks them. */
  pastPerformances?: Record<number, PastPerformance[]>;
};

/** A choice that narrows a board; `options` are their labels by key. */
export type BoardFilter = { key: string; title: string; options: Record<string, string> };

/** The chosen option of each filter. */
export type BoardSelection = Record<string, string>;

export type BoardFiltersReply = { filters: BoardFilter[]; defaultFilters: BoardSelection };

export type LiftBoardFiltersReply = BoardFiltersReply & {
  sort: { key: string; options: Record<string, string> };
  defaultSort: BoardSelection;
};

export type BoardRow = {
  userId: number;
  /** From 1; equal results share it. */
  rank: number;
  fullName: string;
  imageProfile: string;
  value: number | string;
  units: string;
  /** Only for a lift: its score when the body weight is taken into account. */
  scaledValue?: number;
  date: string;
  isFlagged: boolean;
  /** Percent. */
  confidenceScore: number;
};

export type BoardReply = {
  title: string;
  numberOfRecordsInFullLeaderboard: number;
  /** `isEndOfLeaderboard` is false where people were left out below. */
  sections: { isEndOfLeaderboard: boolean; rows: BoardRow[] }[];
  /** The caller's own place. */
  userRow?: BoardRow & { reps?: number };
};

/** How a lift stands among those of others; null with too few of them. */
export type LiftStandingReply = {
  percentile: number | null;
  scaledPercentile: number | null;
  goal?: { weightIncrease: number; weightIncreaseUnits: string; numberOfPeople: number };
};

export type CircuitStandingReply = {
  formattedValue?: string;
  /** A text: the last of many stands at "0", which is not the same as none. */
  percentile?: string;
  goal?: { formattedValue: string; numberOfPeople: number };
  filters: BoardSelection;
};

/** A made set of repetitions with a weight. */
export type LoggedLift = {
  reps: number;
  weight: number;
  isMetric: boolean;
  savedWorkoutSetExerciseId: number;
  /** From 1. */
  setNumber: number;
};

/** The heaviest set at one count of repetitions, and whom it is compared with. */
export type LiftRecordReply = LoggedLift & {
  filters: BoardSelection;
  /** The heaviest of all other sessions, for when this set is taken back. */
  before?: LoggedLift;
};

type Person = { userId: number };
type Lift = Person & { exerciseId: number };
type Circuit = Person & { circuitId: number };
type Selected<Subject> = Subject & { selection: BoardSelection };

/** The boards of one program workout. With a `teamId` they list the athletes of that team alone. */
export type BlockBoards = {
  programWorkoutId: number;
  teamId: number | null;
  gender: number;
  /** Whose past performances come with it; absent for the user's own. */
  athleteId?: number;
};

const query = (values: object) => new URLSearchParams(Object.entries(values)).toString();

const A_DAY = 24 * 60 * 60;

const boards = serverData.injectEndpoints({
  endpoints: ({ query: call }) => ({
    blockBoards: call<BlockBoardsReply, BlockBoards>({
      query: ({ programWorkoutId, teamId, gender, athleteId }) => ({
        path: `3.0/athlete/leaderboard/${teamId ? `${teamId}/` : ''}${programWorkoutId}?page=1&pageSize=9999&gender=${gender}${athleteId ? `&userId=${athleteId}` : ''}`,
      }),
      providesTags: ['BlockBoards'],
      onQueryStarted: keepAnswer('blockBoards', { isAlone: true }),
    }),

    isLiftSupported: call<{ isSupportedExercise: boolean }, number>({
      query: (exerciseId) => ({ path: `v5/exercises/${exerciseId}/revevOv/isSupportedExercise` }),
      onQueryStarted: keepAnswer('isLiftSupported'),
      keepUnusedDataFor: A_DAY,
    }),
    liftRecords: call<LiftRecordReply[], Lift>({
      query: ({ exerciseId, userId }) => ({
        path: `v5/exercises/${exerciseId}/personalRecords?userId=${userId}`,
      }),
      providesTags: (_, __, { exerciseId }) => ['Figures', { type: 'Logged', id: exerciseId }],
      // A logged set is compared with these to notice a new record, also after an hour without a signal.
      keepUnusedDataFor: A_DAY,
    }),
    /**
     * The goal is reckoned from the weight of the person's record. So `weight` is not sent, but tells the answers apart: a
     * new record gets a new one.
     */
    liftStanding: call<LiftStandingReply, Selected<Lift> & { weight: number }>({
      query: ({ exerciseId, userId, selection }) => ({
        path: `v5/exercises/${exerciseId}/relationalStats?${query({ userId, ...selection })}`,
      }),
      providesTags: ['Figures'],
      keepUnusedDataFor: A_DAY,
    }),
    liftBoardFilters: call<LiftBoardFiltersReply, Lift & { reps: number }>({
      query: ({ exerciseId, userId, reps }) => ({
        path: `v5/exercises/${exerciseId}/liftLeaderboard/filters?${query({ userId, reps })}`,
      }),
    }),
    liftBoard: call<BoardReply, { exerciseId: number; selection: BoardSelection }>({
      query: ({ exerciseId, selection }) => ({
        path: `v5/exercises/${exerciseId}/liftLeaderboard?${query(selection)}`,
      }),
      providesTags: ['Figures'],
    }),

    isCircuitSupported: call<{ isSupportedCircuit: boolean }, number>({
      query: (circuitId) => ({ path: `v5/circuits/${circuitId}/revevOv/isSupportedCircuit` }),
      onQueryStarted: keepAnswer('isCircuitSupported'),
      keepUnusedDataFor: A_DAY,
    }),
    circuitStanding: call<CircuitStandingReply, Selected<Circuit>>({
      query: ({ circuitId, userId, selection }) => ({
        path: `v5/circuits/${circuitId}/revevOv/relationalStats?${query({ userId, withUpdate: true, ...selection })}`,
      }),
      providesTags: (_, __, { circuitId }) => ['Figures', { type: 'Logged', id: circuitId }],
    }),
    circuitBoardFilters: call<BoardFiltersReply, Circuit>({
      query: ({ circuitId, userId }) => ({
        path: `v5/workoutCombos/${circuitId}/circuitLeaderboard/filters?userId=${userId}`,
      }),
    }),
    circuitBoard: call<BoardReply, { circuitId: number; selection: BoardSelection }>({
      query: ({ circuitId, selection }) => ({
        path: `v5/workoutCombos/${circuitId}/circuitLeaderboard?${query(selection)}`,
      }),
      providesTags: ['Figures'],
    }),
  }),
});

export const {
  useBlockBoardsQuery,
  useIsLiftSupportedQuery,
  useLiftRecordsQuery,
  useLiftStandingQuery,
  useLiftBoardFiltersQuery,
  useLiftBoardQuery,
  useIsCircuitSupportedQuery,
  useCircuitStandingQuery,
  useCircuitBoardFiltersQuery,
  useCircuitBoardQuery,
} = boards;

/** Asks ahead whether a lift is compared with others, so that the pages that show it open with the answer. */
export const askIfLiftIsSupported = (exerciseId: number) =>
  serverDataStore.dispatch(boards.endpoints.isLiftSupported.initiate(exerciseId, { subscribe: false }));

export const askIfCircuitIsSupported = (circuitId: number) =>
  serverDataStore.dispatch(boards.endpoints.isCircuitSupported.initiate(circuitId, { subscribe: false }));

/** What the server has answered last of a person's records; undefined before its first answer. */
export const getLiftRecords = (lift: Lift) =>
  boards.endpoints.liftRecords.select(lift)(serverDataStore.getState()).data;

/** The next weight at a count of repetitions, and how many people it passes: as the card of the lift has named them. */
export function getLiftGoal(lift: Lift, reps: number) {
  const record = getLiftRecords(lift)?.find((known) => known.reps === reps);
  if (!record) return undefined;
  const { filters: selection, weight } = record;
  const select = boards.endpoints.liftStanding.select({ ...lift, selection, weight });
  const goal = select(serverDataStore.getState()).data?.goal;
  return goal && { ...goal, weight: weight + goal.weightIncrease, isMetric: record.isMetric };
}

const readBlockBoards = (shown: BlockBoards) =>
  boards.endpoints.blockBoards.select(shown)(serverDataStore.getState());

/** Whether boards have come since then, with these filters or others, or are still on their way. */
const haveBoardsComeSince = (moment: number) =>
  boards.util.selectCachedArgsForQuery(serverDataStore.getState(), 'blockBoards').some((shown) => {
    const { status, fulfilledTimeStamp = 0 } = readBlockBoards(shown);
    return status === 'pending' || fulfilledTimeStamp >= moment;
  });

/** Gives a like or takes it back: shown at once, and taken back here as well when the server has not heard of it. */
export async function toggleLike(shown: BlockBoards, { sws_id, workoutSetId }: BlockResult) {
  const tappedAt = Date.now();
  const change = serverDataStore.dispatch(
    boards.util.updateQueryData('blockBoards', shown, ({ leaderboardData, userResults }) => {
      const own = userResults[workoutSetId];
      const results = leaderboardData[workoutSetId]?.filter((result) => result.sws_id === sws_id) ?? [];
      for (const result of own?.sws_id === sws_id ? [own, ...results] : results) {
        result.like_count += result.liked ? -1 : 1;
        result.liked = !result.liked;
      }
    }),
  );
  const path = `1.0/athlete/leaderboard/likeResult/${shown.teamId}/${shown.programWorkoutId}/${sws_id}`;
  // The key has the server count a repeated call once: a second one would take the like back.
  const { error } = await askAgain(path, { method: 'POST', key: randomKey() });
  if (error) change.undo();
  else await changeKept('blockBoards', shown, (kept) => readBlockBoards(shown).data ?? kept);
  // The boards are loaded again when they may be wrong: one that was on its way at the same time may not know of the like,
  // and without an answer the like may still have arrived. The next tap would then do the opposite on the server.
  if (error || haveBoardsComeSince(tappedAt)) outdate('BlockBoards');
  return error;
}

/** The refused fields with their messages come in `error.message`. */
export const updateProfile = (
  userId: number,
  profile: { date_of_birth: string; weight_lbs: number; gender: number },
) => askAgain(`v5/users/${userId}/profile`, { method: 'POST', body: profile });

/** Tells the server that the caller has checked the age, weight and gender by which people are compared. */
export const validateProfile = (userId: number) =>
  askAgain(`v5/users/${userId}/profile/validate`, { method: 'POST' });
