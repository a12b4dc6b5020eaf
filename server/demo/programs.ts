import { addDays, daysBetween, weekStart } from '../rules/dates.ts';
import { copyProgram, PROGRAM_START } from '../rules/programs.ts';
import { addSession } from './planning.ts';
import type { Sessions } from './sessions.ts';
import type { World } from './world.ts';

// Counted from today, so that one of Base stands there and some days of the next week stay free.
const DAYS = [0, 2, 4];
const OFF_SEASON_DAY = 5;

/** The sessions of the programs, and their copies on the calendars where they were placed. */
export function addProgramSessions({ db, calendars, today }: World, sessions: Sessions) {
  const fill = (program: number, weeks: number, days: number[], session = sessions.ofWeek) => {
    for (let week = 0; week < weeks; week++) {
      for (const [place, weekday] of days.entries()) {
        addSession(db, program, addDays(PROGRAM_START, 7 * week + weekday), session(week, place));
      }
    }
  };
  fill(calendars.base, 6, DAYS);
  fill(calendars.peak, 4, DAYS);
  // Teams begin it on a Monday.
  fill(calendars.offSeason, 8, [(daysBetween(weekStart(today, true), today) + OFF_SEASON_DAY) % 7]);
  fill(calendars.mobility, 4, DAYS, () => sessions.mobility);
  fill(calendars.running, 8, DAYS, (week) => sessions.run(1 + week / 4));

  for (const { id, programId, startDate } of calendars.placements) {
    copyProgram(db, programId, startDate, { placement_id: id });
  }
}
