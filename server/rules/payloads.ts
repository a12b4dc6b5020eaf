/*
 * Turns stored sessions of one athlete into the payloads that the app reads. describeSessions
 * fetches the sessions, their blocks and their exercises for the whole list at once, groups blocks
 * by session and exercises by block, and then puts each payload together from these maps. Blocks
 * with a prescription go through savedBlock, the others through addedBlock. Two people matter
 * throughout: the athlete, whose histories, name and time zone are used, and the caller, whose
 * units and right to comment shape the result.
 */
import type { FastifyRequest } from 'fastify';
import type {
  AddedBlockPayload,
  ProgramWorkoutPayload,
  SavedBlockPayload,
  SavedExercisePayload,
} from '@/training/api';
import type { Database } from '../database.ts';
import type { Flag, SessionRow, TeamRow, UserRow } from '../tables.ts';
import { alignSessions } from './athleteSessions.ts';
import { describeCalendars } from './calendars.ts';
import { describeComments } from './comments.ts';
import { addDays, dayIn } from './dates.ts';
import { prescribedExercise, savedExercise } from './exercisePayloads.ts';
import { historiesOf } from './histories.ts';
import { SCORE } from './kinds.ts';
import { nameOf } from './names.ts';
import { thumbnailAddress } from './pictures.ts';
import { sessionExercises } from './sessionExercises.ts';
import { minutesBetween } from './sessionFigures.ts';
import { mayCommentIn } from './streams.ts';
import { weightOut } from './weights.ts';
import { ownTitle } from './workouts.ts';

/**
 * A session's row with what the query joins to it. Fields that may be null come from a LEFT JOIN
 * or a subquery that can find nothing. Each join has to match at most one row for a session, or
 * that session would be returned twice.
 */
type DescribedSession = SessionRow & {
  /** The day on which the session stands. */
  day: string;
  title: string;
  instruction: string;
  /**
   * The type of the calendar in team_id, even when the session comes from a program placed there.
   */
  team_type: TeamRow['type'];
  heading_id: number;
  /**
   * The calendar's own organisation, or the program's where the calendar has none.
   */
  organisation_id: number | null;
  joined_on: string | null;
  coach_image: string | null;
  stream_id: number | null;
  /**
   * The comment that opens the newest thread, not always the newest comment: if the newest is 12
   * and answers 9, this is 9.
   */
  last_comment: number | null;
  /**
   * The newest comment by the athlete, who need not be the caller.
   */
  last_own_comment: number | null;
};

/**
 * A saved block with its prescription. Where workout_set_id is null, the LEFT JOIN finds no
 * prescription, and the fields from title to circuit_title are null at run time whatever their
 * types say. Such rows belong in addedBlock, which reads none of them.
 */
type BlockRow = {
  id: number;
  saved_workout_id: number;
  completed: Flag;
  notes: string | null;
  test_data_1: number | null;
  rx: Flag;
  workout_set_id: number | null;
  title: string;
  instruction: string;
  type: number;
  leaderboardType: number;
  leaderboardInstruction: string;
  circuit_id: number | null;
  circuit_title: string | null;
};

/**
 * Expects a block that has a prescription. Without a circuit, two exercises make a superset, one
 * makes neither a superset nor plain text, and none makes plain text. A block of a circuit is
 * plain text however many exercises it has. The result is converted to the caller's units only
 * where the board counts weight; other scores pass unchanged.
 */
const savedBlock = (
  block: BlockRow,
  workoutSetExercises: SavedExercisePayload[],
  isMetric: boolean,
  hasHistory: boolean,
): SavedBlockPayload => ({
  id: block.id,
  completed: block.completed,
  is_test: block.leaderboardType !== 0,
  test_instruction: block.leaderboardInstruction,
  test_data_1:
    block.leaderboardType === SCORE.weight ? weightOut(block.test_data_1, isMetric) : block.test_data_1,
  rx: block.rx,
  test_type: block.leaderboardType,
  isMetric,
  plain_text: block.circuit_id !== null || workoutSetExercises.length === 0,
  instruction: block.instruction,
  is_super_set: block.circuit_id === null && workoutSetExercises.length > 1,
  notes: block.notes,
  title: block.title,
  workout_combo_title: block.circuit_title ?? '',
  has_history: hasHistory,
  version: 0,
  workoutSetExercises,
});

const addedBlock = (block: BlockRow, workoutSetExercises: SavedExercisePayload[]): AddedBlockPayload => ({
  id: block.id,
  completed: block.completed,
  notes: block.notes,
  workout_combo_title: '',
  version: 0,
  workoutSetExercises,
});

/** An athlete's sessions as the caller reads them, in the given order. */
export function describeSessions(
  db: Database,
  request: FastifyRequest,
  athlete: UserRow,
  sessionIds: number[],
): ProgramWorkoutPayload[] {
  // With no ids there is nothing to align or to read.
  if (sessionIds.length === 0) return [];
  // Has to come before the queries below, so that they read the sessions and blocks as this call
  // leaves them.
  alignSessions(db, sessionIds);
  // The caller's choice, not the athlete's: a coach who uses pounds reads a metric athlete's
  // weights in pounds.
  const isMetric = Boolean(request.user.use_metric);

  // "+" keeps SQLite from using the index of authors: a coach has written thousands of comments elsewhere.
  const sessions = db.all<DescribedSession>`
    SELECT session.*, workout.title, workout.instruction,
      calendar.type AS team_type, heading_id, coalesce(calendar.organisation_id, program.organisation_id) AS organisation_id,
      joined_on, coach.image AS coach_image, stream.id AS stream_id,
      (SELECT coalesce(parent_id, id) FROM comment WHERE stream_id = stream.id ORDER BY id DESC) AS last_comment,
      (SELECT max(id) FROM comment
        WHERE stream_id = stream.id AND +user_id = session.user_id) AS last_own_comment
    FROM json_each(${sessionIds}) AS wanted
    JOIN session ON session.id = wanted.value
    JOIN session_heading USING (program_workout_id)
    JOIN workout ON workout.id = session.workout_id
    JOIN team AS calendar ON calendar.id = session.team_id
    LEFT JOIN team AS program ON program.id = program_id
    LEFT JOIN user AS coach ON coach.id = coalesce(program.owner_id, calendar.owner_id)
    LEFT JOIN license ON license.team_id = calendar.id AND license.user_id = session.user_id
    LEFT JOIN stream ON stream.program_workout_id = session.program_workout_id
    ORDER BY wanted.key`;
  // The place in the prescription wins over the place saved with the block, which counts only
  // where the prescription gives none. A block with neither is left out. Equal places are settled
  // by id, so the order is the same on each call.
  const blocks = db.all<BlockRow>`
    SELECT saved_workout_set.id, saved_workout_id, completed, notes, test_data_1, rx, workout_set_id,
      workout_set.title, workout_set.instruction, type, leaderboardType, leaderboardInstruction, circuit_id,
      circuit.title AS circuit_title
    FROM saved_workout_set
    LEFT JOIN workout_set ON workout_set.id = workout_set_id
    LEFT JOIN circuit ON circuit.id = circuit_id
    WHERE saved_workout_id IN (SELECT value FROM json_each(${sessionIds}))
      AND coalesce(workout_set."order", saved_workout_set."order") IS NOT NULL
    ORDER BY coalesce(workout_set."order", saved_workout_set."order"), saved_workout_set.id`;
  const exercises = sessionExercises(db, athlete, sessionIds);

  // Grouping keeps the order of the query, so the blocks of a session need no further sorting.
  const blocksOf = Map.groupBy(blocks, (block) => block.saved_workout_id);
  const exercisesOf = Map.groupBy(exercises, (exercise) => exercise.saved_workout_set_id);
  // Looked up below by the ids of exercises and by those of circuits.
  const histories = historiesOf(db, athlete.id);
  // Both the heading and the program of a session are needed, for the two titles. 0 fills in for a
  // missing program and is never looked up, since program_id is tested for null first.
  const calendars = describeCalendars(
    db,
    request,
    sessions.flatMap((session) => [session.heading_id, session.program_id ?? 0]),
  );
  // 0 fills in for a missing comment here too; the lookups below test for null before they use an
  // id.
  const comments = describeComments(
    db,
    request,
    sessions.flatMap(({ last_comment, last_own_comment }) => [last_comment ?? 0, last_own_comment ?? 0]),
  );
  // Only a calendar's members and coaches read its comments. Whoever has left keeps only the sessions they have logged.
  const closed = new Set(
    [...new Map(sessions.map((session) => [session.team_id, session.team_type]))]
      .filter(([id, type]) => type !== 4 && !mayCommentIn(db, request.user.id, { id, type, owner_id: 0 }))
      .map(([id]) => id),
  );
  // Thirty days before today in the athlete's time zone, that day included: on 31 May, whoever
  // joined on 1 May is still new.
  const newSince = addDays(dayIn(athlete.time_zone), -30);

  // Gives an empty list for a block without exercises, which savedBlock then marks as plain text.
  const exercisesIn = (block: BlockRow) =>
    (exercisesOf.get(block.id) ?? []).map((exercise) =>
      savedExercise(exercise, isMetric, histories.has(exercise.exercise_id)),
    );

  return sessions.map((session): ProgramWorkoutPayload => {
    const isOwnCalendar = session.team_type === 4;
    // A program can also be placed on a calendar of type 4. Its sessions are then not personal and
    // keep the program's titles, so both flags are tested together below.
    const isPlacement = session.program_id !== null;
    const heading = calendars.get(session.heading_id);
    const ofSession = blocksOf.get(session.id) ?? [];
    // Used for the saved blocks and for the prescribed ones, so that both lists have the same
    // length and order.
    const prescribed = ofSession.filter((block) => block.workout_set_id !== null);
    // A deleted exercise gets a block of its own when a set arrives for it. That stays empty if the set belongs to another
    // exercise, which had stood in the same place before.
    const added = ofSession.filter(
      ({ id, workout_set_id, notes, test_data_1 }) =>
        workout_set_id === null && (exercisesOf.has(id) || notes || test_data_1),
    );
    const { timestamp_started: start, timestamp_completed: end } = session;
    // Undefined both when there is no comment and when describeComments returned none for this id.
    const last = session.last_comment === null ? undefined : comments.get(session.last_comment);
    const lastOwn = session.last_own_comment === null ? undefined : comments.get(session.last_own_comment);

    // The outer id is that of the planned workout; the athlete's own session has its id in
    // saved_workout. team_id carries the heading, while the right to comment depends on the
    // calendar in session.team_id. The two can differ, so neither may replace the other. date is
    // the planned day, and date_rescheduled is filled only when the session stands on another one.
    return {
      id: session.program_workout_id,
      date: session.date,
      team_id: session.heading_id,
      team_org_id: session.organisation_id,
      group_team_subscription_id: session.placement_id,
      personal_cal: isOwnCalendar && !isPlacement,
      team_title: heading?.title ?? '',
      team_logo: heading?.logo ?? '',
      coach_logo: thumbnailAddress(request, session.coach_image),
      program_title: (session.program_id !== null && calendars.get(session.program_id)?.title) || '',
      workout_title: isOwnCalendar && !isPlacement ? ownTitle(session.title, session.day) : session.title,
      feed_item_id: null,
      published: session.published,
      athleteFullName: nameOf(athlete),
      athleteIsNew: session.joined_on !== null && session.joined_on >= newSince,
      mayComment: !closed.has(session.team_id),
      comments:
        session.stream_id === null || closed.has(session.team_id)
          ? null
          : { streamId: session.stream_id, lastActivityPreview: last, lastActivityUserPreview: lastOwn },
      summarizedSavedWorkout: {
        saved_workout: {
          id: session.id,
          completed: session.completed,
          is_in_compliance_mode: false,
          rpe: session.rpe,
          completion_duration: minutesBetween(start, end),
          date_rescheduled: session.day === session.date ? '' : session.day,
          notes: session.notes,
          notes_on_feed: session.notes_on_feed,
          instruction: session.instruction,
          use_metric: isMetric,
          version: 0,
          timestamp_started: start,
          timestamp_completed: end,
          workoutSets: prescribed.map((block) =>
            savedBlock(
              block,
              exercisesIn(block),
              isMetric,
              block.circuit_id !== null && histories.has(block.circuit_id),
            ),
          ),
          addedWorkoutSets: added.map((block) => addedBlock(block, exercisesIn(block))),
        },
        workout: {
          id: session.workout_id,
          workoutSets: prescribed.map((block) => ({
            id: Number(block.workout_set_id),
            workout_combo_id: block.circuit_id,
            type: block.type,
            exercises: (exercisesOf.get(block.id) ?? []).flatMap(({ prescribed }) =>
              prescribed ? [prescribedExercise(prescribed)] : [],
            ),
          })),
        },
      },
    };
  });
}
