/*
 * Signs people in and leads them through what can stand in the way: a forgotten password or a
 * parent's missing consent. Each handler lets its schema check the input, looks up the user row
 * where it needs one, and leaves the decision to the rules modules, which refuse by throwing.
 * Handlers of routes marked open work without a signed-in `user`; the others rely on one. Both
 * ways into a session, by password and by an administrator, end in startSession.
 */
import { Type } from '@fastify/type-provider-typebox';
import type { ConsentPromptReply } from '@/account/api';
import type { SessionRecord } from '@/core/user/authStore';
import type { Routes } from '../frame.ts';
import { askParent, isNewWhenAsked, isWaitingForConsent, WAITS_FOR_CONSENT } from '../rules/consent.ts';
import { notFound, Refusal } from '../rules/errors.ts';
import { Line } from '../rules/inputs.ts';
import { emailOf } from '../rules/mail.ts';
import { requestPasswordReset, resetPassword, userOfReset } from '../rules/passwordResets.ts';
import { isPassword } from '../rules/passwords.ts';
import { startSession } from '../rules/sessions.ts';
import type { UserRow } from '../tables.ts';

/**
 * The body of a reply, not its HTTP status. A handler that gets as far as returning it has met no
 * refusal.
 */
const ok = { status: 200 };

export const loginRoutes: Routes = (app, context) => {
  const { db, throttle } = context;
  const open = { access: 'open' } as const;
  // For the two parentGuardianConsent routes, which a user needs while consent is still missing.
  const awaitingConsent = { access: 'awaitingConsent' } as const;

  const Credentials = Type.Object({ email: Line, password: Line });
  app.post(
    '/auth',
    { config: open, schema: { body: Credentials } },
    async ({ ip, body }): Promise<SessionRecord> => {
      const email = emailOf(body.email);
      // A function because it runs twice, before and after the password test. A disabled account
      // counts as not found.
      const find = () => db.get<UserRow>`SELECT * FROM user WHERE email = ${email} AND disabled_at IS NULL`;
      // Each sender waits for its own failures only, or anybody could lock a person out.
      const guesser = `${email} ${ip}`;
      // Comes before the first await, so requests arriving together have each passed the throttle
      // before their passwords are tested.
      throttle.tries(guesser, ip);
      const user = find();
      // An unknown address goes through the test too, with undefined as its hash, and gets the
      // same refusal as a wrong password. The reply therefore does not tell which addresses have
      // an account.
      const isRight = await isPassword(body.password, user?.password_hash);
      // Asked again: a new password, which ends all sessions, may have been set during the test.
      if (!isRight || !user || find()?.password_hash !== user.password_hash) {
        // An account disabled during the test ends here as well: the second look finds no row, and
        // undefined differs from the old hash.
        throw new Refusal(400, 'Email or password is incorrect');
      }
      throttle.succeeded(guesser, ip);
      return startSession(db, user.id);
    },
  );

  // Its tokens are worth nothing unless the service that issued them confirms them.
  app.post('/auth/fb', { config: open, schema: { body: Type.Object({ token: Type.String() }) } }, () => {
    throw new Refusal(501, 'No outside login service is configured');
  });

  app.get(
    '/1.0/admin/user/:userId',
    { schema: { params: Type.Object({ userId: Line }) } },
    ({ user, params }) => {
      // An id that is no number, such as "abc", gives NaN and then 0, so the query is handed a
      // number in every case.
      const target = db.get<UserRow>`
      SELECT * FROM user WHERE id = ${Number(params.userId) || 0} AND disabled_at IS NULL`;
      // One answer for both cases, given before the consent check: whoever is no administrator
      // cannot learn which ids exist or who waits for consent.
      if (!user.is_admin || !target) throw notFound();
      // The app would ask the administrator for the child's parents.
      if (isWaitingForConsent(db, target)) throw new Refusal(409, WAITS_FOR_CONSENT);
      // An admin_id already on the caller goes before the caller's own id. With id 12 and admin_id
      // 7, 7 is passed on; without an admin_id, 12 is.
      return startSession(db, target.id, user.admin_id ?? user.id);
    },
  );

  app.get(
    '/v5/parentGuardianConsent/shouldPromptForConsent',
    { config: awaitingConsent },
    ({ user }): ConsentPromptReply => ({
      shouldPromptForConsent: isWaitingForConsent(db, user),
      isNewUser: isNewWhenAsked(db, user),
    }),
  );

  const Parent = Type.Object({ parentGuardianEmail: Line });
  app.post(
    '/v5/parentGuardianConsent/send',
    { config: { ...awaitingConsent, hasFieldMessages: true }, schema: { body: Parent } },
    ({ user, body }) => ({ emailCommunicationKey: askParent(context, user, body.parentGuardianEmail) }),
  );

  // Forgotten passwords: the app's forms, and the calls by user name that came before them.
  const Username = Type.Object({ username: Type.Optional(Line) });
  app.post('/sendPasswordReset', { config: open, schema: { querystring: Username } }, ({ query }) => {
    const username = query.username ?? '';
    // The row or undefined is handed on unexamined, and the same reply follows, so
    // requestPasswordReset has to cope with a name that nobody has.
    requestPasswordReset(context, db.get<UserRow>`SELECT * FROM user WHERE username = ${username}`);
    return ok;
  });
  const Email = Type.Object({ email: Line });
  app.post(
    '/public/v5/users/account/sendResetPasswordEmail',
    { config: open, schema: { body: Email } },
    ({ body }) => {
      requestPasswordReset(context, db.get<UserRow>`SELECT * FROM user WHERE email = ${emailOf(body.email)}`);
      return ok;
    },
  );

  const Secret = Type.Object({ secret: Line });
  app.get('/verifyPasswordReset/:secret', { config: open, schema: { params: Secret } }, ({ params }) => {
    // The result is dropped: a secret that cannot be used shows itself by a throw, or not at all.
    userOfReset(context, params.secret);
    return ok;
  });
  const ForgottenPassword = Type.Object({ forgot_password_secret: Line });
  app.post(
    '/public/v5/users/account/verifyForgotPasswordSecret',
    { config: open, schema: { body: ForgottenPassword } },
    ({ body }) => {
      userOfReset(context, body.forgot_password_secret);
      return ok;
    },
  );

  const NewPassword = Type.Object({ secret: Line, password: Line });
  // Both paths share one handler, so a change to it reaches the older and the newer form alike.
  for (const path of ['/resetPassword', '/public/v5/users/account/resetPassword']) {
    app.post(path, { config: open, schema: { body: NewPassword } }, async ({ body }) => {
      // Awaited so that ok is sent after the work is done and a refusal reaches the error handler
      // instead of getting lost.
      await resetPassword(context, body.secret, body.password);
      return ok;
    });
  }
};
