import { Type } from '@fastify/type-provider-typebox';
import type { FastifyRequest } from 'fastify';
import type { FeaturesReply } from '@/account/api';
import type { AccountReply, MobileUserReply } from '@/core/server/api';
import type { PrivacyPreferences } from '@/core/user/privacyPreferences';
import { featuresOf } from '../content/features.ts';
import type { Routes } from '../frame.ts';
import { isCoach, ownOnly, personFor } from '../rules/access.ts';
import { closeAccount } from '../rules/accounts.ts';
import { dayIn } from '../rules/dates.ts';
import { found, notFound, Refusal } from '../rules/errors.ts';
import { Id, isOn, Line, Switch } from '../rules/inputs.ts';
import { emailOf, isEmail } from '../rules/mail.ts';
import { membershipsOf, oneToOneOf } from '../rules/memberships.ts';
import { thumbnailAddress } from '../rules/pictures.ts';
import { changeProfile, isEmailTaken, ProfileChanges } from '../rules/profile.ts';
import type { UserRow } from '../tables.ts';

/** Lengths are inches and weights pounds, whatever unit the person reads. */
function accountRecord(request: FastifyRequest, user: UserRow): AccountReply {
  return {
    id: user.id,
    username: user.username,
    email: user.email,
    name_first: user.name_first,
    name_last: user.name_last,
    city: user.city,
    country: user.country,
    commitment_description: user.commitment_description,
    image_avatar: { thumb_full_path: thumbnailAddress(request, user.image) },
    use_metric: Boolean(user.use_metric),
    training_week_starts_on_monday: Boolean(user.training_week_starts_on_monday),
    exclude_from_leaderboards: Boolean(user.exclude_from_leaderboards),
    date_of_birth: user.date_of_birth ?? '',
    height: { value: user.height_inches },
    weight: { value: user.weight_lbs },
    gender_enum: user.gender_enum,
    profile_validated: user.profile_validated,
    track_athlete_onboarding: {
      mobile_app_onboarding_flow_started_at: user.mobile_app_onboarding_flow_started_at,
      mobile_profile_update_prompted_at: user.mobile_profile_update_prompted_at,
    },
    altivoAccess: {
      settings: {
        isStreaksEnabled: Boolean(user.isStreaksEnabled),
        isNutritionEnabled: Boolean(user.isNutritionEnabled),
        shareNutritionWithCoach: Boolean(user.shareNutritionWithCoach),
      },
    },
  };
}

/** "1.10.0" is newer than "1.9.3". */
const isOlder = (version: string, lowest: string) =>
  version.localeCompare(lowest, 'en', { numeric: true }) < 0;

const User = Type.Object({ id: Id });

export const accountRoutes: Routes = (app, context) => {
  const { db, switches } = context;
  const userOf = (id: number) => found(db.get<UserRow>`SELECT * FROM user WHERE id = ${id}`);

  app.get('/v5/users/:id', { schema: { params: User } }, (request): AccountReply => {
    ownOnly(request.user, request.params.id);
    const record = accountRecord(request, request.user);
    const version = String(request.headers['x-mobile-app-version'] ?? '');
    return version && isOlder(version, switches.lowestAppVersion) ? { ...record, status: 426 } : record;
  });

  const Setting = Type.Partial(Type.Object({ use_metric: Switch, oneSignalPush: Switch }), {
    additionalProperties: false,
  });
  app.put('/v5/users/:id', { schema: { params: User, body: Setting } }, (request) => {
    ownOnly(request.user, request.params.id);
    db.update('user', request.user.id, {
      use_metric: isOn(request.body.use_metric),
      onesignal_push: isOn(request.body.oneSignalPush),
    });
    const user = userOf(request.user.id);
    // The app tests this reply for the number 1.
    return { ...accountRecord(request, user), use_metric: user.use_metric };
  });

  app.get('/user/mobile', (request): MobileUserReply => {
    const { user } = request;
    const memberships = membershipsOf(db, request);
    const orgIds = db.all<{ id: number }>`
      SELECT organisation_id AS id FROM organisation_coach WHERE user_id = ${user.id}
      UNION SELECT organisation_id FROM running_license JOIN team ON team.id = team_id
      WHERE user_id = ${user.id}`.map(({ id }) => id);
    return {
      teams: memberships.filter(({ type }) => type !== 2),
      programs: memberships.filter(({ type }) => type === 2),
      roles: [...(isCoach(db, user) ? ['COACH' as const] : []), ...(user.is_admin ? ['ADMIN' as const] : [])],
      onesignal_push: Boolean(user.onesignal_push),
      date_created: dayIn(user.time_zone, user.date_created),
      onetoone: oneToOneOf(db, request),
      orgIds,
    };
  });

  app.get('/1.0/user/userInfo', (request): AccountReply => accountRecord(request, request.user));

  const Info = Type.Object({ info: ProfileChanges });
  app.put('/1.0/user/userInfo', { schema: { body: Info } }, ({ user, body }) => {
    changeProfile(db, user, body.info);
    return { status: 200 };
  });

  app.post(
    '/v5/users/:id/profile',
    { config: { hasFieldMessages: true }, schema: { params: User, body: ProfileChanges } },
    ({ user, params, body }) => {
      ownOnly(user, params.id);
      changeProfile(db, user, body);
    },
  );

  app.put('/1.0/user/email', { schema: { body: Type.Object({ newEmail: Line }) } }, ({ user, body }) => {
    const email = emailOf(body.newEmail);
    if (!isEmail(email)) throw new Refusal(400, 'This is no email address');
    if (isEmailTaken(db, user, email)) throw new Refusal(409, 'Email already in use');
    db.update('user', user.id, { email });
    return { status: 200 };
  });

  app.put('/1.0/user/username', { schema: { body: Type.Object({ username: Line }) } }, ({ user, body }) => {
    const { username } = body;
    if (!/^[a-z][a-z0-9]*$/i.test(username)) {
      throw new Refusal(400, 'A user name starts with a letter and holds only letters and digits');
    }
    if (db.get`SELECT 1 FROM user WHERE username = ${username} AND id <> ${user.id}`) {
      throw new Refusal(409, 'This user name is taken');
    }
    db.update('user', user.id, { username });
    return { status: 200 };
  });

  app.get('/dashboard/header/:userId', { schema: { params: Type.Object({ userId: Id }) } }, (request) => {
    personFor(db, request.user, request.params.userId);
    return {};
  });

  app.post('/v5/users/:id/disable', { schema: { params: User } }, ({ user, params }) => {
    ownOnly(user, params.id);
    if (isCoach(db, user)) {
      throw new Refusal(409, 'Please ask support to close the account of a coach');
    }
    closeAccount(context, user);
  });

  // Settings

  app.get('/v5/users/:id/features', { schema: { params: User } }, ({ user, params }): FeaturesReply => {
    if (params.id !== user.id && !user.is_admin) throw notFound();
    return { features: featuresOf(db, userOf(params.id)) };
  });

  // Always empty, as there is no call that marks a feature as seen.
  app.get('/v5/users/features/hasSeen', () => ({}));

  app.get(
    '/1.0/athlete/prefs',
    ({ user }): PrivacyPreferences => ({
      id: user.id,
      user_id: user.id,
      auto_update_wm: Boolean(user.auto_update_wm),
      push_enabled: Boolean(user.onesignal_push),
      leave_me_alone: !user.share_results,
      share_results: user.share_results,
    }),
  );

  const Preferences = Type.Partial(
    Type.Object({ auto_update_wm: Switch, push_enabled: Switch, share_results: Switch }),
  );
  app.put('/1.0/athlete/prefs', { schema: { body: Preferences } }, ({ user, body }) => {
    db.update('user', user.id, {
      auto_update_wm: isOn(body.auto_update_wm),
      onesignal_push: isOn(body.push_enabled),
      share_results: isOn(body.share_results),
    });
  });

  const Steps = Type.Union([
    Type.Literal('mobile_app_onboarding_flow_started_at'),
    Type.Literal('mobile_profile_update_prompted_at'),
  ]);
  app.post(
    '/v5/trackAthleteOnboarding',
    { schema: { body: Type.Object({ key: Steps }) } },
    ({ user, body }) => {
      db.update('user', user.id, { [body.key]: dayIn(user.time_zone) });
    },
  );

  const Display = Type.Partial(
    Type.Object({ isStreaksEnabled: Switch, isNutritionEnabled: Switch, shareNutritionWithCoach: Switch }),
    { additionalProperties: false },
  );
  app.post('/v5/altivo/settings', { schema: { body: Display } }, ({ user, body }) => {
    db.update('user', user.id, {
      isStreaksEnabled: isOn(body.isStreaksEnabled),
      isNutritionEnabled: isOn(body.isNutritionEnabled),
      shareNutritionWithCoach: isOn(body.shareNutritionWithCoach),
    });
  });
};
