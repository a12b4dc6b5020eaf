import type { AppDispatch, RootState } from '@/app/store';
import { formatDate } from '@/common/time';
import { getToday, getWeekDays } from '@/common/weeks';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { console } from '@/core/logger';
import { dayKey } from '@/core/marks';
import type { Failure } from '@/core/server/ask';
import { HTTP_STATUS } from '@/core/server/client';
import { selectStartsOnMonday } from '@/core/user/user';
import {
  getProgramWorkoutData,
  getProgramWorkoutForAthleteOverRange,
  getProgramWorkoutsInRange,
  getSurveyDataForIds,
  type ProgramWorkoutPayload,
} from './api';
import { selectViewedAthleteId, unsetContext } from './coachContext';
import { find } from './lookup';
import { isOutdated, nextMoment, noteLoad, wasDeletedSince, wasSavedSince } from './moments';
import { deserializeSurvey, type Surveys } from './survey';
import { settleLoad } from './sync/settleLoad';
import { ACTIONS, surveyDataLoaded } from './training';
import { ACTIONS as LOADING_ACTIONS } from './trainingLoading';
import { type TrainingSessionTree, TrainingTransform } from './trainingTransform';

type GetState = () => RootState;
type AthleteId = number | null;

type Loaded = { trees: TrainingSessionTree[]; surveys: Surveys };

/** The surveys of these sessions, but for those that were answered or loaded again while the answer was on its way. */
async function loadSurveys(sessionIds: number[]): Promise<Surveys> {
  const none = { questionLookup: {}, surveyLookup: {} };
  if (sessionIds.length === 0) return none;
  const askedAt = nextMoment();
  const { data, error } = await getSurveyDataForIds(sessionIds);
  try {
    if (data) return keepNews(deserializeSurvey(data), askedAt);
    console.warn('Survey call bombed out.', error);
  } catch (unreadable) {
    console.warn('What came cannot be read as surveys', unreadable);
  }
  return none;
}

function keepNews({ questionLookup, surveyLookup }: Surveys, askedAt: number): Surveys {
  const news = Object.values(surveyLookup).filter(
    ({ id }) => !wasSavedSince(askedAt, 'Survey', id) && !isOutdated(`survey ${id}`, askedAt),
  );
  for (const { id } of news) noteLoad(`survey ${id}`, askedAt);
  return { questionLookup, surveyLookup: Object.fromEntries(news.map((survey) => [survey.id, survey])) };
}

/** Somebody else may have answered it meanwhile. */
export const reloadSurvey = (sessionId: number) => async (dispatch: AppDispatch) =>
  void dispatch(surveyDataLoaded(await loadSurveys([sessionId])));

async function readSessions(payloads: ProgramWorkoutPayload[], athleteId: AthleteId): Promise<Loaded> {
  const trees = TrainingTransform.deserializeSessions(payloads, athleteId);
  return { trees, surveys: await loadSurveys([...new Set(trees.map(({ id }) => id))]) };
}

/**
 * Stores the answer to what was asked for at that moment, but for what was saved or loaded since. `dates` get a list
 * each, also when they hold nothing. It takes the `dispatch` of the thunk that has asked: that one drops the answer if
 * somebody else has signed in meanwhile.
 */
function storeSessions(
  { trees, surveys }: Loaded,
  dates: string[],
  athleteId: AthleteId,
  askedAt: number,
  dispatch: AppDispatch,
  getState: GetState,
) {
  const { training } = getState();
  const isNews = (date: string) => !isOutdated(dayKey(date, athleteId), askedAt);
  const newDates = dates.filter(isNews);
  for (const date of newDates) noteLoad(dayKey(date, athleteId), askedAt);
  const newTrees = trees.filter(
    ({ dateString, programWorkoutId }) =>
      (isNews(dateString) || !dates.includes(dateString)) && !wasDeletedSince(askedAt, programWorkoutId),
  );
  const { sessions, ...records } = settleLoad(newTrees, askedAt, getState());

  const days = athleteId ? training.contextDateLookup[athleteId] : training.dateLookup;
  // A session that was moved to the day after the load was asked for may be missing in the answer: it stays listed.
  const hasArrived = (id: number) => wasSavedSince(askedAt, 'Move', id) || isOutdated(id, askedAt);
  const listArrived = (date: string) => (days?.[date] ?? []).filter((id) => !sessions[id] && hasArrived(id));
  const sessionsByDate: { [date: string]: number[] } = Object.fromEntries(
    newDates.map((date) => [date, listArrived(date)]),
  );
  for (const id of new Set(newTrees.map((session) => session.id))) {
    const { dateString } = sessions[id];
    if (!sessionsByDate[dateString]) {
      if (dates.length > 0) console.warn('Received an unexpected date in response', dateString, dates);
      sessionsByDate[dateString] = [...(days?.[dateString] ?? [])];
    }
    sessionsByDate[dateString].push(id);
  }

  dispatch({
    ...(athleteId
      ? { type: ACTIONS.CONTEXT_SESSIONS_LOADED, id: athleteId }
      : { type: ACTIONS.SESSIONS_LOADED }),
    sessionsById: sessions,
    sessionsByDate,
    ...records,
    ignoreDateLookup: dates.length === 0,
  });
  dispatch(surveyDataLoaded(surveys));
}

/** The athlete has left: what the device has kept of them is nothing to plan by any more. */
const closeCalendarOf = (athleteId: number) => (dispatch: AppDispatch, getState: GetState) => {
  if (selectViewedAthleteId(getState()) !== athleteId) return;
  dispatch(unsetContext());
  dispatch(setFeedback('Calendar Closed', 'You don’t coach this athlete any more.', FEEDBACK_TYPES.INFO));
};

/**
 * Loads these neighbouring days of the user's own calendar or, with an id, of an athlete's. What is stored of
 * them stays when the server cannot be reached or answers with an error; then it answers why. Days without sessions say that
 * they are loading, unless the load runs by itself (`isAskedFor` is false).
 */
export const getProgramsInRange =
  (dates: string[], athleteId: AthleteId = null, { isAskedFor = true } = {}) =>
  async (dispatch: AppDispatch, getState: GetState): Promise<Failure | undefined> => {
    const [startDate, endDate] = [dates[0], dates[dates.length - 1]];
    const askedAt = nextMoment();
    const marked = isAskedFor ? dates.map((date) => dayKey(date, athleteId)) : [];
    dispatch({ type: LOADING_ACTIONS.LOADING_TRAINING_RANGE_START, dates: marked });
    let loaded: Loaded | undefined;
    let failure: Failure | undefined;
    try {
      const { data, error } = athleteId
        ? await getProgramWorkoutForAthleteOverRange(startDate, endDate, athleteId)
        : await getProgramWorkoutsInRange(startDate, endDate);
      if (data) loaded = await readSessions(data, athleteId);
      else console.warn('Training did not load', startDate, endDate, error);
      failure = error;
    } catch (error) {
      console.warn('What came cannot be read as training', startDate, endDate, error);
      failure = { reason: 'refused', status: HTTP_STATUS.OK };
    }

    // In one go: the screens redraw once.
    dispatch({ type: LOADING_ACTIONS.LOADING_TRAINING_RANGE_COMPLETE, dates: marked });
    if (loaded) storeSessions(loaded, dates, athleteId, askedAt, dispatch, getState);
    if (athleteId && failure?.reason === 'gone') dispatch(closeCalendarOf(athleteId));
    return failure;
  };

/** Loads the session of one program workout; answers why, if it did not come. */
export const getProgramWorkout =
  (teamId: number, programWorkoutId: number, athleteId: AthleteId = null) =>
  async (dispatch: AppDispatch, getState: GetState) => {
    const askedAt = nextMoment();
    const { data, error } = await getProgramWorkoutData(programWorkoutId, teamId, athleteId);
    if (error) return error;
    storeSessions(await readSessions([data], athleteId), [], athleteId, askedAt, dispatch, getState);
  };

/** A text is a day already: read as a time it could fall on the day before. */
const dayOf = (date: Date | string) => (typeof date === 'string' ? date.slice(0, 10) : formatDate(date));

/** Loads a day. If a session is missing there now, its week is loaded, too: somebody may have moved it to another day. */
const loadDay =
  (date: string, athleteId: AthleteId = null) =>
  async (dispatch: AppDispatch, getState: GetState) => {
    const readDay = () => {
      const { contextDateLookup, dateLookup } = getState().training;
      return (athleteId ? contextDateLookup[athleteId] : dateLookup)?.[date] ?? [];
    };
    const before = readDay();
    const failure = await dispatch(getProgramsInRange([date], athleteId));
    const ids = readDay();
    const { sessionLookup } = getState().training;
    const isMissed = (id: number) => !ids.includes(id) && find(sessionLookup, id)?.dateString === date;
    if (before.some(isMissed)) await dispatch(getWeek(date, athleteId));
    return failure;
  };

export const getDay = (date: Date | string) => loadDay(dayOf(date));

export const getDayForAthlete = (date: Date | string, athleteId: number) => loadDay(dayOf(date), athleteId);

/** Loads the day on which a stored session stands. */
export const getDayOfSession = (sessionId: number) => (dispatch: AppDispatch, getState: GetState) => {
  const session = find(getState().training.sessionLookup, sessionId);
  if (!session) return;
  const { dateString, athleteId } = session;
  dispatch(athleteId ? getDayForAthlete(dateString, athleteId) : getDay(dateString));
};

/** The training week that holds the day; without one, this week. */
export const getWeek =
  (date = getToday(), athleteId: AthleteId = null) =>
  (dispatch: AppDispatch, getState: GetState) =>
    dispatch(getProgramsInRange(getWeekDays(date, selectStartsOnMonday(getState())), athleteId));

/** For screens that show an athlete's week outside of the calendar, which loads its own. */
export const getWeekForAthlete = (date: string, athleteId: number) => getWeek(date, athleteId);
