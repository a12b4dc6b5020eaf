import type { Database } from '../database.ts';
import type { TeamRow, UserRow } from '../tables.ts';
import { coachesAthlete, coachesTeam, isMember } from './access.ts';
import { found, notFound } from './errors.ts';
import { oneToOneCalendar } from './oneToOne.ts';

/** The channel of a team or program, a conversation of two, or the comments of a session, with the calendar it belongs to. */
export type Stream = {
  id: number;
  program_workout_id: number | null;
  calendar_id: number;
  calendar_type: TeamRow['type'];
  calendar_owner: number;
};

const streamOf = (db: Database, streamId: number) =>
  found(
    db.get<Stream>`
      SELECT stream.id, program_workout_id, calendar.id AS calendar_id, calendar.type AS calendar_type,
        calendar.owner_id AS calendar_owner
      FROM stream
      LEFT JOIN program_workout ON program_workout.id = program_workout_id
      LEFT JOIN placement ON placement.id = placement_id
      JOIN team AS calendar
        ON calendar.id = coalesce(stream.team_id, program_workout.team_id, placement.team_id, deleted_from)
      WHERE stream.id = ${streamId} AND (
        deleted_from IS NULL
        -- It has come back to somebody who logs in it.
        OR EXISTS (SELECT 1 FROM session WHERE session.program_workout_id = program_workout.id)
      )`,
  );

/** The two of a conversation, for as long as one coaches the other and both have their accounts. */
const pairOf = (db: Database, teamId: number) =>
  db.get<{ coach_id: number; athlete_id: number }>`
    SELECT coach_id, athlete_id FROM conversation
    WHERE team_id = ${teamId}
      AND EXISTS (
        SELECT 1 FROM coached_athlete AS tie
        WHERE (tie.coach_id = conversation.coach_id AND tie.athlete_id = conversation.athlete_id)
          OR (tie.coach_id = conversation.athlete_id AND tie.athlete_id = conversation.coach_id)
      )
      AND NOT EXISTS (SELECT 1 FROM user WHERE id IN (coach_id, athlete_id) AND disabled_at IS NOT NULL)`;

type Person = { id: number };

/**
 * The athletes of a team on whose own calendars this session of the team stands. One that was deleted or unpublished stands
 * only on those of athletes who have logged in it.
 */
export const athletesWith = (db: Database, teamId: number, programWorkoutId: number) =>
  db.all<Person>`
    SELECT user_id AS id FROM running_license WHERE team_id = ${teamId} AND user_id IN (
      SELECT athlete_id FROM planned_session WHERE program_workout_id = ${programWorkoutId}
      UNION ALL SELECT user_id FROM calendar_session WHERE program_workout_id = ${programWorkoutId}
    )`;

/** Who is told of what others write in the stream: not those who have left the calendar, or don't have the session. */
export function listenersOf(
  db: Database,
  { program_workout_id, calendar_id, calendar_type, calendar_owner }: Stream,
) {
  if (calendar_type === 5 && program_workout_id === null) {
    return Object.values(pairOf(db, calendar_id) ?? {});
  }
  const athletes =
    calendar_type === 4
      ? [{ id: calendar_owner }]
      : program_workout_id === null
        ? db.all<Person>`SELECT user_id AS id FROM running_license WHERE team_id = ${calendar_id}`
        : athletesWith(db, calendar_id, program_workout_id);
  const coaches =
    calendar_type === 4
      ? db.all<Person>`SELECT coach_id AS id FROM coached_athlete WHERE athlete_id = ${calendar_owner}`
      : db.all<Person>`SELECT coach_id AS id FROM team_coach WHERE team_id = ${calendar_id}`;
  return [...athletes, ...coaches].map(({ id }) => id);
}

/** Whether the calendar's sessions may be talked about with this person. */
export function mayCommentIn(
  db: Database,
  userId: number,
  { id, type, owner_id }: Pick<TeamRow, 'id' | 'type' | 'owner_id'>,
) {
  if (type !== 4) return isMember(db, userId, id) || coachesTeam(db, userId, id);
  return owner_id === userId || coachesAthlete(db, userId, owner_id);
}

/** A stream that the caller may read and write in. */
export function streamFor(db: Database, { id }: UserRow, streamId: number): Stream {
  const stream = streamOf(db, streamId);
  const { program_workout_id, calendar_id, calendar_type, calendar_owner } = stream;
  const isOpen =
    calendar_type === 5 && program_workout_id === null
      ? Object.values(pairOf(db, calendar_id) ?? {}).includes(id)
      : mayCommentIn(db, id, { id: calendar_id, type: calendar_type, owner_id: calendar_owner });
  if (!isOpen) throw notFound();
  return stream;
}

/** Whoever runs a channel may delete what others wrote there; of a conversation of two nobody does. */
export const ownsStream = (
  db: Database,
  { id }: UserRow,
  { calendar_id, calendar_type, calendar_owner, program_workout_id }: Stream,
) =>
  (calendar_type !== 5 || program_workout_id !== null) &&
  (calendar_owner === id || coachesTeam(db, id, calendar_id));

const openStream = (db: Database, owner: { team_id: number } | { program_workout_id: number }) =>
  ('team_id' in owner
    ? db.get<{ id: number }>`SELECT id FROM stream WHERE team_id = ${owner.team_id}`
    : db.get<{ id: number }>`SELECT id FROM stream WHERE program_workout_id = ${owner.program_workout_id}`
  )?.id ?? db.insert('stream', owner);

/** The comments of a session, from the first time somebody asks for them. */
export const streamOfSession = (db: Database, programWorkoutId: number) =>
  openStream(db, { program_workout_id: programWorkoutId });

export const streamOfTeam = (db: Database, teamId: number) => openStream(db, { team_id: teamId });

/** The conversation of the caller and somebody whom they coach or are coached by. To find it makes nobody a member. */
export function streamWith(db: Database, caller: UserRow, otherId: number) {
  const known = db.get<{ team_id: number }>`
    SELECT team_id FROM conversation
    WHERE (coach_id = ${caller.id} AND athlete_id = ${otherId})
      OR (coach_id = ${otherId} AND athlete_id = ${caller.id})
    ORDER BY team_id`;
  const link = found(
    db.get<{ coach_id: number; athlete_id: number }>`
      SELECT coach_id, athlete_id FROM coached_athlete
      WHERE coach_id <> athlete_id AND (
        (coach_id = ${caller.id} AND athlete_id = ${otherId})
        OR (coach_id = ${otherId} AND athlete_id = ${caller.id})
      )
      ORDER BY coach_id = ${caller.id} DESC`,
  );
  return streamOfTeam(db, known?.team_id ?? oneToOneCalendar(db, link));
}
