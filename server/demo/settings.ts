/*
 * Gives a few accounts of the demo other feature flags and notification settings, so the people
 * must exist before it runs.
 */
import { changeNotificationSetting } from '../content/notificationSettings.ts';
import type { World } from './world.ts';

/** Flags and settings that differ from those of a new account. */
export function addSettings({ db, people }: World) {
  const switchOff = (userId: number, keys: string[]) => {
    for (const key of keys) {
      // Switching off means storing a row with enabled 0, one for each key.
      db.run`INSERT INTO feature (key, user_id, enabled) VALUES (${key}, ${userId}, 0)`;
    }
  };
  switchOff(people.alex, [
    'mobile_messaging_v1',
    'mobile_messaging_reactions_v1',
    'mobile_messaging_gif_v1',
    'completed_exercise_history_v1',
    'programming_keyboard_v2',
  ]);
  switchOff(people.coach2, ['mobile_coach_programming_v3']);

  // Both get the same three changes: two notifications off and one on.
  for (const userId of [people.sam, people.coach]) {
    changeNotificationSetting(db, userId, 'session_published_email', false);
    changeNotificationSetting(db, userId, 'like_push', false);
    changeNotificationSetting(db, userId, 'reply_email', true);
  }
}
