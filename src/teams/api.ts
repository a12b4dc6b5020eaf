import { ask } from '@/core/ask';
import type { CalendarInstanceEntry, SubscriptionEntry, UserLicenseRecord } from './userProgramming';

export type CalendarTeam = { id: number; title: string; logo: string | null };

/** The calendar that a coach and an athlete share; for the user's own id the personal calendar. */
export const getTeamForAthlete = (athleteId: number) =>
  ask<CalendarTeam>(`v5/calendars/athletes/${athleteId}/coachAthleteTeam`);

/** Programs come without an `id` of their own. */
export type ProgramEntry = Omit<SubscriptionEntry, 'id'> & { teamId: number };

type LicenseKind = 'team' | 'teamShare' | 'coach' | 'org' | 'unlicensed';

export const getUserProgramsAndInstances = () => ask<ProgramEntry[]>('1.0/athlete/programming/programs');

/** Puts a program on the own calendar from a day on, or moves the placement with the given id. */
export const placeProgramOnCalendar = (teamId: number, startDate: string, instanceId = 0) =>
  ask<CalendarInstanceEntry>(
    `1.0/athlete/programming/updatePersonalCalendar/${teamId}/${startDate}/${instanceId}`,
    { method: 'PUT', creates: instanceId === 0 },
  );

export const getAllUserLicenses = () =>
  ask<{ licenses: Record<LicenseKind, UserLicenseRecord[]> }>('1.0/athlete/userlicense');
