import type { FastifyRequest } from 'fastify';
import type { MembershipRecord } from '@/core/user/user';
import type { Database } from '../database.ts';
import type { LicenseRow, TeamRow, UserRow } from '../tables.ts';
import { describeCalendars } from './calendars.ts';
import { dayIn } from './dates.ts';
import { found } from './errors.ts';

type Membership = LicenseRow & Pick<TeamRow, 'type' | 'owner_id' | 'lengthWeeks'> & { orgTitle: string };

/** The caller's running memberships of teams, one-to-one calendars and programs, oldest first. */
export function membershipsOf(db: Database, request: FastifyRequest): MembershipRecord[] {
  const userId = request.user.id;
  const rows = db.all<Membership>`
    SELECT running_license.*, type, owner_id, lengthWeeks, organisation.name AS orgTitle
    FROM running_license
    JOIN team ON team.id = team_id
    JOIN organisation ON organisation.id = organisation_id
    WHERE user_id = ${userId} AND type IN (0, 2, 5)
    ORDER BY running_license.id`;
  const calendars = describeCalendars(
    db,
    request,
    rows.map((row) => row.team_id),
  );
  return rows.map((row) => ({
    id: row.team_id,
    type: row.type,
    title: calendars.get(row.team_id)?.title ?? '',
    orgTitle: row.orgTitle,
    logo: calendars.get(row.team_id)?.logo ?? '',
    owner: row.owner_id === userId,
    isSubscribed: row.cycle === 2 || row.cycle === 3,
    cycle: row.cycle,
    status: row.status,
    expiresDate: row.expiresDate,
    ...(row.type === 2 && {
      teamId: row.team_id,
      programId: row.team_id,
      lengthWeeks: row.lengthWeeks ?? undefined,
    }),
  }));
}

/** The caller's one-to-one calendars, as coach or as athlete. */
export function oneToOneOf(db: Database, request: FastifyRequest) {
  const userId = request.user.id;
  const ids = db.all<{ id: number }>`
    SELECT team.id FROM team JOIN chosen_license ON team_id = team.id
    WHERE type = 5 AND (owner_id = ${userId} OR user_id = ${userId}) ORDER BY team.id`.map(({ id }) => id);
  return [...describeCalendars(db, request, ids).values()];
}

/** Makes the person a member of a calendar, free of charge; somebody who had left is back. */
export function joinCalendar(db: Database, user: UserRow, teamId: number, isImplied = false) {
  const current = db.get<LicenseRow>`
    SELECT * FROM running_license WHERE user_id = ${user.id} AND team_id = ${teamId}`;
  if (current && (isImplied || !current.is_implied)) return;
  const terms = {
    cycle: 1,
    status: 1,
    expiresDate: null,
    joined_on: dayIn(user.time_zone),
    is_implied: isImplied,
  };
  const former = db.get<{ id: number }>`
    SELECT id FROM license WHERE user_id = ${user.id} AND team_id = ${teamId}`;
  if (former) db.update('license', former.id, terms);
  else db.insert('license', { user_id: user.id, team_id: teamId, ...terms });
}

/** The calendar that a coach and an athlete share, made when it is first asked for. */
export function oneToOneCalendar(db: Database, coach: UserRow, athlete: UserRow) {
  const organisation = found(
    db.get<{ id: number }>`
      SELECT organisation_id AS id FROM coached_athlete
      WHERE coach_id = ${coach.id} AND athlete_id = ${athlete.id} ORDER BY organisation_id`,
  );
  const known = db.get<{ id: number }>`
    SELECT team.id FROM team JOIN license ON team_id = team.id
    WHERE type = 5 AND owner_id = ${coach.id} AND user_id = ${athlete.id}`;
  const id =
    known?.id ?? db.insert('team', { type: 5, organisation_id: organisation.id, owner_id: coach.id });
  // Being looked at is no choice of the athlete's.
  joinCalendar(db, athlete, id, true);
  return id;
}
