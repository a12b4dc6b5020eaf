import type { Database } from '../database.ts';
import { now } from './dates.ts';

type Told = {
  /** `notificationEventEnum`: decides where a tap leads. */
  type: number;
  title: string;
  body: string;
  referenceId?: number;
  /** What a tap needs: ids, and the day of a session. */
  metadata?: object;
};

/**
 * Tells people of something that somebody did: never the one who did it, and once for each cause, such as
 * `comment 901`, however often it is saved.
 */
export function notify(
  db: Database,
  actorId: number,
  cause: string,
  recipients: number[],
  told: Told | ((recipient: number) => Told),
) {
  for (const user_id of new Set(recipients)) {
    if (
      user_id === actorId ||
      db.get`SELECT 1 FROM notification WHERE user_id = ${user_id} AND cause = ${cause}`
    )
      continue;
    const { type, metadata = {}, ...texts } = typeof told === 'function' ? told(user_id) : told;
    db.insert('notification', {
      ...texts,
      user_id,
      actor_id: actorId,
      notificationEventEnum: type,
      timestampCreated: now(),
      metadata: JSON.stringify(metadata),
      cause,
    });
  }
}

/** What was taken back is nothing to be told of any more. */
export const takeBackNotifications = (db: Database, ...causes: string[]) =>
  db.run`DELETE FROM notification WHERE cause IN (SELECT value FROM json_each(${causes}))`;
