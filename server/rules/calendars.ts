import type { FastifyRequest } from 'fastify';
import type { TeamEntry } from '@/training/api';
import type { Database } from '../database.ts';
import { found } from './errors.ts';
import { thumbnailAddress } from './pictures.ts';

/** Every account has one calendar of its own. */
export const ownCalendar = (db: Database, userId: number) =>
  found(db.get<{ id: number }>`SELECT id FROM team WHERE type = 4 AND owner_id = ${userId}`).id;

/**
 * Calendars with title and logo as the caller knows them: an own calendar has its owner's, a one-to-one
 * calendar the other person's, that of an invited athlete the address the invitation went to.
 */
export function describeCalendars(db: Database, request: FastifyRequest, teamIds: number[]) {
  const rows = db.all<TeamEntry>`
    SELECT team.id,
      CASE
        WHEN person.id THEN trim(person.name_first || ' ' || person.name_last)
        WHEN type = 6 THEN coalesce((SELECT email FROM invitation WHERE team_id = team.id), title)
        ELSE title
      END AS title,
      CASE WHEN person.id THEN person.image ELSE team.logo END AS logo
    FROM team LEFT JOIN user AS person ON person.id = CASE
      WHEN type = 4 THEN owner_id
      WHEN type = 5 THEN coalesce(
        (SELECT user_id FROM license WHERE team_id = team.id AND user_id <> ${request.user.id}), owner_id
      )
    END
    WHERE team.id IN (SELECT value FROM json_each(${teamIds}))`;
  return new Map(rows.map((row) => [row.id, { ...row, logo: thumbnailAddress(request, row.logo) }]));
}
