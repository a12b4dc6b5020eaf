/*
 * Connects the sign-up form and the agreement to the terms with the rules that decide on them. The
 * two public routes are open to callers without an account, while the terms routes work on the
 * user of the request. Validation by schema comes first, and the shared context hands the rules
 * the database and the switches.
 */
import { Type } from '@fastify/type-provider-typebox';
import type { FeaturesReply, TermsReply } from '@/account/api';
import type { SessionRecord } from '@/core/user/authStore';
import type { Routes } from '../frame.ts';
import { agreeToTerms, askParentForTerms, hasOpenRequest, isNewAccount } from '../rules/consent.ts';
import { Line } from '../rules/inputs.ts';
import { NewAthlete, signUp } from '../rules/signUp.ts';
import { TERMS_VERSION } from '../rules/terms.ts';

/** New accounts, and what their people agree to. */
export const signUpRoutes: Routes = (app, context) => {
  const { db, switches } = context;

  const Zone = Type.Object({ tzName: Type.Optional(Line) });
  app.post(
    '/public/v5/users/createAthleteAccount',
    { config: { access: 'open', hasFieldMessages: true }, schema: { querystring: Zone, body: NewAthlete } },
    ({ ip, query, body }): Promise<SessionRecord> => signUp(context, body, query.tzName, ip),
  );

  // The switch is read on each request, so turning the captcha on or off takes effect without
  // registering the routes again.
  app.get(
    '/public/v5/features',
    { config: { access: 'open' } },
    (): FeaturesReply => ({
      features: { mobile_account_creation_hcaptcha: switches.captcha },
    }),
  );

  app.get(
    '/v5/userAgreementTerms/hasAgreed',
    ({ user }): TermsReply => ({
      // While a parent is asked, the child has done what there is to do.
      hasAgreed: (user.terms_version ?? 0) >= TERMS_VERSION || hasOpenRequest(db, user),
      isNewUser: isNewAccount(user),
    }),
  );

  const Agreement = Type.Object({
    isMinor: Type.Boolean(),
    parentGuardianEmail: Type.Optional(Line),
    dateOfBirth: Type.Optional(Line),
  });
  app.post('/v5/userAgreementTerms/agree', { schema: { body: Agreement } }, ({ user, body }) => {
    // Both fields are optional in the schema because adults send neither. For a minor, a missing
    // one reaches askParentForTerms as an empty string.
    const { isMinor, parentGuardianEmail = '', dateOfBirth = '' } = body;
    if (isMinor) askParentForTerms(context, user, parentGuardianEmail, dateOfBirth);
    else agreeToTerms(context, user);
  });
};
