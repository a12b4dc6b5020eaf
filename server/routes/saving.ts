import { type Static, Type } from '@fastify/type-provider-typebox';
import type { SwapReply } from '@/logging/api';
import type { SavedField } from '@/training/schemas';
import type { DataKey, MadeKey, PrescriptionKey, SetFields } from '@/training/sets';
import type { TrainingBlock, TrainingExercise, TrainingSession } from '@/training/trainingTransform';
import type { Routes } from '../frame.ts';
import { sessionFor } from '../rules/athleteSessions.ts';
import { settleDay } from '../rules/days.ts';
import { bringBack } from '../rules/deleting.ts';
import { entered, lastEntry, type Save, settle, standingFor } from '../rules/entries.ts';
import { found, notFound } from '../rules/errors.ts';
import { loadsOfMax } from '../rules/exercisePayloads.ts';
import { Id, isOn, Moment, Switch, Text } from '../rules/inputs.ts';
import { SCORE } from '../rules/kinds.ts';
import { exerciseFor } from '../rules/library.ts';
import { keepLogOfOthers, placeLog } from '../rules/loggedExercise.ts';
import { type ExerciseRecord, saveExercise, swapExercise } from '../rules/saveExercise.ts';
import { SETS, type SessionExercise, sessionExercises } from '../rules/sessionExercises.ts';
import { shareNotes } from '../rules/sharedNotes.ts';
import { tellOfTraining } from '../rules/tellOfTraining.ts';
import { valueOut, weightIn, weightOut } from '../rules/weights.ts';
import type { SavedWorkoutSetRow, SessionRow, UserRow } from '../tables.ts';

const orNull = <Schema extends Parameters<typeof Type.Optional>[0]>(schema: Schema) =>
  Type.Optional(Type.Union([schema, Type.Null()]));

/**
 * The app sends its whole records, and what is not named here is not stored. A field that people fill in has to be: it
 * does not compile without.
 */
type Named<SavedRecord> = { [field in SavedField & keyof SavedRecord]: Type.TSchema } & {
  [field: string]: Type.TSchema;
};

/** The caller's unit on the device, which may not have heard of a change yet. */
const useMetric = Type.Optional(Type.Boolean());
const SessionRecord = Type.Object({
  ...entered,
  completed: Type.Optional(Switch),
  rpe: orNull(Type.Number({ minimum: 0, maximum: 10 })),
  notes: orNull(Text),
  postToFeed: orNull(Switch),
  startedAt: orNull(Moment),
  endedAt: orNull(Moment),
  /** When the session had begun, as far as the device knew before this save. A device that doesn't say knew of no start. */
  knownStart: orNull(Moment),
  isLocalToDevice: Type.Optional(Type.Boolean()),
} satisfies Named<TrainingSession>);

/**
 * What a coach's device saves of an athlete's session. Who reads the notes is for the athlete alone to say: a coach's
 * word on it must not even stand as the later entry.
 */
const asCoach = (body: Static<typeof SessionRecord>): typeof body => ({
  ...body,
  postToFeed: undefined,
  unsavedFields: body.unsavedFields?.filter((field) => field !== 'postToFeed'),
});

// Sums of numbers up to this size do not become infinite.
const LARGEST = 1e9;
const Amount = Type.Number({ minimum: -LARGEST, maximum: LARGEST });

/** Texts count by the number that they begin with: "1e308 kg" is one, "MAX" is none. */
const withinLimit = (text: string) => !(Math.abs(Number.parseFloat(text)) > LARGEST);
const typed = (options: Parameters<typeof Type.String>[0]) =>
  Type.Refine(Type.String(options), withinLimit, () => 'is too large');

const BlockRecord = Type.Object({
  ...entered,
  useMetric,
  completed: Type.Optional(Switch),
  complete: Type.Optional(Switch),
  notes: orNull(Text),
  rx: orNull(Switch),
  test_data_1: orNull(Type.Union([Amount, typed({ pattern: '^(\\d+(\\.\\d*)?|\\.\\d+)?$', maxLength: 20 })])),
  leaderboardValue: orNull(Type.Union([Type.Number(), Type.String()])),
  isMetric: Type.Optional(Type.Boolean()),
  startedMetric: Type.Optional(Type.Boolean()),
} satisfies Named<TrainingBlock>);

const Value = orNull(Type.Union([Amount, typed({ maxLength: 100 })]));
const SetCount = Type.Optional(Type.Integer({ minimum: 0, maximum: 10 }));
const Kind = Type.Optional(Type.Integer({ minimum: 0, maximum: 19 }));

const exerciseFields = {
  ...entered,
  completed: Type.Optional(Type.Boolean()),
  notes: orNull(Text),
  setCount: SetCount,
  instanceSetCount: SetCount,
  isMetric: Type.Optional(Type.Boolean()),
  inOtherUnit: Type.Optional(Type.Record(Type.String(), Value)),
  param_1_type: Kind,
  param_2_type: Kind,
  ...(Object.fromEntries(
    SETS.flatMap((set) => [
      [`param_1_data_${set}`, Value],
      [`param_2_data_${set}`, Value],
      [`param_1_rx_${set}`, Value],
      [`param_2_rx_${set}`, Value],
      [`param_${set}_made`, Value],
    ]),
  ) as { [key in DataKey | PrescriptionKey | MadeKey]: typeof Value }),
} satisfies Named<TrainingExercise>;
const LoggedExercise = Type.Object({ ...exerciseFields, exerciseId: Type.Optional(Id), useMetric });
type LoggedExercise = Static<typeof LoggedExercise>;
const OwnExercise = Type.Object({
  ...exerciseFields,
  id: Id,
  exerciseId: Id,
  /** The fields that a change of the plan has changed. Without a list it is the whole record. */
  plannedFields: Type.Optional(Type.Array(Type.String(), { maxItems: 100 })),
});

/**
 * What the person has changed, where the app says so. The rest of a record is as it was when the app loaded it;
 * somebody else may have changed it since.
 */
function newsOf<Body extends { unsavedFields?: string[] }>(body: Body): Partial<Body> {
  const { unsavedFields } = body;
  if (!unsavedFields) return body;
  const news = Object.entries(body).filter(([field]) => unsavedFields.includes(field));
  return Object.fromEntries(news) as Partial<Body>;
}

const isSame = (sent: unknown, stored: unknown) => String(sent ?? '') === String(stored ?? '');

/** What is logged of an exercise, in the app's names. */
function logOf({ notes, kinds, sets }: SessionExercise, shownSets = 0, isMetric: boolean) {
  const lastSet = SETS.findLast((set) => sets[set - 1].made > 0) ?? 0;
  const log: SetFields & Pick<ExerciseRecord, 'notes' | 'instanceSetCount'> = {
    notes,
    instanceSetCount: Math.max(lastSet, shownSets),
  };
  for (const set of SETS) {
    const { values, made } = sets[set - 1];
    log[`param_1_data_${set}`] = valueOut(kinds[0], values[0], isMetric);
    log[`param_2_data_${set}`] = valueOut(kinds[1], values[1], isMetric);
    log[`param_${set}_made`] = made;
  }
  return log;
}

/** An exercise in the app's names. Values that were stored as sent go back in the type in which they came. */
function exerciseRecord(exercise: SessionExercise, sent: ExerciseRecord, isMetric: boolean) {
  const record: Partial<TrainingExercise> & { exerciseTitle: string } = {
    id: exercise.id,
    exerciseId: exercise.exercise_id,
    exerciseTitle: exercise.title,
    title: exercise.title,
    setCount: exercise.prescribed?.setCount ?? 1,
    tips: exercise.instructions,
    videoURL: exercise.videoUrl,
    hasTips: Boolean(exercise.instructions || exercise.videoUrl),
    isMetric,
    followsMax: loadsOfMax(exercise),
    completed: Boolean(exercise.completed),
    notes: exercise.notes,
    param_1_type: exercise.kinds[0],
    param_2_type: exercise.kinds[1],
  };
  for (const set of SETS.slice(0, record.setCount)) {
    for (const parameter of [1, 2] as const) {
      const data = valueOut(
        exercise.kinds[parameter - 1],
        exercise.sets[set - 1].values[parameter - 1],
        isMetric,
      );
      const prescription = exercise.prescribed?.values[set - 1][parameter - 1] ?? '';
      const sentData = sent[`param_${parameter}_data_${set}`];
      const sentPrescription = sent[`param_${parameter}_rx_${set}`];
      record[`param_${parameter}_data_${set}`] = isSame(sentData, data) ? sentData : data;
      record[`param_${parameter}_rx_${set}`] = isSame(sentPrescription, prescription)
        ? sentPrescription
        : prescription;
    }
    record[`param_${set}_made`] = exercise.sets[set - 1].made;
  }
  return record;
}

/** The exercise as it is stored, with the newly planned fields laid over it. Other fields that were sent may be out of date. */
function withPlan(
  sent: Static<typeof OwnExercise>,
  exercise: SessionExercise,
  isMetric: boolean,
): ExerciseRecord {
  const { plannedFields: unsavedFields, instanceSetCount = 0 } = sent;
  if (!unsavedFields) return sent;
  const shownSets = Math.max(instanceSetCount, exercise.prescribed?.setCount ?? 0);
  return {
    ...logOf(exercise, shownSets, isMetric),
    completed: Boolean(exercise.completed),
    ...newsOf({ ...sent, unsavedFields }),
  };
}

type ScoredBlock = SavedWorkoutSetRow & { leaderboardType: number | null };

/** The score to store; undefined when the person has not changed it. */
function scoreIn(body: Static<typeof BlockRecord>, block: ScoredBlock, isReaderMetric: boolean) {
  const { unsavedFields, isMetric, startedMetric, test_data_1 } = body;
  if (unsavedFields && !unsavedFields.some((field) => ['leaderboardValue', 'isMetric'].includes(field)))
    return;
  const score = Number(test_data_1 ?? 0) || null;
  if (block.leaderboardType !== SCORE.weight) return score;
  // A score that was switched to the other unit has been converted to that of the caller.
  const isSwitched = isMetric === undefined || isMetric !== startedMetric;
  return weightIn(score, isSwitched ? isReaderMetric : isMetric, block.test_data_1);
}

/** The times to store. None that puts the end before the start: a clock was wrong. */
function timesIn(
  { startedAt, endedAt }: Partial<Static<typeof SessionRecord>>,
  knownStart: number | null | undefined,
  { timestamp_started, timestamp_completed }: SessionRow,
) {
  // Whoever begins a session without knowing that it has begun already does not start its clock anew.
  const isOther = startedAt && timestamp_started && !endedAt && !knownStart;
  const start = isOther ? Math.min(startedAt, timestamp_started) : startedAt;
  const isBefore = (end?: number | null, start?: number | null) => Boolean(end && start && end < start);
  const isStartWrong = isBefore(endedAt === undefined ? timestamp_completed : endedAt, start);
  const standing = isStartWrong || start === undefined ? timestamp_started : start;
  return {
    timestamp_started: isStartWrong ? undefined : start,
    timestamp_completed: isBefore(endedAt, standing) ? undefined : endedAt,
  };
}

type Caller = { user: UserRow; device: string };

/**
 * Saving what was logged. Each call takes the app's whole record and may come again. Athletes and their
 * coaches use both forms of a path.
 */
export const savingRoutes: Routes = (app, { db }) => {
  /** The session of a record that the caller may change; an athlete in the path has to be its owner. */
  function sessionToSave(caller: UserRow, sessionId: number, athleteId?: number) {
    const session = sessionFor(db, caller, sessionId);
    if (athleteId !== undefined && athleteId !== session.user_id) throw notFound();
    return session;
  }

  function exerciseToSave(caller: UserRow, id: number, athleteId?: number) {
    const { saved_workout_id, isOwnCalendar } = found(
      db.get<{ saved_workout_id: number; isOwnCalendar: 0 | 1 }>`
        SELECT saved_workout_id, type = 4 AND placement_id IS NULL AS isOwnCalendar
        FROM saved_workout_set_exercise AS exercise
        JOIN saved_workout_set AS block ON block.id = saved_workout_set_id
        JOIN session ON session.id = saved_workout_id
        JOIN team ON team.id = team_id
        WHERE exercise.id = ${id}`,
    );
    const session = sessionToSave(caller, saved_workout_id, athleteId);
    const { athlete } = session;
    const read = () =>
      found(sessionExercises(db, athlete, [saved_workout_id]).find((exercise) => exercise.id === id));
    return { session, athlete, isOwnCalendar: Boolean(isOwnCalendar), read };
  }

  /** What follows from a save. `session` is as it was before the save. */
  function conclude({ user, device }: Caller, { id, is_logged }: SessionRow, { day, enteredAt }: Save) {
    if (!is_logged && day) settleDay(db, sessionToSave(user, id), day, device, lastEntry(enteredAt));
    tellOfTraining(db, user, id);
  }

  /** Stores a log with the exercise that it was meant for, and returns that. */
  function log(caller: Caller, id: number, body: LoggedExercise, isMetric: boolean) {
    const { session, athlete, isOwnCalendar } = exerciseToSave(caller.user, id);
    const place = placeLog(db, id, athlete, isOwnCalendar, caller.device, body);
    const { read } = exerciseToSave(caller.user, place.id);
    saveExercise(db, read, settle(db, place.id, caller.device, place.log), isMetric, isOwnCalendar);
    conclude(caller, session, body);
    return read();
  }

  for (const path of [
    '/1.0/athlete/savedworkout/:sessionId',
    '/1.0/coach/savedworkout/:sessionId/:athleteId',
  ]) {
    const params = Type.Object({ sessionId: Id, athleteId: Type.Optional(Id) });
    app.put(path, { schema: { params, body: SessionRecord } }, (request) => {
      const { user, device, params } = request;
      bringBack(db, params.sessionId, device, request.body.enteredAt);
      const session = sessionToSave(user, params.sessionId, params.athleteId);
      const body = session.user_id === user.id ? request.body : asCoach(request.body);
      // The blank copy of a session made on the device would wipe what was logged since.
      if (body.isLocalToDevice) return;
      const news = newsOf(settle(db, session.id, device, body));
      const { completed, rpe, notes, postToFeed, endedAt } = news;
      db.update('saved_workout', session.id, {
        // A phone that doesn't know that a finished session was opened again sends only a new end: that finishes it, too.
        completed: isOn(endedAt ? body.completed : completed),
        rpe,
        notes,
        notes_on_feed: isOn(postToFeed ?? undefined),
        ...timesIn(news, body.knownStart, session),
      });
      shareNotes(db, session.id);
      conclude(request, session, body);
      const standing = sessionToSave(user, session.id);
      return standingFor(body, {
        rpe: standing.rpe,
        notes: standing.notes,
        startedAt: standing.timestamp_started,
        endedAt: standing.timestamp_completed,
      });
    });
  }

  const Finished = Type.Object({ sessionId: Id });
  // Only marks the session as done. A phone without a connection never makes this call, so nothing else may hang on it.
  app.post(
    '/v5/savedWorkouts/:sessionId/finish',
    { schema: { params: Finished } },
    ({ user, device, params }) => {
      bringBack(db, params.sessionId, device);
      const { id } = sessionToSave(user, params.sessionId);
      db.update('saved_workout', id, { completed: true });
      tellOfTraining(db, user, id);
    },
  );

  for (const path of [
    '/1.0/athlete/savedworkoutset/:blockId',
    '/1.0/coach/savedworkoutset/:blockId/:athleteId',
  ]) {
    const params = Type.Object({ blockId: Id, athleteId: Type.Optional(Id) });
    app.put(path, { schema: { params, body: BlockRecord } }, (request) => {
      const { user, device, params, body } = request;
      bringBack(db, params.blockId, device, body.enteredAt);
      const read = () =>
        found(
          db.get<ScoredBlock>`
            SELECT saved_workout_set.*, leaderboardType
            FROM saved_workout_set LEFT JOIN workout_set ON workout_set.id = workout_set_id
            WHERE saved_workout_set.id = ${params.blockId}`,
        );
      const block = read();
      const session = sessionToSave(user, block.saved_workout_id, params.athleteId);
      if (body.complete !== undefined) {
        db.update('saved_workout_set', block.id, { completed: isOn(body.complete) });
        return;
      }
      const save = settle(db, block.id, device, body);
      const { completed, notes, rx } = newsOf(save);
      const isOverruled = (field: string) =>
        body.unsavedFields?.includes(field) && !save.unsavedFields?.includes(field);
      db.update('saved_workout_set', block.id, {
        completed: isOn(completed),
        notes,
        rx: isOn(rx ?? undefined),
        // A score and its unit belong together: if somebody has entered another score later, the unit is dropped, too.
        test_data_1: isOverruled('leaderboardValue')
          ? undefined
          : scoreIn(save, block, body.useMetric ?? Boolean(user.use_metric)),
      });
      conclude(request, session, body);
      const standing = read();
      const isWeight = standing.leaderboardType === SCORE.weight;
      return standingFor(body, {
        notes: standing.notes,
        rx: standing.rx,
        leaderboardValue: isWeight
          ? weightOut(standing.test_data_1, body.isMetric ?? Boolean(user.use_metric))
          : standing.test_data_1,
      });
    });
  }

  for (const path of [
    '/1.0/athlete/savedworkoutsetexercise/:exerciseId',
    '/1.0/coach/savedworkoutsetexercise/:exerciseId/:athleteId',
  ]) {
    const params = Type.Object({ exerciseId: Id, athleteId: Type.Optional(Id) });
    app.put(path, { schema: { params, body: LoggedExercise } }, (request) => {
      const { user, device, params, body } = request;
      bringBack(db, params.exerciseId, device, body.enteredAt);
      exerciseToSave(user, params.exerciseId, params.athleteId);
      const isMetric = body.useMetric ?? Boolean(user.use_metric);
      const logged = log(request, params.exerciseId, body, isMetric);
      return standingFor(body, logOf(logged, body.instanceSetCount, isMetric));
    });
  }

  app.put('/v5/personalCalendar/programAndLog', { schema: { body: OwnExercise } }, (request) => {
    const { user, device, body } = request;
    bringBack(db, body.id, device, body.enteredAt);
    const { athlete, isOwnCalendar, read } = exerciseToSave(user, body.id);
    if (!isOwnCalendar || athlete.id !== user.id) throw notFound();
    const isMetric = body.isMetric ?? Boolean(user.use_metric);
    // A log tells what was changed in the record; an edit is the whole of it, and may name another exercise.
    if (body.unsavedFields) {
      const logged = log(request, body.id, body, isMetric);
      return {
        ...exerciseRecord(logged, body, isMetric),
        ...standingFor(body, logOf(logged, body.instanceSetCount, isMetric)),
      };
    }
    const exercise = read();
    // If somebody has put another exercise in its place meanwhile, the change of the old one's plan means nothing for it.
    const choosesExercise = body.plannedFields?.includes('exerciseId') ?? true;
    if (body.exerciseId === exercise.exercise_id) {
      saveExercise(db, read, withPlan(body, exercise, isMetric), isMetric, true);
    } else if (choosesExercise) {
      keepLogOfOthers(db, exercise, device);
      swapExercise(db, exercise, exerciseFor(db, user.id, body.exerciseId), athlete, true);
    }
    return exerciseRecord(read(), body, isMetric);
  });

  app.put(
    '/v5/savedWorkoutSetExercises/:id',
    { schema: { params: Type.Object({ id: Id }), querystring: Type.Object({ exerciseId: Id }) } },
    ({ user, device, params, query }): SwapReply => {
      bringBack(db, params.id, device);
      const { athlete, isOwnCalendar, read } = exerciseToSave(user, params.id);
      keepLogOfOthers(db, read(), device);
      swapExercise(db, read(), exerciseFor(db, athlete.id, query.exerciseId), athlete, isOwnCalendar);
      const { title, instructions, videoUrl, kinds } = read();
      return {
        exercise: { title, points_of_performance: instructions, video_url: videoUrl },
        param_1_type: kinds[0],
        param_2_type: kinds[1],
      };
    },
  );
};
