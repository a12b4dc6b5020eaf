import type { FastifyRequest } from 'fastify';
import type { LowProgrammingEntry } from '@/notifications/api';
import type { Database } from '../database.ts';
import { addDays } from './dates.ts';
import { thumbnailAddress } from './pictures.ts';

/** Whoever has less than a week planned ahead is listed. */
const ENOUGH_DAYS = 7;

const weekday = (day: string) =>
  new Intl.DateTimeFormat('en-US', { weekday: 'long', timeZone: 'UTC' }).format(new Date(day));

type Row = {
  teamId: number;
  userId: number | null;
  name: string;
  picture: string | null;
  lastDay: string | null;
};

/**
 * The coach's teams and one-to-one athletes with little or nothing planned from a day on, most urgent first. Whose calendar
 * the coach has only looked at is not coached there.
 */
export function lowProgrammingOf(
  db: Database,
  request: FastifyRequest,
  today: string,
): LowProgrammingEntry[] {
  const rows = db.all<Row>`
    SELECT team.id AS teamId, athlete.id AS userId,
      CASE WHEN athlete.id THEN trim(name_first || ' ' || name_last) ELSE title END AS name,
      CASE WHEN athlete.id THEN athlete.image ELSE logo END AS picture,
      (SELECT max(date) FROM (
        SELECT date FROM program_workout WHERE team_id = team.id AND published
        UNION ALL
        SELECT date FROM placement JOIN program_workout ON placement_id = placement.id
        WHERE placement.team_id = team.id AND NOT is_removed AND published
      ) WHERE date >= ${today}) AS lastDay
    FROM team
    JOIN team_coach ON team_coach.team_id = team.id AND coach_id = ${request.user.id}
    LEFT JOIN running_license ON type = 5 AND running_license.team_id = team.id
    LEFT JOIN user AS athlete ON athlete.id = running_license.user_id AND athlete.id <> ${request.user.id}
    WHERE type = 0 OR (type = 5 AND athlete.id IS NOT NULL AND (NOT is_implied OR EXISTS (
      SELECT 1 FROM program_workout WHERE team_id = team.id AND date >= joined_on
    )))
    ORDER BY lastDay, name`;
  return rows
    .filter(({ lastDay }) => lastDay === null || lastDay < addDays(today, ENOUGH_DAYS))
    .map(({ teamId, userId, name, picture, lastDay }) => ({
      teamId,
      ...(userId === null ? {} : { userId }),
      isTeam: userId === null,
      teamName: userId === null ? name : '',
      athleteFullName: userId === null ? '' : name,
      teamLogo: userId === null ? thumbnailAddress(request, picture) : '',
      profileImage: userId === null ? '' : thumbnailAddress(request, picture),
      hasWarningStatus: lastDay === null,
      statusText: lastDay === null ? 'No sessions planned' : `No sessions after ${weekday(lastDay)}`,
    }));
}
