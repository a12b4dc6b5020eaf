import type { Database } from '../database.ts';
import { now } from './dates.ts';

/** Nobody is sent the same kind of mail more often. */
export const SECONDS_BETWEEN_MAILS = 60;

const LONGEST_NAME = 50;

/**
 * A name as strangers read it in a mail. Whoever chose it must not write the rest of the mail: it is one line, short,
 * and holds nothing that a mail program makes a link of. Where nothing is left of it, the mail says `nameless`.
 */
export function nameInMail(typed: string, nameless: string) {
  const words = typed
    .normalize('NFKC')
    .replace(/\p{Cf}/gu, '')
    .split(/[\s\p{Cc}]+/u);
  const name = words.filter((word) => !/[@:/\\]|\.[\p{L}\p{N}]{2}/u.test(word)).join(' ');
  return [...name.trim()].slice(0, LONGEST_NAME).join('') || nameless;
}

/**
 * Mails go to the outbox on the server's page, never out of the house. They are deleted with the account of the person
 * whom they are about.
 */
export const sendMail = (db: Database, aboutUser: number, to: string, subject: string, body: string) =>
  db.insert('mail', {
    user_id: aboutUser,
    to,
    // A second line of it would be read as another header.
    subject: subject.replace(/\s+/g, ' '),
    body,
    sent_at: now(),
  });

/** An address as it is kept, compared and written to, whatever the letters that somebody typed. */
export const emailOf = (typed: string) => typed.trim().normalize('NFC').toLowerCase();

/** One `@`, a domain with a dot, nothing that could begin another header or address. */
export const isEmail = (text: string) =>
  text.length <= 254 && /^[^\s@,;<>"]+@[^\s@,;<>".]+(\.[^\s@,;<>".]+)+$/.test(text);
