import type { AddToCalendar } from '@/calendar/routes';
import { useAppSelector } from '@/core/hooks';
import { addWorkoutToTeam } from '@/library/api';

/** For a template or a featured session. */
export function useAddTemplateSessionToCalendar(workoutId: number): AddToCalendar {
  const ownCalendarId = useAppSelector(({ user }) => user.personalTeam?.id);
  return async (date, calendarId = ownCalendarId) => {
    // It comes with the account, of which a part is still missing.
    if (!calendarId) return { reason: 'offline' };
    return (await addWorkoutToTeam(workoutId, calendarId, date)).error;
  };
}
