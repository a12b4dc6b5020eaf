import type { Database } from '../database.ts';
import { now } from './dates.ts';

/** Mails go to the outbox on the server's page, never out of the house. */
export const sendMail = (db: Database, to: string, subject: string, body: string) =>
  db.insert('mail', { to, subject, body, sent_at: now() });

/** One `@`, a domain with a dot, nothing that could begin another header or address. */
export const isEmail = (text: string) =>
  text.length <= 254 && /^[^\s@,;<>"]+@[^\s@,;<>".]+(\.[^\s@,;<>".]+)+$/.test(text);
