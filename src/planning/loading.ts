import type { AppDispatch, RootState } from '@/app/store';
import { getToday, getWeekDays } from '@/common/weeks';
import { FEATURES } from '@/core/features';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { console } from '@/core/logger';
import { dayKey } from '@/core/marks';
import { selectStartsOnMonday } from '@/core/user/user';
import { withOwnChanges } from '@/planning/writing/ownWords';
import { CONTEXT_TYPES, selectViewedAthleteId, unsetContext } from '@/training/coachContext';
import { getDayForAthlete, getProgramsInRange } from '@/training/loading';
import { isOutdated, nextMoment, noteLoad, wasDeletedSince } from '@/training/moments';
import { fetchRangeForTeam, fetchSubscriptionsForTeam, type WorkoutReply } from './api';
import { ACTIONS, type ProgramWorkoutRecord } from './template';
import { flattenProgramWorkouts, flattenWorkouts, TemplateTransform } from './templateTransform';

type GetState = () => RootState;

/**
 * Stores sessions where previews and the template editor find them. What was changed in the editor after `askedAt`,
 * when they were asked for, stays.
 */
export const keepWorkouts =
  (workouts: WorkoutReply[], askedAt = nextMoment()) =>
  (dispatch: AppDispatch, getState: GetState) => {
    const records = flattenWorkouts(TemplateTransform.deserializeWorkouts(workouts));
    dispatch({ type: ACTIONS.ADD_WORKOUTS, ...withOwnChanges(getState(), records, askedAt) });
  };

/**
 * Closes the calendar of a team that the server has no more. It was deleted, or it waited for an invited athlete who shares
 * another calendar with the coach already: the sessions have moved there.
 */
const closeTeamCalendar = (teamId: number) => (dispatch: AppDispatch, getState: GetState) => {
  const { type, id } = getState().coachContext;
  if (type !== CONTEXT_TYPES.TEAM || id !== teamId) return;
  dispatch(unsetContext());
  dispatch(setFeedback('Calendar Closed', 'You don’t plan on this calendar any more.', FEEDBACK_TYPES.INFO));
};

const loadTeamDays =
  (teamId: number, dates: string[], { isAskedFor = true } = {}) =>
  async (dispatch: AppDispatch, getState: GetState) => {
    const askedAt = nextMoment();
    const planKey = (date: string) => `plans ${dayKey(date, teamId)}`;
    const [startDate, endDate] = [dates[0], dates[dates.length - 1]];
    const marked = isAskedFor ? dates.map((date) => dayKey(date, teamId)) : [];
    dispatch({ type: ACTIONS.LOADING_RANGE_START, dates: marked });
    try {
      const [own, subscribed] = await Promise.all([
        fetchRangeForTeam(teamId, startDate, endDate),
        fetchSubscriptionsForTeam(teamId, startDate, endDate),
      ]);
      // An error says nothing about the days: what is stored may still be right.
      if (!own.data || !subscribed.data) {
        if (own.error?.reason === 'gone') dispatch(closeTeamCalendar(teamId));
        return own.error ?? subscribed.error;
      }

      const newDates = dates.filter((date) => !isOutdated(planKey(date), askedAt));
      for (const date of newDates) noteLoad(planKey(date), askedAt);
      const trees = TemplateTransform.deserializeProgramWorkouts(
        [...own.data.programWorkouts, ...subscribed.data.programWorkouts].filter(
          ({ id, date }) => newDates.includes(date) && !wasDeletedSince(askedAt, id),
        ),
        teamId,
      );
      const records = withOwnChanges(getState(), flattenProgramWorkouts(trees), askedAt);
      const programWorkoutsByDate: Record<string, ProgramWorkoutRecord[]> = Object.fromEntries(
        newDates.map((date) => [date, []]),
      );
      for (const { id, date } of trees) programWorkoutsByDate[date].push(records.programWorkouts[id]);
      dispatch({ type: ACTIONS.LOAD_PROGRAM_WORKOUTS, ...records, programWorkoutsByDate, teamId });
    } catch (error) {
      console.warn('A team calendar did not load', error);
    } finally {
      dispatch({ type: ACTIONS.LOADING_RANGE_COMPLETE, dates: marked });
    }
    return undefined;
  };

/** Loads the plans of a day. If a session is missing there, somebody may have moved it: then the whole week is loaded. */
export const getTeamTemplatesForDay =
  (teamId: number, date: string) => async (dispatch: AppDispatch, getState: GetState) => {
    const readDay = () => getState().template.programWorkoutDateLookup[teamId]?.[date] ?? [];
    const before = readDay();
    const failure = await dispatch(loadTeamDays(teamId, [date]));
    const { programWorkoutLookup } = getState().template;
    const ids = new Set(readDay().map(({ id }) => id));
    const isMissed = ({ id }: ProgramWorkoutRecord) =>
      !ids.has(id) && programWorkoutLookup[id]?.date === date;
    if (before.some(isMissed)) await dispatch(getTeamCalendarForWeek(teamId, date));
    return failure;
  };

/**
 * What is planned on these neighbouring days, for coaches who plan in the app. An empty day says that it is loading, unless
 * nobody has asked for it.
 */
export const getTeamPlans =
  (teamId: number, dates: string[], { isAskedFor = true } = {}) =>
  async (dispatch: AppDispatch, getState: GetState) => {
    const { features, user } = getState();
    const canPlan = features[FEATURES.MOBILE_COACH_PROGRAMMING_V1] && user.isCoach;
    return canPlan ? dispatch(loadTeamDays(teamId, dates, { isAskedFor })) : undefined;
  };

/**
 * What is planned in the training week that holds the day; without one, in this week. With an athlete's calendar
 * open, loads the athlete's week as well, for every coach. Answers why, if anything did not come.
 */
export const getTeamCalendarForWeek =
  (teamId: number, date = getToday()) =>
  async (dispatch: AppDispatch, getState: GetState) => {
    const athleteId = selectViewedAthleteId(getState());
    const dates = getWeekDays(date, selectStartsOnMonday(getState()));
    const failures = await Promise.all([
      athleteId ? dispatch(getProgramsInRange(dates, athleteId)) : undefined,
      dispatch(getTeamPlans(teamId, dates)),
    ]);
    return failures.find((failure) => failure !== undefined);
  };

/** With an athlete's calendar open, loads the athlete's day as well. */
export const getTeamCalendarForDay =
  (teamId: number, date: string) => (dispatch: AppDispatch, getState: GetState) => {
    if (!getState().features[FEATURES.MOBILE_COACH_PROGRAMMING_V1]) return;
    const athleteId = selectViewedAthleteId(getState());
    if (athleteId) dispatch(getDayForAthlete(date, athleteId));
    dispatch(getTeamTemplatesForDay(teamId, date));
  };
