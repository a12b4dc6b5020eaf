import type { AppDispatch, RootState } from '@/app/store';
import { formatDate } from '@/common/time';
import { getDatesOfWeek } from '@/common/weeks';
import { isGood } from '@/core/client';
import { console } from '@/core/logger';
import { dayKey } from '@/core/marks';
import { ACTIONS as UI_ACTIONS } from '@/core/ui';
import {
  getProgramWorkoutData,
  getProgramWorkoutForAthleteOverRange,
  getProgramWorkoutsInRange,
  getSurveyDataForIds,
  type ProgramWorkoutPayload,
} from './api';
import { keepSaved } from './keepSaved';
import { nextMoment, wasSavedSince } from './saving';
import { flattenSessions } from './schemas';
import { deserializeSurvey, type SurveyLookup } from './survey';
import { ACTIONS, type LoadedSessions, surveyDataLoaded } from './training';
import { TrainingTransform } from './trainingTransform';

type GetState = () => RootState;
type AthleteId = number | null;

type Loaded = { sessions: LoadedSessions; surveys: SurveyLookup };

/** Without those that were answered since the moment of asking: the server may have sent them from before. */
async function loadSurveys(sessionIds: number[], askedAt: number): Promise<SurveyLookup> {
  if (sessionIds.length === 0) return {};
  try {
    const reply = await getSurveyDataForIds(sessionIds);
    if (isGood(reply)) {
      const surveys = Object.values(deserializeSurvey(reply));
      const news = surveys.filter(({ id }) => !wasSavedSince(askedAt, 'Survey', id));
      return Object.fromEntries(news.map((survey) => [survey.id, survey]));
    }
    console.warn('Survey call bombed out.', reply?.status);
  } catch (error) {
    console.warn('Survey call bombed out.', error);
  }
  return {};
}

/** `dates` get a list each, also when they hold nothing. */
const readPayloads =
  (payloads: ProgramWorkoutPayload[], dates: string[], athleteId: AthleteId, askedAt: number) =>
  async (_dispatch: AppDispatch, getState: GetState): Promise<Loaded> => {
    const trees = TrainingTransform.deserializeSessions(payloads, athleteId);
    const ids = [...new Set(trees.map(({ id }) => id))];
    const surveys = await loadSurveys(ids, askedAt);
    const { training } = getState();
    const { sessions, ...records } = keepSaved(flattenSessions(trees), askedAt, training);

    const days = athleteId ? training.contextDateLookup[athleteId] : training.dateLookup;
    // One that was moved to the day since the moment of asking is not in the reply.
    const listMoved = (date: string) =>
      (days?.[date] ?? []).filter((id) => !sessions[id] && wasSavedSince(askedAt, 'Session', id));
    const sessionsByDate: { [date: string]: number[] } = Object.fromEntries(
      dates.map((date) => [date, listMoved(date)]),
    );
    for (const id of ids) {
      const { dateString } = sessions[id];
      if (!sessionsByDate[dateString]) {
        if (dates.length > 0) console.warn('Received an unexpected date in response', dateString, dates);
        sessionsByDate[dateString] = [...(days?.[dateString] ?? [])];
      }
      sessionsByDate[dateString].push(id);
    }
    return { sessions: { sessionsById: sessions, sessionsByDate, ...records }, surveys };
  };

const loadedFor = (athleteId: AthleteId) =>
  athleteId ? { type: ACTIONS.CONTEXT_SESSIONS_LOADED, id: athleteId } : { type: ACTIONS.SESSIONS_LOADED };

/**
 * Loads these neighbouring days of the user's own calendar or, with an id, of an athlete's. What is stored of
 * them stays when the server cannot be reached or answers with an error.
 */
export const getProgramsInRange =
  (dates: string[], athleteId: AthleteId = null) =>
  async (dispatch: AppDispatch) => {
    const [startDate, endDate] = [dates[0], dates[dates.length - 1]];
    const askedAt = nextMoment();
    const marked = dates.map((date) => dayKey(date, athleteId));
    dispatch({ type: UI_ACTIONS.LOADING_TRAINING_RANGE_START, dates: marked });
    let loaded: Loaded | undefined;
    try {
      const reply = athleteId
        ? await getProgramWorkoutForAthleteOverRange(startDate, endDate, athleteId)
        : await getProgramWorkoutsInRange(startDate, endDate);
      if (isGood(reply)) loaded = await dispatch(readPayloads(reply, dates, athleteId, askedAt));
      else console.warn('Training did not load', startDate, endDate, reply?.status);
    } catch (error) {
      console.warn('Training did not load', startDate, endDate, error);
    }

    // In one go: the screens redraw once.
    dispatch({ type: UI_ACTIONS.LOADING_TRAINING_RANGE_COMPLETE, dates: marked });
    if (!loaded) return;
    dispatch({ ...loadedFor(athleteId), ...loaded.sessions });
    dispatch(surveyDataLoaded(loaded.surveys));
  };

/** Loads the session of one program workout. Fails when there is none; the caller hears the status first. */
export const getProgramWorkout =
  (
    teamId: number,
    programWorkoutId: number,
    athleteId: AthleteId = null,
    onError?: (status: number | undefined) => void,
  ) =>
  async (dispatch: AppDispatch) => {
    const askedAt = nextMoment();
    const reply = await getProgramWorkoutData(programWorkoutId, teamId, athleteId);
    if (!isGood(reply)) {
      onError?.(reply?.status);
      throw new Error(`Program workout ${programWorkoutId} did not load`);
    }
    const { sessions, surveys } = await dispatch(readPayloads([reply], [], athleteId, askedAt));
    dispatch({ ...loadedFor(athleteId), ...sessions, ignoreDateLookup: true });
    dispatch(surveyDataLoaded(surveys));
  };

/** A text is a day already: read as a time it could fall on the day before. */
const dayOf = (date: Date | string) => (typeof date === 'string' ? date.slice(0, 10) : formatDate(date));

export const getDay = (date: Date | string) => getProgramsInRange([dayOf(date)]);

export const getDayForAthlete = (date: Date | string, athleteId: number) =>
  getProgramsInRange([dayOf(date)], athleteId);

/** The week that lies this many weeks from the present one. */
export const getWeek = (weekOffset = 0) => getProgramsInRange(getDatesOfWeek(weekOffset));

export const getWeekForAthlete = (weekOffset: number, athleteId: number) =>
  getProgramsInRange(getDatesOfWeek(weekOffset), athleteId);
