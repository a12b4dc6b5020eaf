import type { Database } from '../database.ts';
import { now } from './dates.ts';

/** Nobody is sent the same kind of mail more often. */
export const SECONDS_BETWEEN_MAILS = 60;

/**
 * Mails go to the outbox on the server's page, never out of the house. They go with the account of the person
 * whom they are about.
 */
export const sendMail = (db: Database, aboutUser: number, to: string, subject: string, body: string) =>
  db.insert('mail', { user_id: aboutUser, to, subject, body, sent_at: now() });

/** One `@`, a domain with a dot, nothing that could begin another header or address. */
export const isEmail = (text: string) =>
  text.length <= 254 && /^[^\s@,;<>"]+@[^\s@,;<>".]+(\.[^\s@,;<>".]+)+$/.test(text);
