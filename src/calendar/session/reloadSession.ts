import type { AppDispatch, RootState } from '@/app/store';
import { fetchSessionById } from '@/calendar/api';
import type { Failure } from '@/core/server/ask';
import { getProgramsInRange, reloadSurvey } from '@/training/loading';
import { find } from '@/training/lookup';
import { nextMoment, wasDeletedSince } from '@/training/moments';
import { settleLoad } from '@/training/sync/settleLoad';
import { ACTIONS } from '@/training/training';
import { TrainingTransform } from '@/training/trainingTransform';

/**
 * Loads a session again. Without an answer it stays as it is stored, and the reason is returned; one that somebody has
 * deleted leaves its day. If the person has not asked for it, nothing moves on the page that they are logging on.
 */
export const reloadSession =
  (sessionId: number, { isAskedFor = true } = {}) =>
  async (dispatch: AppDispatch, getState: () => RootState): Promise<Failure | undefined> => {
    const askedAt = nextMoment();
    dispatch(reloadSurvey(sessionId));
    const { data, error } = await fetchSessionById(sessionId);
    const stored = find(getState().training.sessionLookup, sessionId);
    // An athlete's session stays marked as theirs, so that what a coach logs in it goes to the athlete.
    const athleteId = stored?.athleteId;
    if (error?.reason === 'gone' && stored) {
      await dispatch(getProgramsInRange([stored.dateString], athleteId));
    }
    if (!data) return error;
    if (data.some(({ id }) => wasDeletedSince(askedAt, id))) return { reason: 'gone' };
    const sessions = TrainingTransform.deserializeSessions(data, athleteId);
    dispatch({
      type: ACTIONS.REPLACE_EXISTING_SESSIONS,
      ...settleLoad(sessions, askedAt, getState(), { isAskedFor }),
    });
    return undefined;
  };
