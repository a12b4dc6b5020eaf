import { addProgramToCalendar } from '@/calendar/api';
import type { AddToCalendar } from '@/calendar/routes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { fetchNewTeamAndProgramList } from '@/teams/userProgramming';

/** For a program, given by its own calendar. */
export function useAddProgramToCalendar(fromCalendarId: number): AddToCalendar {
  const dispatch = useAppDispatch();
  const ownCalendarId = useAppSelector(({ user }) => user.personalTeam?.id);
  return async (startDate, toCalendarId = ownCalendarId) => {
    if (!toCalendarId) return false;
    const { error } = await addProgramToCalendar(fromCalendarId, toCalendarId, startDate);
    if (error) return false;
    // Who puts a program on their own calendar belongs to it.
    if (toCalendarId === ownCalendarId) dispatch(fetchNewTeamAndProgramList());
    return true;
  };
}
