import type { Database } from '../database.ts';
import type { TeamRow, UserRow } from '../tables.ts';
import { found, notFound } from './errors.ts';

/** Whether the person coaches in an organisation. */
export const isCoach = (db: Database, { id }: Pick<UserRow, 'id'>) =>
  db.get`SELECT 1 FROM organisation_coach WHERE user_id = ${id}` !== undefined;

export const coachesAthlete = (db: Database, coachId: number, athleteId: number) =>
  db.get`SELECT 1 FROM coached_athlete WHERE coach_id = ${coachId} AND athlete_id = ${athleteId}` !==
  undefined;

export const coachesTeam = (db: Database, coachId: number, teamId: number) =>
  db.get`SELECT 1 FROM team_coach WHERE coach_id = ${coachId} AND team_id = ${teamId}` !== undefined;

/** Whether the person has a running membership of a team or program. */
export const isMember = (db: Database, userId: number, teamId: number) =>
  db.get`SELECT 1 FROM running_license WHERE user_id = ${userId} AND team_id = ${teamId}` !== undefined;

/**
 * The person whose data a call names: the caller (also when no id was sent) or an athlete whom the
 * caller coaches. For anybody else the answer is 404.
 */
export function personFor(db: Database, caller: UserRow, userId = caller.id): UserRow {
  if (userId === caller.id) return caller;
  if (!coachesAthlete(db, caller.id, userId)) throw notFound();
  return found(db.get<UserRow>`SELECT * FROM user WHERE id = ${userId}`);
}

/** Account, settings and notification calls serve the caller's own records only. */
export function ownOnly(caller: UserRow, userId: number) {
  if (userId !== caller.id) throw notFound();
}

/** A calendar that the caller may change: a coached team's, or the own one. */
export function calendarToChange(db: Database, caller: UserRow, teamId: number): TeamRow {
  const team = found(db.get<TeamRow>`SELECT * FROM team WHERE id = ${teamId}`);
  if (team.type === 4 ? team.owner_id !== caller.id : !coachesTeam(db, caller.id, teamId)) throw notFound();
  return team;
}

/**
 * Whether a session of a calendar concerns the caller: it is planned for the caller, it stands on the calendar of the
 * caller or an athlete of the caller, or the caller coaches or owns its calendar. To have looked at it as a member is not
 * enough.
 */
export const mayReadProgramWorkout = (db: Database, { id }: UserRow, programWorkoutId: number) =>
  db.get`
    SELECT 1 FROM calendar_session
    WHERE program_workout_id = ${programWorkoutId} AND (
      user_id = ${id} OR user_id IN (SELECT athlete_id FROM coached_athlete WHERE coach_id = ${id})
    )
    UNION ALL
    SELECT 1 FROM planned_session WHERE athlete_id = ${id} AND program_workout_id = ${programWorkoutId}
    UNION ALL
    SELECT 1 FROM program_workout
    LEFT JOIN placement ON placement.id = placement_id
    JOIN team_coach ON team_coach.team_id = coalesce(program_workout.team_id, placement.team_id)
    WHERE program_workout.id = ${programWorkoutId} AND coach_id = ${id}
    UNION ALL
    SELECT 1 FROM program_workout JOIN team ON team.id = team_id
    WHERE program_workout.id = ${programWorkoutId} AND type = 4 AND owner_id = ${id}
    LIMIT 1` !== undefined;
