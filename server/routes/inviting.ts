/*
 * Lets a coach list organisations, create a team, check addresses and invite athletes to a team or
 * an organisation. What concerns organisations goes through organisationsOf, which finds those the
 * user coaches, so its result also serves as the permission check. Both inviting routes prepare
 * addresses and message with invitationIn and answer with what could not be sent.
 */
import { Type } from '@fastify/type-provider-typebox';
import type { OrganisationEntry } from '@/teams/api';
import type { TeamEntry } from '@/training/api';
import type { Routes } from '../frame.ts';
import { coachesTeam } from '../rules/access.ts';
import { newAccessCode } from '../rules/accessCodes.ts';
import { found, notFound, Refusal } from '../rules/errors.ts';
import { Id, Line, Text } from '../rules/inputs.ts';
import { inviteToOrganisation, inviteToTeam, readAddresses } from '../rules/invitations.ts';
import { joinCalendar } from '../rules/memberships.ts';
import { fileAddress } from '../rules/pictures.ts';
import type { TeamRow } from '../tables.ts';

/** A coach brings athletes together. */
export const invitingRoutes: Routes = (app, context) => {
  const { db } = context;
  // The order matters: where no organisation is named, the routes below take the first, which is
  // the one with the lowest id.
  const organisationsOf = (userId: number) =>
    db.all<{ id: number; name: string; logo: string | null }>`
      SELECT id, name, logo FROM organisation JOIN organisation_coach ON organisation_id = id
      WHERE user_id = ${userId} ORDER BY id`;

  // The logo is taken out and put back as a file address only if there is one; spreading null adds
  // no key.
  app.get('/v5/coaches/orgs', (request): OrganisationEntry[] =>
    organisationsOf(request.user.id).map(({ logo, ...organisation }) => ({
      ...organisation,
      ...(logo && { logo: fileAddress(request, logo) }),
    })),
  );

  app.post(
    '/1.0/coach/team/createWithTitleAndCode',
    { schema: { body: Type.Object({ title: Line }) } },
    ({ user, body }): TeamEntry => {
      const [organisation] = organisationsOf(user.id);
      if (!organisation) throw notFound();
      // Trimming comes first, so that leading spaces don't use up the 100 characters and a title
      // of nothing but spaces is refused.
      const title = body.title.trim().slice(0, 100);
      if (!title) throw new Refusal(400, 'A team needs a name');
      const id = db.insert('team', {
        type: 0,
        title,
        organisation_id: organisation.id,
        owner_id: user.id,
        access_code: newAccessCode(db),
        survey: 1,
      });
      // Needs the id of the inserted team, so it follows the insert.
      joinCalendar(db, user, id);
      return { id, title, logo: '' };
    },
  );

  app.post(
    '/v5/emails/validate',
    { schema: { body: Type.Object({ emails: Type.Union([Text, Type.Null()]) }) } },
    ({ body }) => readAddresses(body.emails),
  );

  const IdOrNull = Type.Optional(Type.Union([Id, Type.Null()]));
  const Invitation = Type.Object({
    teamId: IdOrNull,
    orgId: IdOrNull,
    emails: Type.Array(Line, { minItems: 1, maxItems: 100 }),
    message: Type.Optional(Text),
  });
  // Addresses are read again here, whether or not the client had them validated before.
  // readAddresses takes a single text, hence the join.
  const invitationIn = (body: { emails: string[]; message?: string }) => ({
    emails: readAddresses(body.emails.join(' ')),
    message: body.message?.trim() ?? '',
  });

  app.post('/v5/athletes/inviteToTeam', { schema: { body: Invitation } }, ({ user, body }) => {
    const team = found(db.get<TeamRow>`SELECT * FROM team WHERE id = ${body.teamId ?? 0} AND type = 0`);
    // Gives the same answer as for an unknown team, so a caller can't find out which ids exist.
    if (!coachesTeam(db, user.id, team.id)) throw notFound();
    // An invitation is of no use without a code that lets people in.
    if (!team.access_code || team.code_withdrawn) {
      // A withdrawn code is replaced, not revived. The row in memory is changed along with the
      // table because inviteToTeam is handed this object.
      team.access_code = newAccessCode(db);
      db.update('team', team.id, { access_code: team.access_code, code_withdrawn: false });
    }
    return { notSent: inviteToTeam(context, { coach: user, ...invitationIn(body) }, team) };
  });

  app.post('/v5/athletes/inviteToOrg', { schema: { body: Invitation } }, ({ user, body }) => {
    // Without an orgId each id is compared with itself, so the first organisation matches. With
    // organisations 3 and 7, null gives 3, 7 gives 7, and 9 finds none.
    const organisation = found(organisationsOf(user.id).find(({ id }) => id === (body.orgId ?? id)));
    return {
      notSent: inviteToOrganisation(context, { coach: user, ...invitationIn(body) }, organisation.id),
    };
  });
};
