/*
 * Combines three queries, for coached teams, coached athletes and open invitations, into the
 * sections of two tabs and one joint list. It also keeps the index of the chosen tab and offers a
 * refresh for each tab.
 */
import { useState } from 'react';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { getCalendarListEntries, listEachCalendarOnce } from './calendarListEntries';
import { useCoachedAthletesQuery, useCoachedTeamsQuery, useOpenInvitesQuery } from './coached';
import type { LoadedList } from './MissingLists';

/** The coach's athletes and teams, and how to load them again. */
export function useAthletesAndTeamsList(hasEachCalendarOnce: boolean) {
  const [navigationIndex, setNavigationIndex] = useState(0);
  const user = useCurrentUser();
  const lists = {
    teams: useCoachedTeamsQuery(),
    athletes: useCoachedAthletesQuery(),
    invites: useOpenInvitesQuery(),
  };
  // A list that has not come counts as empty, so the others can be shown without waiting for it.
  const entries = getCalendarListEntries(
    {
      teams: lists.teams.data ?? [],
      athletes: lists.athletes.data ?? [],
      invites: lists.invites.data ?? [],
    },
    user,
  );
  const { athletes, invites, teams } = hasEachCalendarOnce ? listEachCalendarOnce(entries) : entries;
  const ofAthletes: LoadedList[] = [lists.athletes, lists.invites];
  // The athletes' section is there even when empty, while the sections for invitations and teams
  // are left out without entries. `isRefreshing` is true as long as one of the three queries is
  // fetching.
  return {
    /** The loaded lists that each tab is made of: `MissingLists` says which of them have not come. */
    ofAthletes,
    ofTeams: hasEachCalendarOnce ? [lists.teams, lists.invites] : [lists.teams],
    navigationIndex,
    setNavigationIndex,
    athleteSections: [
      { title: 'All Athletes', data: athletes },
      ...(invites.length > 0 ? [{ title: 'Invited Athletes', data: invites }] : []),
    ],
    teamSections: teams.length > 0 ? [{ title: '', data: teams }] : [],
    entries: [...athletes, ...teams, ...invites],
    isRefreshing: Object.values(lists).some(({ isFetching }) => isFetching),
    // Invitations are loaded again as well, since they share this tab. Nothing is awaited:
    // progress shows through `isRefreshing`.
    refreshAthletes: () => {
      for (const { refetch } of ofAthletes) refetch();
    },
    refreshTeams: () => void lists.teams.refetch(),
  };
}
