import type { Database } from '../database.ts';
import type { PlacementRow, ProgramWorkoutRow } from '../tables.ts';
import { copyWorkout } from './copyWorkout.ts';
import { addDays, daysBetween } from './dates.ts';
import { followPlan } from './days.ts';

/** The first day of every program in its own calendar. */
export const PROGRAM_START = '2001-01-01';

type Target = { placement_id: number } | { team_id: number };

/** Copies all sessions of a program to a placement or a calendar, the program's first day on `startDate`. */
export function copyProgram(db: Database, programId: number, startDate: string, target: Target) {
  const sessions = db.all<ProgramWorkoutRow>`
    SELECT * FROM program_workout WHERE team_id = ${programId} ORDER BY date, id`;
  for (const session of sessions) {
    db.insert('program_workout', {
      ...target,
      workout_id: copyWorkout(db, session.workout_id, { sharesBoards: 'placement_id' in target }),
      date: addDays(startDate, daysBetween(PROGRAM_START, session.date)),
      published: true,
    });
  }
}

/** Puts a program on a calendar. A repeated call finds it there. */
export function placeProgram(
  db: Database,
  programId: number,
  teamId: number,
  startDate: string,
): PlacementRow {
  const known = db.get<PlacementRow>`
    SELECT * FROM placement
    WHERE program_id = ${programId} AND team_id = ${teamId} AND start_date = ${startDate} AND NOT is_removed`;
  if (known) return known;
  const placement = { program_id: programId, team_id: teamId, start_date: startDate, is_removed: 0 } as const;
  const id = db.insert('placement', placement);
  copyProgram(db, programId, startDate, { placement_id: id });
  return { id, ...placement };
}

/** Moves all sessions that hold nothing logged; the others stay on the day on which they were done. */
export function movePlacement(
  db: Database,
  { id, start_date }: PlacementRow,
  startDate: string,
  device: string,
) {
  const days = daysBetween(start_date, startDate);
  if (days === 0) return;
  db.update('placement', id, { start_date: startDate });
  db.run`
    UPDATE program_workout SET date = date(date, ${days} || ' days')
    WHERE placement_id = ${id} AND NOT EXISTS (
      SELECT 1 FROM session WHERE program_workout_id = program_workout.id AND is_logged
    )`;
  const moved = db.all<{ id: number }>`SELECT id FROM session WHERE placement_id = ${id} AND NOT is_logged`;
  for (const session of moved) followPlan(db, session.id, device, true);
}

/**
 * Takes a program off a calendar, except for the sessions in which something was logged. The others are only out of
 * sight: what was logged without a signal may still arrive, and brings its session back.
 */
export const removePlacement = (db: Database, id: number) => db.update('placement', id, { is_removed: true });
