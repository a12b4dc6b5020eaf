import type { FastifyRequest } from 'fastify';
import type { MembershipRecord } from '@/core/user/user';
import type { Database } from '../database.ts';
import type { LicenseRow, TeamRow, UserRow } from '../tables.ts';
import { describeCalendars } from './calendars.ts';
import { dayIn } from './dates.ts';
import { takeBackNotifications } from './notify.ts';
import { publicationOf } from './tellOfTraining.ts';

const [MONTHLY, YEARLY] = [2, 3];
const [CANCEL_PENDING, ENDED] = [3, 4];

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

/**
 * To be called before and after somebody's memberships change. A one-to-one calendar goes along to the organisation in which
 * its coach now coaches the athlete. On one that has ended, what was planned ahead becomes a draft: should the two come
 * together again, the coach decides anew.
 */
function settleOneToOne(db: Database, { id, time_zone }: UserRow) {
  const moved = db.all<{ team_id: number; organisation_id: number }>`
    SELECT team_id, min(coached_athlete.organisation_id) AS organisation_id
    FROM conversation JOIN team ON team.id = team_id JOIN coached_athlete USING (coach_id, athlete_id)
    WHERE athlete_id = ${id}
    GROUP BY team_id HAVING NOT max(coached_athlete.organisation_id = team.organisation_id)`;
  for (const { team_id, organisation_id } of moved) db.update('team', team_id, { organisation_id });

  const ahead = db.all<{ id: number }>`
    SELECT planned.id FROM conversation
    JOIN program_workout AS planned ON planned.team_id = conversation.team_id AND planned.published
    LEFT JOIN session ON program_workout_id = planned.id AND user_id = athlete_id
    WHERE athlete_id = ${id} AND coalesce(day, planned.date) >= ${dayIn(time_zone)} AND is_logged IS NOT 1
      AND conversation.team_id NOT IN (SELECT team_id FROM running_license WHERE user_id = ${id})`;
  for (const session of ahead) db.update('program_workout', session.id, { published: false });
  takeBackNotifications(db, ...ahead.map((session) => publicationOf(session.id)));
}

/** Makes the person a member of a calendar, free of charge; somebody who had left is back. */
export function joinCalendar(db: Database, user: UserRow, teamId: number, isImplied = false) {
  settleOneToOne(db, user);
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
  settleOneToOne(db, user);
}

/**
 * To be called when a coach publishes or moves something on a one-to-one calendar. The athlete may have left it since the
 * coach opened it, and would never see the change: this makes them a member again.
 */
export function bringAthleteBack(db: Database, teamId: number) {
  const athlete = db.get<UserRow>`
    SELECT user.* FROM conversation JOIN user ON user.id = athlete_id WHERE team_id = ${teamId}`;
  if (athlete) joinCalendar(db, athlete, teamId, true);
}

/** Ends a membership. What is paid for runs until its last day. */
export function leaveCalendar(db: Database, user: UserRow, license: LicenseRow) {
  if (license.status >= CANCEL_PENDING) return;
  const isPaidFor = license.expiresDate !== null && [MONTHLY, YEARLY].includes(license.cycle);
  db.update('license', license.id, { status: isPaidFor ? CANCEL_PENDING : ENDED });
  settleOneToOne(db, user);
}
