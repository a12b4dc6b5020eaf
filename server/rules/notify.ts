import { wants } from '../content/notificationSettings.ts';
import type { Database } from '../database.ts';
import { now } from './dates.ts';
import { sendMail } from './mail.ts';

type Told = {
  /** `notificationEventEnum`: decides where a tap leads. */
  type: number;
  title: string;
  body: string;
  /** For mails and pushes, where `body` is written for the app alone. */
  words?: string;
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
    const { type, metadata = {}, words, ...texts } = typeof told === 'function' ? told(user_id) : told;
    db.insert('notification', {
      ...texts,
      user_id,
      actor_id: actorId,
      notificationEventEnum: type,
      timestampCreated: now(),
      metadata: JSON.stringify(metadata),
      cause,
    });
    send(db, user_id, type, { ...texts, words });
  }
}

/** Tells a person by mail and as a push, as they have chosen. Both only get as far as this server's own page. */
function send(
  db: Database,
  userId: number,
  type: number,
  { title, body, words }: Pick<Told, 'title' | 'body' | 'words'>,
) {
  const person = db.get<{
    email: string;
  }>`SELECT email FROM user WHERE id = ${userId} AND disabled_at IS NULL`;
  if (!person) return;
  // Behind these markers a text holds the address of a GIF, or ids, which only the app reads.
  const [typed] = body.split(/(?:GIF|META): /);
  const text = words || typed || (body ? 'Sent a message' : title);
  if (wants(db, userId, 'email', type)) sendMail(db, userId, person.email, title, text);
  if (wants(db, userId, 'push', type)) {
    db.insert('push', { user_id: userId, title, body: text, sent_at: now() });
  }
}

/** Deletes the notifications of something that was deleted or taken back since. */
export const takeBackNotifications = (db: Database, ...causes: string[]) =>
  db.run`DELETE FROM notification WHERE cause IN (SELECT value FROM json_each(${causes}))`;
