import { Type } from '@fastify/type-provider-typebox';
import type { FastifyRequest } from 'fastify';
import type { AccountReply } from '@/core/api';
import type { Routes } from '../frame.ts';
import { ownOnly } from '../rules/access.ts';
import { found } from '../rules/errors.ts';
import { Id, isOn, Switch } from '../rules/inputs.ts';
import { thumbnailAddress } from '../rules/pictures.ts';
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

export const accountRoutes: Routes = (app, { db, switches }) => {
  app.get('/v5/users/:id', { schema: { params: User } }, (request): AccountReply => {
    ownOnly(request.user, request.params.id);
    const record = accountRecord(request, request.user);
    const version = String(request.headers['x-mobile-app-version'] ?? '');
    return version && isOlder(version, switches.lowestAppVersion) ? { ...record, status: 426 } : record;
  });

  const Changes = Type.Object(
    { use_metric: Type.Optional(Switch), oneSignalPush: Type.Optional(Switch) },
    { additionalProperties: false },
  );
  app.put('/v5/users/:id', { schema: { params: User, body: Changes } }, (request) => {
    ownOnly(request.user, request.params.id);
    db.update('user', request.user.id, {
      use_metric: isOn(request.body.use_metric),
      onesignal_push: isOn(request.body.oneSignalPush),
    });
    const user = found(db.get<UserRow>`SELECT * FROM user WHERE id = ${request.user.id}`);
    // The app tests this reply for the number 1.
    return { ...accountRecord(request, user), use_metric: user.use_metric };
  });
};
