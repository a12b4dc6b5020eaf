import { authenticatedFetch } from '@/core/client';

export type CalendarTeam = { id: number; title: string; logo: string | null };

/** The calendar that a coach and an athlete share; for the user's own id the personal calendar. */
export const getTeamForAthlete = (athleteId: number) =>
  authenticatedFetch<CalendarTeam>(`v5/calendars/athletes/${athleteId}/coachAthleteTeam`);
