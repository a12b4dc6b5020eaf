import type { AppDispatch, RootState } from '@/app/store';
import { fetchSessionById } from '@/calendar/api';
import { keepSaved } from '@/training/keepSaved';
import { find } from '@/training/lookup';
import { nextMoment } from '@/training/moments';
import { flattenSessions } from '@/training/schemas';
import { ACTIONS } from '@/training/training';
import { TrainingTransform } from '@/training/trainingTransform';

/** Takes over what the server has made of a session. Without an answer it stays as it is stored. */
export const reloadSession =
  (sessionId: number) => async (dispatch: AppDispatch, getState: () => RootState) => {
    const askedAt = nextMoment();
    const { data } = await fetchSessionById(sessionId);
    if (!data) return;
    // A coach goes on saving it as the athlete's.
    const { training } = getState();
    const athleteId = find(training.sessionLookup, sessionId)?.athleteId;
    const records = flattenSessions(TrainingTransform.deserializeSessions(data, athleteId));
    dispatch({ type: ACTIONS.REPLACE_EXISTING_SESSIONS, ...keepSaved(records, askedAt, training) });
  };
