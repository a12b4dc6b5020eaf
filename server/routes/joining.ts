import { Type } from '@fastify/type-provider-typebox';
import type { JoinReply, TeamAccess } from '@/teams/api';
import type { Routes } from '../frame.ts';
import { belongsTo, describeAccess, invitationOf, isClosedTo, teamOfCode } from '../rules/accessCodes.ts';
import { found, Refusal } from '../rules/errors.ts';
import { Id, Line } from '../rules/inputs.ts';
import { acceptInvitation } from '../rules/invitations.ts';
import { emailOf } from '../rules/mail.ts';
import { joinCalendar, leaveCalendar } from '../rules/memberships.ts';
import type { LicenseRow, TeamRow, UserRow } from '../tables.ts';

const INVITED = 6;

/** Joining a coach's team and leaving it. */
export const joiningRoutes: Routes = (app, { db, throttle }) => {
  /** Look-up and joining share the tries. A right code in between makes no further guesses free. */
  function guess(user: UserRow, code: string) {
    const team = teamOfCode(db, code.replace(/\s/g, ''));
    if (!team) throttle.tries(`access code ${user.id}`);
    else throttle.mayTry(`access code ${user.id}`);
    return team;
  }

  const Code = Type.Object({ code: Line });
  app.post('/v5/teamAccess/code', { schema: { body: Code } }, (request): TeamAccess | object => {
    const team = guess(request.user, request.body.code);
    return team ? describeAccess(db, request, team) : {};
  });

  // An address tells whom somebody else trains with: the answer is for its owner alone.
  app.post(
    '/v5/teamAccess/email',
    { schema: { body: Type.Object({ email: Line }) } },
    (request): TeamAccess | object => {
      const { user, body } = request;
      const isOwn = emailOf(body.email) === user.email;
      const team = isOwn ? invitationOf(db, user) : undefined;
      return team ? describeAccess(db, request, team) : {};
    },
  );

  app.post(
    '/1.0/user/payment/code',
    { schema: { body: Type.Object({ code: Line, id: Id }) } },
    ({ user, body }): JoinReply => {
      const team = guess(user, body.code);
      // Asked before the ids are compared: a repeat names the calendar that waited for the athlete, but accepting the
      // invitation may have led to another one.
      if (team && belongsTo(db, user, team)) return { team_id: team.id };
      if (!team || team.id !== body.id) throw new Refusal(404, 'Access code is incorrect');
      if (isClosedTo(db, user, team)) throw new Refusal(409, 'This access code is no longer valid');
      if (team.type === INVITED) return { team_id: acceptInvitation(db, user, team) };
      joinCalendar(db, user, team.id);
      db.run`DELETE FROM invitation WHERE team_id = ${team.id} AND email = ${user.email}`;
      return { team_id: team.id };
    },
  );

  app.post(
    '/v5/userLicenses/:id/cancelLicense',
    { schema: { params: Type.Object({ id: Id }) } },
    ({ user, params }, reply) => {
      const license = found(
        db.get<LicenseRow & Pick<TeamRow, 'owner_id'>>`
          SELECT license.*, owner_id FROM license JOIN team ON team.id = team_id
          WHERE license.id = ${params.id} AND user_id = ${user.id}`,
      );
      if (license.owner_id === user.id) throw new Refusal(409, 'A team cannot be left by its owner');
      if (license.is_bundled) {
        return reply
          .code(409)
          .type('text/plain; charset=utf-8')
          .send('This team belongs to a bundled subscription. Your coach can end it for you.');
      }
      leaveCalendar(db, user, license);
    },
  );
};
