import { randomInt } from 'node:crypto';
import type { FastifyRequest } from 'fastify';
import type { TeamAccess } from '@/teams/api';
import type { Database } from '../database.ts';
import type { TeamRow, UserRow } from '../tables.ts';
import { found } from './errors.ts';
import { thumbnailAddress } from './pictures.ts';

// Without letters and digits that look alike.
const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';
const CODE_LENGTH = 8;

/** A code that nobody else has. */
export function newAccessCode(db: Database): string {
  const code = Array.from({ length: CODE_LENGTH }, () => LETTERS[randomInt(LETTERS.length)]).join('');
  return teamOfCode(db, code) ? newAccessCode(db) : code;
}

/** Live or withdrawn, whatever its letter case; an empty code is nobody's. */
export const teamOfCode = (db: Database, code: string) =>
  db.get<TeamRow>`SELECT * FROM team WHERE ${code} <> '' AND access_code = ${code} COLLATE NOCASE`;

/** The newest open invitation of the address, but for teams that its owner has joined already. */
export const invitationOf = (db: Database, { id, email }: UserRow) =>
  db.get<TeamRow>`
    SELECT team.* FROM invitation JOIN team ON team.id = team_id
    WHERE email = ${email} AND access_code IS NOT NULL AND NOT code_withdrawn
      AND team.id NOT IN (SELECT team_id FROM chosen_license WHERE user_id = ${id})
    ORDER BY invitation.id DESC`;

const INVITED = 6;
const ONE_TO_ONE = 5;

/** Whether the person is in the team already. So is the coach of an invitation, or trying its code would use it up. */
export const belongsTo = (db: Database, { id }: UserRow, team: TeamRow) =>
  (team.type === INVITED && team.owner_id === id) ||
  db.get`SELECT 1 FROM chosen_license WHERE user_id = ${id} AND team_id = ${team.id}` !== undefined;

/** Whether a code no longer lets this person in. A one-to-one code is used up by joining, but lets its athlete come back. */
export const isClosedTo = (db: Database, { id }: UserRow, team: TeamRow) =>
  team.code_withdrawn === 1 &&
  (team.type !== ONE_TO_ONE ||
    db.get`SELECT 1 FROM license WHERE user_id = ${id} AND team_id = ${team.id}` === undefined);

/** What somebody with a code or an invitation is told of the team and its coach before joining. */
export function describeAccess(db: Database, request: FastifyRequest, team: TeamRow): TeamAccess {
  const coach = found(db.get<UserRow>`SELECT * FROM user WHERE id = ${team.owner_id}`);
  const isMember = belongsTo(db, request.user, team);
  return {
    team_id: team.id,
    is_subscribed: isMember ? 1 : 0,
    deleted: !isMember && isClosedTo(db, request.user, team) ? 1 : null,
    access_code: team.access_code ?? '',
    team_title: team.title || null,
    coach_name_first: coach.name_first,
    coach_name_last: coach.name_last,
    coach_image_profile: thumbnailAddress(request, coach.image),
    user_id: coach.id,
    program_id: team.type === 2 ? team.id : null,
    program_type: team.type === INVITED ? ONE_TO_ONE : team.type,
  };
}
