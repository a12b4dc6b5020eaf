/*
 * Gives a function that puts one program on a calendar, the user's own by default, and answers
 * with true or false instead of a reason.
 */
import { addProgramToCalendar } from '@/calendar/api';
import type { AddToCalendar } from '@/calendar/routes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { showPlacedProgram } from './showPlacedProgram';

/** For a program, given by its own calendar. */
export function useAddProgramToCalendar(fromCalendarId: number): AddToCalendar {
  const dispatch = useAppDispatch();
  const ownCalendarId = useAppSelector(({ user }) => user.personalTeam?.id);
  return async (startDate, toCalendarId = ownCalendarId) => {
    // Without a chosen calendar and before the user's own is known, nothing is sent.
    if (!toCalendarId) return false;
    const { error } = await addProgramToCalendar(fromCalendarId, toCalendarId, startDate);
    if (error) return false;
    if (toCalendarId === ownCalendarId) dispatch(showPlacedProgram(fromCalendarId));
    return true;
  };
}
