import { useStore } from 'react-redux';
import type { AppDispatch, RootState } from '@/app/store';
import type { Answer } from '@/core/server/ask';
import { serverData } from '@/core/server/serverData';
import type { ActivityEntry } from '@/teams/api';
import { getProgramWorkoutData, getSurveyDataForIds } from '@/training/api';
import { find, type Lookup, merge } from '@/training/lookup';
import { flattenSessions, type SessionRecords } from '@/training/schemas';
import { deserializeSurvey } from '@/training/survey';
import { ACTIONS } from '@/training/training';
import {
  type TrainingBlock,
  type TrainingExercise,
  type TrainingSession,
  TrainingTransform,
} from '@/training/trainingTransform';

type OfFeed = Pick<ActivityEntry, 'programWorkoutId' | 'teamId' | 'sessionId'> & {
  /** Missing for the coach's own session. */
  athleteId?: number;
};

/**
 * A session as the feed shows it. It stays out of the stored training: a coach reads a thousand of them, and the device
 * would load them all with every start.
 */
export type FeedSession = {
  session: TrainingSession;
  blocks: Lookup<TrainingBlock>;
  exercises: Lookup<TrainingExercise>;
  /** Missing when the athlete has not filled in the readiness survey. */
  readiness?: number;
  records: SessionRecords;
};

async function loadFeedSession({
  programWorkoutId,
  teamId,
  sessionId,
  athleteId,
}: OfFeed): Promise<Answer<FeedSession>> {
  const [{ data, error }, surveys] = await Promise.all([
    getProgramWorkoutData(programWorkoutId, teamId, athleteId),
    getSurveyDataForIds([sessionId]),
  ]);
  if (error) return { error };
  const records = flattenSessions(TrainingTransform.deserializeSessions([data], athleteId));
  const session = Object.values(records.sessions)[0];
  if (!session) return { error: { reason: 'gone' } };
  return {
    data: {
      session,
      blocks: merge({}, records.blocks),
      exercises: merge({}, records.exercises),
      readiness:
        surveys.data && deserializeSurvey(surveys.data).surveyLookup[session.id]?.averageReadinessScore,
      records,
    },
  };
}

export const { useFeedSessionQuery } = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    // A session that was scrolled away is dropped after a minute: a thousand of them take much memory.
    feedSession: query<FeedSession, OfFeed>({
      queryFn: loadFeedSession,
      keepUnusedDataFor: 60,
      providesTags: (_data, _error, { sessionId }) => [{ type: 'SessionComments', id: sessionId }],
    }),
  }),
});

/**
 * Puts the session into the stored training, where the screens that a card opens read it. One that is there already is kept:
 * it may be newer.
 */
export const storeFeedSession =
  ({ session, records }: FeedSession) =>
  (dispatch: AppDispatch, getState: () => RootState) => {
    if (find(getState().training.sessionLookup, session.id)) return;
    const { sessions: sessionsById, ...others } = records;
    const loaded = { sessionsById, sessionsByDate: {}, ignoreDateLookup: true, ...others };
    dispatch(
      session.athleteId
        ? { type: ACTIONS.CONTEXT_SESSIONS_LOADED, id: session.athleteId, ...loaded }
        : { type: ACTIONS.SESSIONS_LOADED, ...loaded },
    );
  };

/** The app's store as it would be with this session in it, to read. */
export function useStoreWith({ records, blocks, exercises }: FeedSession) {
  const store = useStore<RootState>();
  const state = store.getState();
  const training = {
    ...state.training,
    sessionLookup: merge({}, records.sessions),
    blockLookup: blocks,
    exerciseLookup: exercises,
  };
  const withSession = { ...state, training };
  return { ...store, getState: () => withSession };
}
