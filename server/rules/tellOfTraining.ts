import type { Database } from '../database.ts';
import type { TeamRow, UserRow } from '../tables.ts';
import { coachesAthlete } from './access.ts';
import { found } from './errors.ts';
import { nameOf } from './names.ts';
import { notify, takeBackNotifications } from './notify.ts';
import { athletesWith, mayCommentIn } from './streams.ts';

const EXERCISE_NOTES = 10;
const SESSION_NOTES = 13;
const SHARED_SESSION_NOTES = 14;
const CIRCUIT_NOTES = 26;
const ONE_TO_ONE_DONE = 19;
const PUBLISHED = { team: 1, oneToOne: 2 };

type Session = {
  id: number;
  user_id: number;
  workout_id: number;
  program_workout_id: number;
  day: string;
  title: string;
  team_id: number;
  type: TeamRow['type'];
  owner_id: number;
  isDone: 0 | 1;
};

type Notes = { type: number; cause: string; about: string; notes: string };

/** All that the athlete has noted in a session, or has emptied since. */
const notesIn = (db: Database, { id, title }: Session): Notes[] =>
  db.all<Notes>`
    SELECT iif(notes_on_feed, ${SHARED_SESSION_NOTES}, ${SESSION_NOTES}) AS type, 'notes of session ' || id AS cause,
      ${title} AS about, trim(coalesce(notes, '')) AS notes
    FROM saved_workout WHERE id = ${id}
    UNION ALL
    SELECT ${CIRCUIT_NOTES}, 'notes of block ' || block.id, coalesce(circuit.title, workout_set.title, ${title}),
      trim(block.notes)
    FROM saved_workout_set AS block
    LEFT JOIN workout_set ON workout_set.id = workout_set_id
    LEFT JOIN circuit ON circuit.id = circuit_id
    WHERE saved_workout_id = ${id} AND block.notes IS NOT NULL
    UNION ALL
    SELECT ${EXERCISE_NOTES}, 'notes of exercise ' || log.id, exercise.title, trim(log.notes)
    FROM saved_workout_set AS block
    JOIN saved_workout_set_exercise AS log ON saved_workout_set_id = block.id
    LEFT JOIN workout_set_exercise AS planned ON planned.id = workout_set_exercise_id
    JOIN exercise ON exercise.id = coalesce(log.exercise_id, planned.exercise_id)
    WHERE saved_workout_id = ${id} AND log.notes IS NOT NULL`;

/**
 * To be called after each save of a session: its coaches are told of what the athlete has noted, each note once, and
 * one-to-one of a finished session. Emptied notes and a session that is open again take their notification along. Whoever
 * would not be told any more keeps the text as it was then, but for shared notes, which go when they are shared no longer.
 */
export function tellOfTraining(db: Database, caller: UserRow, sessionId: number) {
  const session = db.get<Session>`
    SELECT session.id, user_id, session.workout_id, program_workout_id, day, workout.title, team_id, type, team.owner_id,
      session.completed AS isDone
    FROM session
    JOIN workout ON workout.id = session.workout_id
    JOIN team ON team.id = team_id
    WHERE session.id = ${sessionId}`;
  // The session was deleted before, and now its shared notes, too, which still stood among the comments.
  if (!session) {
    takeBackNotifications(db, `notes of session ${sessionId}`);
    return;
  }
  if (session.isDone) takeBackNotifications(db, reminderOf(session.id));
  // An own calendar concerns nobody else.
  if (session.type === 4) return;
  // A coach knows what the coach writes.
  const isNews = caller.id === session.user_id;
  const metadata = {
    teamId: session.team_id,
    athleteId: session.user_id,
    workoutId: session.workout_id,
    programWorkoutId: session.program_workout_id,
    savedWorkoutId: session.id,
    sessionDate: session.day,
  };
  const coachesOfCalendar =
    session.type === 5
      ? [session.owner_id]
      : db.all<{ id: number }>`SELECT coach_id AS id FROM team_coach WHERE team_id = ${session.team_id}`.map(
          ({ id }) => id,
        );
  // Whoever has left the team trains on for themselves.
  const coaches = coachesOfCalendar.filter((coach) => coachesAthlete(db, coach, session.user_id));
  const teammates = () => athletesWith(db, session.team_id, session.program_workout_id).map(({ id }) => id);
  const isInTeam = mayCommentIn(db, session.user_id, { ...session, id: session.team_id });

  for (const { type, cause, about, notes } of notesIn(db, session)) {
    if (!notes) {
      takeBackNotifications(db, cause);
      continue;
    }
    const comment =
      type === SHARED_SESSION_NOTES && isInTeam
        ? db.get<{ id: number }>`SELECT id FROM comment WHERE saved_workout_id = ${session.id}`
        : undefined;
    const listeners = [...coaches, ...(comment ? teammates() : [])];
    if (type === SESSION_NOTES) {
      db.run`
        DELETE FROM notification WHERE cause = ${cause} AND notificationEventEnum = ${SHARED_SESSION_NOTES}
          AND user_id NOT IN (SELECT value FROM json_each(${listeners}))`;
    }
    if (!isNews) continue;
    notify(db, caller.id, cause, listeners, (to) => ({
      type,
      title: `${nameOf(caller)} commented on ${about || 'a session'}`,
      body: notes,
      metadata: {
        ...metadata,
        ...(comment && { commentId: comment.id }),
        // Teammates can't open the athlete's session: the same comments stand below their own.
        ...(!coaches.includes(to) && { athleteId: to, savedWorkoutId: undefined }),
      },
    }));
    db.run`
      UPDATE notification SET body = ${notes}, notificationEventEnum = ${type}
      WHERE cause = ${cause} AND user_id IN (SELECT value FROM json_each(${listeners}))`;
  }

  if (session.type !== 5 || !isNews) return;
  const cause = `end of session ${session.id}`;
  if (!session.isDone) takeBackNotifications(db, cause);
  else {
    notify(db, caller.id, cause, coaches, {
      type: ONE_TO_ONE_DONE,
      title: `${nameOf(caller)} completed a session`,
      body: session.title,
      metadata,
    });
  }
}

/** A calendar's athletes are told of a session as it is published. */
export function tellOfPublished(db: Database, caller: UserRow, programWorkoutId: number) {
  const session = found(
    db.get<{ workout_id: number; date: string; title: string; team_id: number; type: number; team: string }>`
      SELECT workout_id, date, workout.title, team_id, type, team.title AS team
      FROM program_workout
      JOIN workout ON workout.id = workout_id
      JOIN team ON team.id = team_id
      WHERE program_workout.id = ${programWorkoutId}`,
  );
  const { workout_id: workoutId, date: sessionDate, team_id: teamId, type } = session;
  if (type === 4) return;
  const athletes = db.all<{ id: number }>`
    SELECT user_id AS id FROM running_license WHERE team_id = ${teamId}`;
  notify(
    db,
    caller.id,
    publicationOf(programWorkoutId),
    athletes.map(({ id }) => id),
    {
      type: type === 5 ? PUBLISHED.oneToOne : PUBLISHED.team,
      title: type === 5 ? `${nameOf(caller)} published a session` : `New session in ${session.team}`,
      body: session.title,
      metadata: { teamId, workoutId, programWorkoutId, sessionDate },
    },
  );
}

/** The causes under which notifications are stored, for whoever takes them back. */
export const reminderOf = (sessionId: number) => `reminder of session ${sessionId}`;
export const publicationOf = (programWorkoutId: number) => `publication of ${programWorkoutId}`;
