import { useState } from 'react';
import { shallowEqual } from 'react-redux';
import type { AppDispatch } from '@/app/store';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { console } from '@/core/logger';
import { loadAthletes, loadInvites, loadTeams, setLoadingContextData } from '@/training/coachContext';
import { getCalendarListEntries, listEachCalendarOnce } from './calendarListEntries';

type Loader = typeof loadTeams | typeof loadAthletes | typeof loadInvites;

const reload =
  (...loaders: Loader[]) =>
  async (dispatch: AppDispatch) => {
    dispatch(setLoadingContextData(true));
    try {
      for (const load of loaders) await dispatch(load());
    } catch (error) {
      console.warn('The list of calendars did not load', error);
    } finally {
      dispatch(setLoadingContextData(false));
    }
  };

/** The coach's athletes and teams, and how to load them again. */
export function useAthletesAndTeamsList(hasEachCalendarOnce: boolean) {
  const dispatch = useAppDispatch();
  const [navigationIndex, setNavigationIndex] = useState(0);
  const sources = useAppSelector(({ coachContext, user }) => ({ coachContext, user }), shallowEqual);
  const entries = getCalendarListEntries(sources);
  const { athletes, invites, teams } = hasEachCalendarOnce ? listEachCalendarOnce(entries) : entries;
  return {
    navigationIndex,
    setNavigationIndex,
    athleteSections: [
      { title: 'All Athletes', data: athletes },
      ...(invites.length > 0 ? [{ title: 'Invited Athletes', data: invites }] : []),
    ],
    teamSections: teams.length > 0 ? [{ title: '', data: teams }] : [],
    entries: [...athletes, ...teams, ...invites],
    isRefreshing: sources.coachContext.loadingContextData,
    refreshAthletes: () => dispatch(reload(loadAthletes, loadInvites)),
    refreshTeams: () => dispatch(reload(loadTeams)),
  };
}
