/*
 * Lists the free programs by title, each with its first week as a preview. Programs, their
 * calendars and the sessions of all of them are read in one go each, then put together in memory;
 * no user is checked here.
 */
import type { FreeProgramRecord } from '@/library/api';
import type { Routes } from '../frame.ts';
import { describeCalendars } from '../rules/calendars.ts';
import { addDays } from '../rules/dates.ts';
import { PROGRAM_START } from '../rules/programs.ts';
import { describeProgramWorkouts } from '../rules/workouts.ts';
import type { ProgramWorkoutRow, TeamRow } from '../tables.ts';

/** What everybody may put on a calendar. */
export const libraryRoutes: Routes = (app, { db }) => {
  app.get('/v5/programs/free', (request): FreeProgramRecord[] => {
    const programs = db.all<TeamRow>`SELECT * FROM team WHERE type = 2 AND is_free ORDER BY title`;
    const calendars = describeCalendars(
      db,
      request,
      programs.map(({ id }) => id),
    );
    // The bound is exclusive, so days 0 to 6 after PROGRAM_START are in. Its conditions on team
    // must match those of the programs above.
    const firstWeek = db.all<ProgramWorkoutRow & { calendar_id: number }>`
      SELECT program_workout.*, team_id AS calendar_id
      FROM program_workout JOIN team ON team.id = team_id
      WHERE type = 2 AND is_free AND date < ${addDays(PROGRAM_START, 7)} ORDER BY date, program_workout.id`;
    // Must stay in step with firstWeek, one entry per row, because the filter below finds each
    // session's program by index.
    const sessions = describeProgramWorkouts(db, request, firstWeek);
    return programs.map(({ id, title, lengthWeeks, teamDifficulty, description }) => ({
      teamId: id,
      title,
      lengthWeeks: lengthWeeks ?? 0,
      logo: calendars.get(id)?.logo ?? null,
      teamDifficulty,
      description,
      programWorkouts: sessions.filter((_, index) => firstWeek[index].calendar_id === id),
    }));
  });
};
