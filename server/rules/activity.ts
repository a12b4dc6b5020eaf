import type { ActivityReply } from '@/teams/api';
import type { Database } from '../database.ts';
import { addDays } from './dates.ts';

const PAGE = 10;
/** The search for older sessions ends here: nobody has logged anything before. */
const FIRST_DAY = '2000-01-01';
/** How far ahead of today the search begins: a session may be logged before its day, but hardly one that is years away. */
const DAYS_AHEAD = 400;

export type Cursor = {
  /** Only sessions of this day. */
  date?: string;
  /** Only sessions that come after this one in the list. */
  after?: { day: string; started: number; id: number };
};

type Row = {
  id: number;
  user_id: number;
  program_workout_id: number;
  heading_id: number;
  day: string;
  started: number;
};

/** Logged sessions of these people in a span of days, the newest first. */
const loggedBetween = (db: Database, athletes: number[], from: string, to: string) =>
  db.all<Row>`
    WITH candidate AS (
      SELECT saved_workout.id FROM program_workout JOIN saved_workout ON program_workout_id = program_workout.id
      WHERE date BETWEEN ${from} AND ${to} AND date_rescheduled IS NULL
        AND user_id IN (SELECT value FROM json_each(${athletes}))
      UNION ALL
      SELECT id FROM saved_workout
      WHERE date_rescheduled BETWEEN ${from} AND ${to} AND user_id IN (SELECT value FROM json_each(${athletes}))
    )
    SELECT session.id, user_id, program_workout_id, heading_id, day, coalesce(timestamp_started, 0) AS started
    FROM candidate JOIN session USING (id) JOIN session_heading USING (program_workout_id)
    WHERE is_logged
    ORDER BY day DESC, started DESC, id DESC`;

/**
 * A page of what these people have logged. It looks back a few days at first and further only where there is nothing:
 * years of hundreds of people are never read for ten cards.
 */
export function activityOf(
  db: Database,
  athletes: number[],
  page: number,
  { date, after }: Cursor,
): ActivityReply {
  const isBehind = ({ day, started, id }: Row) =>
    !after ||
    day < after.day ||
    (day === after.day && (started < after.started || (started === after.started && id < after.id)));
  const needed = after ? PAGE : page * PAGE;

  const rows: Row[] = [];
  const newest = date ?? after?.day ?? new Date().toISOString().slice(0, 10);
  let to = date || after ? newest : addDays(newest, DAYS_AHEAD);
  let days = 3;
  let from = date ?? addDays(newest, -days);
  while (athletes.length > 0 && rows.length < needed && to >= FIRST_DAY) {
    rows.push(...loggedBetween(db, athletes, from, to).filter(isBehind));
    if (date) break;
    days *= 4;
    to = addDays(from, -1);
    from = addDays(to, -days);
  }
  return {
    pageSize: PAGE,
    activity: rows.slice(needed - PAGE, needed).map((row) => ({
      programWorkoutId: row.program_workout_id,
      athleteId: row.user_id,
      sessionId: row.id,
      teamId: row.heading_id,
      date: row.day,
      key: [row.day, row.started, row.id].join(),
    })),
  };
}
