/*
 * Keeps the phones that receive push messages and the notification settings of each user. A
 * setting is addressed by a key that settingKey builds from a kind and a channel; the single route
 * checks the key it is sent against NOTIFICATION_KINDS, while the bulk routes build theirs from
 * the same list. Changes to settings go through changeNotificationSetting, under the caller's own
 * id.
 */
import { Type } from '@fastify/type-provider-typebox';
import type { NotificationSettingEntry } from '@/notifications/api';
import {
  type Channel,
  changeNotificationSetting,
  NOTIFICATION_KINDS,
  notificationSettingsOf,
  settingKey,
} from '../content/notificationSettings.ts';
import type { Routes } from '../frame.ts';
import { dayIn } from '../rules/dates.ts';
import { Refusal } from '../rules/errors.ts';
import { isOn, Line, Switch } from '../rules/inputs.ts';

export const notificationSettingRoutes: Routes = (app, { db }) => {
  // A phone belongs to the last person who signed in on it.
  const Device = Type.Object({ onesignalPlayerId: Type.String({ minLength: 1, maxLength: 200 }) });
  app.post('/v5/userPushTokens', { schema: { body: Device } }, ({ user, body }) => {
    // If user 3 has used a phone and user 5 signs in on it, its row changes from 3 to 5 instead of
    // a second one being added.
    db.run`INSERT INTO push_token (onesignalPlayerId, user_id) VALUES (${body.onesignalPlayerId}, ${user.id})
           ON CONFLICT DO UPDATE SET user_id = excluded.user_id`;
  });

  // Sent while signing out, so the session may be dead already.
  app.delete(
    '/v5/userPushTokens',
    { config: { access: 'open' }, schema: { querystring: Type.Partial(Device) } },
    ({ visitor, query }) => {
      // Both conditions must hold: when a late sign-out arrives after somebody else has taken over
      // the phone, the new owner's row stays.
      db.run`DELETE FROM push_token
             WHERE onesignalPlayerId = ${query.onesignalPlayerId ?? ''} AND user_id = ${visitor?.id ?? 0}`;
    },
  );

  app.get('/v5/notifications/settings', ({ user }): NotificationSettingEntry[] =>
    notificationSettingsOf(db, user.id),
  );

  const Setting = Type.Object({ key: Line, enabled: Switch });
  app.put('/v5/notifications/settings', { schema: { body: Setting } }, ({ user, body }) => {
    // The key is free text from the app, so it must equal the email or push key of a known kind
    // before it is stored.
    const isKnown = NOTIFICATION_KINDS.some((kind) =>
      [settingKey(kind, 'email'), settingKey(kind, 'push')].includes(body.key),
    );
    if (!isKnown) throw new Refusal(400, 'There is no such setting');
    changeNotificationSetting(db, user.id, body.key, isOn(body.enabled));
  });

  const All = Type.Object({ enabled: Switch });
  // The onboarding paths do the same as the setAll paths. `satisfies` keeps the channel typed as
  // Channel, where plain inference would widen it to string.
  for (const [path, channel] of [
    ['/v5/notifications/settings/setAllEmail', 'email'],
    ['/v5/notifications/settings/setAllPush', 'push'],
    ['/v5/notifications/settings/setOnBoardingEmail', 'email'],
    ['/v5/notifications/settings/setOnBoardingPush', 'push'],
  ] satisfies [string, Channel][]) {
    app.put(path, { schema: { body: All } }, ({ user, body }) => {
      for (const kind of NOTIFICATION_KINDS) {
        // Overwrites choices made for single kinds: nothing remembers them for switching back.
        changeNotificationSetting(db, user.id, settingKey(kind, channel), isOn(body.enabled));
      }
      return notificationSettingsOf(db, user.id);
    });
  }

  app.get('/v5/notifications/settings/getReset', ({ user }) => ({ resetDate: user.resetDate }));

  app.put('/v5/notifications/settings/setReset', { schema: {} }, ({ user }) => {
    // Taken in the user's time zone, as their date may differ from the server's. Row and reply get
    // the same value, so getReset agrees with it afterwards.
    const resetDate = dayIn(user.time_zone);
    db.update('user', user.id, { resetDate });
    return { resetDate };
  });
};
