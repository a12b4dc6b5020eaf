import { daysBetween } from '../rules/dates.ts';
import { addAthletesTraining } from './athletes.ts';
import { createLog } from './logging.ts';
import { writeOwnSessions } from './ownSessions.ts';
import { addSession, addWorkout, type PlannedSession } from './planning.ts';
import { addProgramSessions } from './programs.ts';
import { addTrainingOfSam } from './sam.ts';
import { writeTeamSessions } from './teamSessions.ts';
import type { World } from './world.ts';
import { createWriter } from './writing.ts';

/** Days of Varsity's sessions in a week that begins today. */
const VARSITY_DAYS = [0, 2, 4];
const FIRST_SESSION = -1276;
const LAST_SESSION = 18;

/** Everybody's sessions: what was planned, and what came of it. */
export function addTraining(world: World) {
  const { db, people, calendars, day } = world;
  const writer = createWriter(world.library);
  const sessions = { ...writeTeamSessions(writer), own: writeOwnSessions(writer) };
  const plan = (team: number, offset: number, session: PlannedSession, published = true) =>
    addSession(db, team, day(offset), session, published);
  addProgramSessions(world, writer);

  const placed = (team: number) =>
    db.all<{ id: number; date: string }>`
      SELECT program_workout.id, date FROM placement JOIN program_workout ON placement_id = placement.id
      WHERE placement.team_id = ${team} AND date < ${world.today} ORDER BY date`.map(({ id, date }) => ({
      id,
      offset: daysBetween(world.today, date),
    }));

  const varsity: { id: number; offset: number }[] = [];
  for (let offset = FIRST_SESSION; offset <= LAST_SESSION; offset++) {
    const place = VARSITY_DAYS.indexOf(((offset % 7) + 7) % 7);
    if (place < 0) continue;
    const week = Math.floor((offset - FIRST_SESSION) / 7);
    const session = offset === 0 ? sessions.showcase : sessions.ofWeek(week, place);
    varsity.push({ id: plan(calendars.varsity, offset, session, offset !== 4), offset });
  }
  plan(calendars.varsity, 2, sessions.combine, false);
  addWorkout(db, sessions.combine, people.coach);
  // Evening has too little planned ahead, so its coach finds it among what needs programming.
  plan(calendars.evening, 4, sessions.ofWeek(0, 1));
  plan(calendars.ofInvited, 2, sessions.ofWeek(0, 0));

  const training = { sessions, plan, placed, varsity, log: createLog(world) };
  addTrainingOfSam(world, training);
  addAthletesTraining(world, training);
}

export type Training = {
  sessions: ReturnType<typeof writeTeamSessions> & { own: ReturnType<typeof writeOwnSessions> };
  /** Puts a session on a calendar, so many days from today. */
  plan: (team: number, offset: number, session: PlannedSession, published?: boolean) => number;
  /** What programs brought to a calendar up to yesterday. */
  placed: (team: number) => { id: number; offset: number }[];
  varsity: { id: number; offset: number }[];
  log: ReturnType<typeof createLog>;
};
