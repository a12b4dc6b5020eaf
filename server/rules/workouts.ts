import type { FastifyRequest } from 'fastify';
import type {
  ProgramWorkoutReply,
  WorkoutReply,
  WorkoutSetExerciseReply,
  WorkoutSetReply,
} from '@/planning/api';
import type { Database } from '../database.ts';
import type {
  PrescribedValueRow,
  ProgramWorkoutRow,
  UserRow,
  WorkoutRow,
  WorkoutSetExerciseRow,
  WorkoutSetRow,
} from '../tables.ts';
import { calendarToChange } from './access.ts';
import { describeCalendars } from './calendars.ts';
import { isDay } from './dates.ts';
import { found, notFound } from './errors.ts';

/** A session on a calendar that the caller plans. One that came with a program belongs to that program. */
export function programWorkoutToChange(db: Database, caller: UserRow, id: number) {
  const session = found(db.get<ProgramWorkoutRow>`SELECT * FROM program_workout WHERE id = ${id}`);
  if (session.team_id === null) throw notFound();
  return { ...session, team: calendarToChange(db, caller, session.team_id) };
}

/** What a session on an athlete's own calendar is called: by its day, unless the athlete has named it. */
export const ownTitle = (title: string, day: string) => (title && !isDay(title) ? title : day);

/** An own template, or the content of a session that the caller may change. */
export function workoutToChange(db: Database, caller: UserRow, id: number) {
  const workout = found(db.get<WorkoutRow>`SELECT * FROM workout WHERE id = ${id}`);
  if (workout.owner_id === caller.id) return workout;
  const session = found(db.get<{ id: number }>`SELECT id FROM program_workout WHERE workout_id = ${id}`);
  programWorkoutToChange(db, caller, session.id);
  return workout;
}

/** Whether others train by this workout, so that it must not change. On their own calendar people plan it themselves. */
export const isPublishedForOthers = (db: Database, workoutId: number) =>
  db.get`
    SELECT 1 FROM program_workout JOIN team ON team.id = team_id
    WHERE workout_id = ${workoutId} AND published AND type <> 4` !== undefined;

/** A block of a workout that the caller may change. */
export function blockToChange(db: Database, caller: UserRow, id: number) {
  const block = found(db.get<WorkoutSetRow>`SELECT * FROM workout_set WHERE id = ${id}`);
  workoutToChange(db, caller, block.workout_id);
  return block;
}

/** An exercise that is prescribed in such a block. */
export function prescriptionToChange(db: Database, caller: UserRow, id: number) {
  const exercise = found(db.get<WorkoutSetExerciseRow>`SELECT * FROM workout_set_exercise WHERE id = ${id}`);
  return { ...exercise, block: blockToChange(db, caller, exercise.workout_set_id) };
}

/** Blocks and their exercises count from 1, without gaps. */
export function renumber(db: Database, workoutId: number) {
  db.run`
    UPDATE workout_set SET "order" = place
    FROM (SELECT id AS block_id, row_number() OVER (ORDER BY "order", id) AS place
          FROM workout_set WHERE workout_id = ${workoutId})
    WHERE id = block_id`;
  db.run`
    UPDATE workout_set_exercise SET "order" = place
    FROM (SELECT exercise.id AS exercise_id, row_number() OVER (
            PARTITION BY workout_set_id ORDER BY exercise."order", exercise.id) AS place
          FROM workout_set_exercise AS exercise JOIN workout_set ON workout_set.id = workout_set_id
          WHERE workout_id = ${workoutId}) AS numbered
    WHERE id = numbered.exercise_id`;
}

type BlockRow = WorkoutSetRow & { circuitTitle: string | null };
type ExerciseRow = WorkoutSetExerciseRow & { title: string; videoUrl: string | null };

/** Workouts by id, as their coach edits them. */
export function describeWorkouts(db: Database, workoutIds: number[]) {
  const workouts = db.all<WorkoutRow>`
    SELECT * FROM workout WHERE id IN (SELECT value FROM json_each(${workoutIds}))`;
  const blocks = db.all<BlockRow>`
    SELECT workout_set.*, circuit.title AS circuitTitle
    FROM workout_set LEFT JOIN circuit ON circuit.id = circuit_id
    WHERE workout_id IN (SELECT value FROM json_each(${workoutIds})) ORDER BY "order"`;
  const exercises = db.all<ExerciseRow>`
    SELECT planned.*, exercise.title, exercise.videoUrl
    FROM workout_set
    JOIN workout_set_exercise AS planned ON workout_set_id = workout_set.id
    JOIN exercise ON exercise.id = exercise_id
    WHERE workout_id IN (SELECT value FROM json_each(${workoutIds})) ORDER BY planned."order"`;
  const values = db.all<PrescribedValueRow>`
    SELECT * FROM prescribed_value
    WHERE workout_set_exercise_id IN (SELECT value FROM json_each(${exercises.map(({ id }) => id)}))`;

  const replies = new Map<number, WorkoutReply & { workoutSets: WorkoutSetReply[] }>();
  for (const { id, title, instruction } of workouts) {
    replies.set(id, { id, title, instruction, workoutSets: [] });
  }
  const blockReplies = new Map<number, WorkoutSetExerciseReply[]>();
  for (const block of blocks) {
    const workoutSetExercises: WorkoutSetExerciseReply[] = [];
    blockReplies.set(block.id, workoutSetExercises);
    replies.get(block.workout_id)?.workoutSets.push({
      id: block.id,
      title: block.title,
      instruction: block.instruction,
      order: block.order,
      isLeaderboard: block.leaderboardType !== 0,
      leaderboardType: block.leaderboardType,
      leaderboardInstruction: block.leaderboardInstruction,
      isCircuit: block.circuit_id !== null,
      circuitId: block.circuit_id,
      circuitTitle: block.circuitTitle,
      workoutSetExercises,
    });
  }
  const exerciseReplies = new Map<number, WorkoutSetExerciseReply>();
  for (const exercise of exercises) {
    const reply: WorkoutSetExerciseReply = {
      id: exercise.id,
      exercise: { id: exercise.exercise_id, title: exercise.title, videoUrl: exercise.videoUrl },
      instruction: exercise.instruction,
      setCount: exercise.setCount,
      order: exercise.order,
      param1Type: exercise.param1Type,
      param2Type: exercise.param2Type,
    };
    exerciseReplies.set(exercise.id, reply);
    blockReplies.get(exercise.workout_set_id)?.push(reply);
  }
  for (const { workout_set_exercise_id, set, param1Data, param2Data } of values) {
    Object.assign(exerciseReplies.get(workout_set_exercise_id) ?? {}, {
      [`param1Data${set}`]: param1Data,
      [`param2Data${set}`]: param2Data,
    });
  }
  return replies;
}

export const describeWorkout = (db: Database, workoutId: number) =>
  found(describeWorkouts(db, [workoutId]).get(workoutId));

/** Sessions of a calendar in the given order, as their coach plans them. */
export function describeProgramWorkouts(
  db: Database,
  request: FastifyRequest,
  sessions: (ProgramWorkoutRow & { calendar_id: number })[],
): ProgramWorkoutReply[] {
  const workouts = describeWorkouts(
    db,
    sessions.map((session) => session.workout_id),
  );
  const calendars = describeCalendars(
    db,
    request,
    sessions.map((session) => session.calendar_id),
  );
  return sessions.map((session) => ({
    id: session.id,
    date: session.date,
    isSubscription: session.placement_id !== null,
    published: Boolean(session.published),
    teamTitle: calendars.get(session.calendar_id)?.title ?? '',
    teamLogo: calendars.get(session.calendar_id)?.logo ?? '',
    workout: found(workouts.get(session.workout_id)),
  }));
}
