import type { Database } from '../database.ts';
import { now } from './dates.ts';

const HOUR = 3600;

type Consent = { asked_at: number; from_terms: 0 | 1; granted_at: number | null };

/**
 * Whether a user's account waits for a parent's consent: at once when it is new, a day after the
 * request when an existing account named its parent in the terms prompt.
 */
export function isWaitingForConsent(db: Database, userId: number) {
  const consent = db.get<Consent>`SELECT * FROM parental_consent WHERE user_id = ${userId}`;
  if (!consent || consent.granted_at !== null) return false;
  return !consent.from_terms || now() >= consent.asked_at + 24 * HOUR;
}
