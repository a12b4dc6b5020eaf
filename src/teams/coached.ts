import { keepAnswer } from '@/core/server/keepAnswer';
import { serverData, serverDataStore } from '@/core/server/serverData';
import type { AthleteEntry, InviteEntry, TeamEntry } from '@/training/api';
import { calendarOfInvite } from './calendarListEntries';

const coached = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    coachedTeams: query<TeamEntry[], void>({
      query: () => ({ path: '1.0/coach/teams' }),
      providesTags: ['Coached'],
      onQueryStarted: keepAnswer('coachedTeams'),
    }),
    coachedAthletes: query<AthleteEntry[], void>({
      query: () => ({ path: 'v5/athletes' }),
      providesTags: ['Coached'],
      onQueryStarted: keepAnswer('coachedAthletes'),
    }),
    openInvites: query<InviteEntry[], void>({
      query: () => ({ path: 'v5/athletes/invites' }),
      providesTags: ['Coached'],
      onQueryStarted: keepAnswer('openInvites'),
    }),
  }),
});

/**
 * The lists of a coach's teams, athletes and open invitations. They are long and change seldom, so there is no call for a
 * single person: `useCoachedAthlete` finds them in the loaded list.
 */
export const { useCoachedTeamsQuery, useCoachedAthletesQuery, useOpenInvitesQuery } = coached;

/** Loads the three lists ahead, so that the screens that show them open with their content. */
export function askForCoached() {
  const { coachedTeams, coachedAthletes, openInvites } = coached.endpoints;
  const { dispatch } = serverDataStore;
  dispatch(coachedTeams.initiate(undefined, { subscribe: false }));
  dispatch(coachedAthletes.initiate(undefined, { subscribe: false }));
  dispatch(openInvites.initiate(undefined, { subscribe: false }));
}

const FRESH_SECONDS = 300;

export function useCoachedAthlete(athleteId: number | undefined): AthleteEntry | undefined {
  const { data } = useCoachedAthletesQuery(undefined, {
    skip: athleteId === undefined,
    refetchOnMountOrArgChange: FRESH_SECONDS,
  });
  return data?.find(({ id }) => id === athleteId);
}

/** A team, or the calendar that waits for somebody invited. */
export function useCoachedCalendar(teamId: number): TeamEntry | undefined {
  const { data: teams = [] } = useCoachedTeamsQuery(undefined, { refetchOnMountOrArgChange: FRESH_SECONDS });
  const { data: invites = [] } = useOpenInvitesQuery(undefined, { refetchOnMountOrArgChange: FRESH_SECONDS });
  return [...teams, ...invites.map(calendarOfInvite)].find(({ id }) => id === teamId);
}
