import type { Database } from '../database.ts';
import { dayIn } from './dates.ts';
import { found } from './errors.ts';

const ENDED = 4;

type Pair = { coach_id: number; athlete_id: number };

/** The calendar that a coach and an athlete share, with their conversation. There is never more than one. */
export const findOneToOne = (db: Database, { coach_id, athlete_id }: Pair) =>
  db.get<{ id: number }>`
    SELECT team_id AS id FROM conversation WHERE coach_id = ${coach_id} AND athlete_id = ${athlete_id}`?.id;

/** The same, made when it is first needed. That makes nobody its member. */
export function oneToOneCalendar(db: Database, pair: Pair) {
  const known = findOneToOne(db, pair);
  if (known !== undefined) return known;
  const { organisation_id } = found(
    db.get<{ organisation_id: number }>`
      SELECT organisation_id FROM coached_athlete
      WHERE coach_id = ${pair.coach_id} AND athlete_id = ${pair.athlete_id} ORDER BY organisation_id`,
  );
  const team_id = db.insert('team', { type: 5, organisation_id, owner_id: pair.coach_id, survey: 1 });
  db.insert('license', { user_id: pair.athlete_id, team_id, status: ENDED, joined_on: dayIn('UTC') });
  return team_id;
}
