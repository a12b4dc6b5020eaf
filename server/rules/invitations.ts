import type { Database } from '../database.ts';
import type { Context } from '../frame.ts';
import type { TeamRow, UserRow } from '../tables.ts';
import { newAccessCode } from './accessCodes.ts';
import { now } from './dates.ts';
import { RefusedFields } from './errors.ts';
import { emailOf, isEmail, nameInMail, SECONDS_BETWEEN_MAILS, sendMail } from './mail.ts';
import { joinCalendar } from './memberships.ts';
import { nameOf } from './names.ts';
import { findOneToOne } from './oneToOne.ts';

const MOST_AT_ONCE = 100;

/** The addresses in a text as somebody typed or pasted it. */
export function readAddresses(text: string | null) {
  const addresses = [
    ...new Set(
      (text ?? '')
        .split(/[\s,;]+/)
        .filter(Boolean)
        .map(emailOf),
    ),
  ];
  if (addresses.length === 0) throw new RefusedFields({ emails: 'Enter at least one email address' });
  const wrong = addresses.find((address) => !isEmail(address));
  if (wrong) throw new RefusedFields({ emails: `${wrong.slice(0, 100)} is not a valid email address` });
  if (addresses.length > MOST_AT_ONCE) {
    throw new RefusedFields({ emails: `Invite at most ${MOST_AT_ONCE} people at once` });
  }
  return addresses;
}

const userOf = (db: Database, email: string) =>
  db.get<{ id: number }>`SELECT id FROM user WHERE email = ${email}`;

/** The calendar that waits for this person already, or a new one. */
function calendarFor(db: Database, coach: UserRow, organisationId: number, email: string) {
  const waiting = db.get<TeamRow>`
    SELECT team.* FROM team JOIN invitation ON team_id = team.id
    WHERE type = 6 AND organisation_id = ${organisationId} AND owner_id = ${coach.id} AND email = ${email}`;
  if (waiting) return waiting;
  const id = db.insert('team', {
    type: 6,
    organisation_id: organisationId,
    owner_id: coach.id,
    access_code: newAccessCode(db),
    survey: 1,
  });
  return db.get<TeamRow>`SELECT * FROM team WHERE id = ${id}` as TeamRow;
}

type Invitation = { coach: UserRow; emails: string[]; message: string };

function invite({ db }: Pick<Context, 'db'>, { coach, message }: Invitation, email: string, team: TeamRow) {
  const isOpen = db.get`SELECT 1 FROM invitation WHERE team_id = ${team.id} AND email = ${email}`;
  if (!isOpen) db.insert('invitation', { email, team_id: team.id });
  const isDue = db.run`
    UPDATE invitation SET mailed_at = ${now()} WHERE team_id = ${team.id} AND email = ${email}
      AND mailed_at NOT BETWEEN ${now() - SECONDS_BETWEEN_MAILS} AND ${now()}`;
  if (!isDue) return;
  const name = nameInMail(nameOf(coach), 'A coach');
  const what = team.type === 6 ? 'one to one' : `in ${team.title}`;
  sendMail(
    db,
    coach.id,
    email,
    `${name} invites you to Vantorix`,
    [message, `${name} wants to coach you ${what}. Your access code: ${team.access_code}`]
      .filter(Boolean)
      .join('\n\n'),
  );
}

/** Invites people to a team; answers who is on it already. */
export function inviteToTeam(context: Pick<Context, 'db'>, invitation: Invitation, team: TeamRow) {
  const { db } = context;
  const isOnTeam = (email: string) =>
    db.get`SELECT 1 FROM chosen_license WHERE user_id = ${userOf(db, email)?.id ?? 0} AND team_id = ${team.id}`;
  const invited = invitation.emails.filter((email) => !isOnTeam(email));
  for (const email of invited) invite(context, invitation, email, team);
  return invitation.emails.filter((email) => !invited.includes(email));
}

/** Invites people to be coached one to one; answers who trains in the organisation already, or did. */
export function inviteToOrganisation(
  context: Pick<Context, 'db'>,
  invitation: Invitation,
  organisationId: number,
) {
  const { db } = context;
  const isKnown = (email: string) =>
    db.get`
      SELECT 1 FROM license JOIN team ON team.id = team_id
      WHERE user_id = ${userOf(db, email)?.id ?? 0} AND organisation_id = ${organisationId} AND type IN (0, 5)`;
  const invited = invitation.emails.filter((email) => !isKnown(email));
  for (const email of invited) {
    invite(context, invitation, email, calendarFor(db, invitation.coach, organisationId, email));
  }
  return invitation.emails.filter((email) => !invited.includes(email));
}

/**
 * The calendar that waited for an invited athlete becomes the one-to-one calendar of coach and athlete. If they share one
 * already, the sessions move there. Returns the id of the calendar that they share now.
 */
export function acceptInvitation(db: Database, athlete: UserRow, invited: TeamRow) {
  const { id, owner_id, organisation_id, access_code } = invited;
  const known = findOneToOne(db, { coach_id: owner_id, athlete_id: athlete.id });
  if (known === undefined) {
    // From now on nobody else can join it, whatever address was invited.
    db.update('team', id, { type: 5, code_withdrawn: true });
    db.run`DELETE FROM invitation WHERE team_id = ${id}`;
    joinCalendar(db, athlete, id);
    return id;
  }
  joinCalendar(db, athlete, known);
  db.run`UPDATE program_workout SET team_id = ${known} WHERE team_id = ${id}`;
  db.run`UPDATE program_workout SET deleted_from = ${known} WHERE deleted_from = ${id}`;
  db.run`DELETE FROM team WHERE id = ${id}`;
  db.update('team', known, { organisation_id, access_code, code_withdrawn: true });
  return known;
}
