import type { Context } from '../frame.ts';
import { SYSTEM_USER } from './accounts.ts';
import { dayIn, isDay, isEveningIn, now } from './dates.ts';
import { isEnough, statusOf } from './lowProgramming.ts';
import { notify } from './notify.ts';
import { reminderOf } from './tellOfTraining.ts';

const SESSION_REMINDER = 20;
const LOW_PROGRAMMING = 22;

const HOUR = 3600;
/** Whoever began later may still be training. */
const LONGEST_SESSION = 2 * HOUR;

type OpenSession = {
  id: number;
  user_id: number;
  team_id: number;
  start: number;
  title: string;
  time_zone: string;
};

/** Whoever has begun a session today and not finished it is reminded in the evening, once. */
export function remindOfOpenSessions({ db }: Pick<Context, 'db'>) {
  const sessions = db.all<OpenSession>`
    SELECT session.id, user_id, team_id, timestamp_started AS start, title, time_zone
    FROM calendar_session AS session JOIN workout ON workout.id = workout_id JOIN user ON user.id = user_id
    WHERE NOT completed AND timestamp_completed IS NULL
      AND timestamp_started BETWEEN ${now() - 24 * HOUR} AND ${now() - LONGEST_SESSION}`;
  for (const { id, user_id, team_id, start, title, time_zone } of sessions) {
    if (!isEveningIn(time_zone) || dayIn(time_zone, start) !== dayIn(time_zone)) continue;
    notify(db, SYSTEM_USER, reminderOf(id), [user_id], {
      type: SESSION_REMINDER,
      title: 'Finish your session',
      // On the own calendar it may have no name but its day.
      body: title && !isDay(title) ? title : 'Today’s session is still open.',
      referenceId: id,
      metadata: { teamId: team_id },
    });
  }
}

type ProgrammedCalendar = {
  team_id: number;
  athlete_id: number | null;
  name: string;
  last_day: string | null;
  is_planned_ahead: 0 | 1;
  owner_id: number;
  time_zone: string;
};

/** Coaches hear once, in the evening, when a calendar runs low that had enough planned. */
export function tellOfLowProgramming({ db }: Pick<Context, 'db'>) {
  const calendars = db.all<ProgrammedCalendar>`
    SELECT programmed_calendar.*, is_planned_ahead, owner_id, time_zone
    FROM programmed_calendar JOIN team ON team.id = team_id JOIN user AS owner ON owner.id = owner_id`;
  for (const { team_id, athlete_id, name, last_day, is_planned_ahead, owner_id, time_zone } of calendars) {
    const today = dayIn(time_zone);
    const isPlannedAhead = isEnough(last_day, today);
    if (isPlannedAhead === Boolean(is_planned_ahead) || (!isPlannedAhead && !isEveningIn(time_zone)))
      continue;
    if (!isPlannedAhead) {
      const coaches = db.all<{
        id: number;
      }>`SELECT coach_id AS id FROM team_coach WHERE team_id = ${team_id}`;
      const listeners = athlete_id === null ? coaches.map(({ id }) => id) : [owner_id];
      // A notification is deleted with the account of its sender: one about an athlete goes with the athlete's.
      notify(db, athlete_id ?? SYSTEM_USER, `low programming of ${team_id} on ${today}`, listeners, {
        type: LOW_PROGRAMMING,
        title: `${name} needs programming`,
        body: statusOf(last_day !== null && last_day >= today ? last_day : null),
      });
    }
    db.update('team', team_id, { is_planned_ahead: isPlannedAhead });
  }
}
