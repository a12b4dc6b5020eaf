/*
 * Lists the calendars of the signed-in coach that run out of sessions within a week. The query
 * finds the last planned day of each, `isEnough` drops those planned far enough ahead, and the
 * rest become entries for either a team or a single athlete.
 */
import type { FastifyRequest } from 'fastify';
import type { LowProgrammingEntry } from '@/notifications/api';
import type { Database } from '../database.ts';
import { addDays } from './dates.ts';
import { thumbnailAddress } from './pictures.ts';

/** Whoever has less than a week planned ahead is listed. */
const ENOUGH_DAYS = 7;

/**
 * A bare date is parsed as midnight UTC; in a zone west of it the weekday would be one too early.
 */
const weekday = (day: string) =>
  new Intl.DateTimeFormat('en-US', { weekday: 'long', timeZone: 'UTC' }).format(new Date(day));

/**
 * Days compare as text. From 2026-03-01 on, 2026-03-08 is enough and 2026-03-07 is not.
 */
export const isEnough = (lastDay: string | null, today: string) =>
  lastDay !== null && lastDay >= addDays(today, ENOUGH_DAYS);

export const statusOf = (lastDay: string | null) =>
  lastDay === null ? 'No sessions planned' : `No sessions after ${weekday(lastDay)}`;

type Row = {
  teamId: number;
  userId: number | null;
  name: string;
  picture: string | null;
  lastDay: string | null;
};

/** The coach's teams and one-to-one athletes with little or nothing planned from a day on, most urgent first. */
export function lowProgrammingOf(
  db: Database,
  request: FastifyRequest,
  today: string,
): LowProgrammingEntry[] {
  // A last day already past becomes NULL, which SQLite sorts first. `IS NOT` keeps teams, whose
  // `athlete_id` is NULL; `<>` would drop them.
  const rows = db.all<Row>`
    SELECT team_id AS teamId, athlete_id AS userId, name, picture, iif(last_day >= ${today}, last_day, NULL) AS lastDay
    FROM programmed_calendar JOIN team_coach USING (team_id)
    WHERE coach_id = ${request.user.id} AND athlete_id IS NOT coach_id
    ORDER BY lastDay, name`;
  return rows
    .filter(({ lastDay }) => !isEnough(lastDay, today))
    .map(({ teamId, userId, name, picture, lastDay }) => ({
      teamId,
      ...(userId === null ? {} : { userId }),
      isTeam: userId === null,
      teamName: userId === null ? name : '',
      athleteFullName: userId === null ? '' : name,
      teamLogo: userId === null ? thumbnailAddress(request, picture) : '',
      profileImage: userId === null ? '' : thumbnailAddress(request, picture),
      hasWarningStatus: lastDay === null,
      statusText: statusOf(lastDay),
    }));
}
