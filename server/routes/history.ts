/*
 * Serves the training history of one person: working maxes, exercises and circuits. Handlers that
 * take a user id pass it through personFor first and then look up the exercise or circuit for that
 * athlete, so the caller (who asks) and the athlete (whose data it is) stay separate throughout.
 * Working maxes are stored in pounds; weightIn converts them on the way in and weightOut on the
 * way out, in the unit of the call or of the caller's account. Both writing routes go through
 * setMax, which asks enter whether the value may still be stored.
 */
import { Type } from '@fastify/type-provider-typebox';
import type {
  CircuitDetailRecord,
  CircuitHistoryRecord,
  CircuitStatsReply,
  ExerciseDetailRecord,
  ExerciseHistoryRecord,
  ExerciseStatsReply,
  WorkingMaxesReply,
  WorkingMaxReply,
} from '@/history/api';
import type { Routes } from '../frame.ts';
import { personFor } from '../rules/access.ts';
import { circuitHistory, circuitStats } from '../rules/circuitHistory.ts';
import { dayIn } from '../rules/dates.ts';
import { enter } from '../rules/entries.ts';
import { exerciseHistory, exerciseStats, isLift } from '../rules/exerciseHistory.ts';
import { circuitOf, exerciseOf } from '../rules/histories.ts';
import { Day, Id, Moment } from '../rules/inputs.ts';
import { readsKilograms } from '../rules/liftRecords.ts';
import { weightIn, weightOut } from '../rules/weights.ts';
import type { ExerciseRow, UserRow } from '../tables.ts';

const Exercise = Type.Object({ exerciseId: Id });
const Circuit = Type.Object({ circuitId: Id });
/** Whose it is: the caller, or an athlete whom the caller coaches. */
const Person = Type.Object({ userId: Type.Optional(Id) });
/**
 * Handlers replace a missing date with the current day in the caller's time zone.
 */
const PersonAndDay = Type.Object({ userId: Type.Optional(Id), date: Type.Optional(Day) });
/** Far above what anybody lifts. */
const Weight = Type.Number({ minimum: 0, maximum: 10_000 });
/** The unit of the weights in a call. Without it they are in the unit of the caller's account. */
const Unit = { useMetric: Type.Optional(Type.Boolean()) };

/**
 * An explicit false must win over the account's setting, hence ?? and not ||: a caller whose
 * account is metric can still send pounds.
 */
const isMetricFor = (caller: UserRow, { useMetric }: { useMetric?: boolean }) =>
  useMetric ?? Boolean(caller.use_metric);

/** What people have done before: exercises, circuits, records and working maxes. */
export const historyRoutes: Routes = (app, { db }) => {
  app.get('/2.0/athlete/workingMax', ({ user }): { exercise_id: number; value: number | null }[] =>
    db.all<{ exercise_id: number; value: number }>`
      SELECT exercise_id, value FROM working_max WHERE user_id = ${user.id}`.map(
      ({ exercise_id, value }) => ({ exercise_id, value: weightOut(value, Boolean(user.use_metric)) }),
    ),
  );

  // In pounds, as stored, and undefined if there is no row. Zero is a valid max, so callers have
  // to compare with undefined instead of testing for a falsy value.
  const maxOf = (athlete: UserRow, exerciseId: number) =>
    db.get<{ value: number }>`
      SELECT value FROM working_max WHERE user_id = ${athlete.id} AND exercise_id = ${exerciseId}`?.value;

  type Entry = { value: number; isMetric: boolean; device: string; enteredAt?: number };
  /**
   * Stores a working max. One that comes back as the sender reads it stays as it is, or it would change by rounding. If
   * somebody has entered another one later, that one stays, too, and is returned.
   */
  function setMax(athlete: UserRow, exerciseId: number, { value, isMetric, device, enteredAt }: Entry) {
    // From here on the id of the row that was found is used, for the entry's name as well as for
    // the table.
    const { id } = exerciseOf(db, athlete, exerciseId);
    // This has to come before the write. The name holds the exercise, as in "working max 12", so
    // entries for different exercises don't compete with each other. The value returned here is in
    // pounds.
    if (!enter(db, athlete.id, `working max ${id}`, device, enteredAt)) return maxOf(athlete, id);
    // The present max goes along so that weightIn can recognise a value that merely comes back.
    // For example, 225 lb is about 102.06 kg; if that were shown as 102 and converted afresh,
    // 224.9 lb would be stored.
    const pounds = weightIn(value, isMetric, maxOf(athlete, id));
    // The first max inserts a row, and later ones overwrite its value. This relies on a unique key
    // over user and exercise in the table.
    db.run`INSERT INTO working_max (user_id, exercise_id, value) VALUES (${athlete.id}, ${id}, ${pounds})
           ON CONFLICT DO UPDATE SET value = excluded.value`;
    // Tells the caller that no other value stands in the way.
    return undefined;
  }

  app.put(
    '/2.0/athlete/workingMax/:exerciseId',
    { schema: { params: Exercise, body: Type.Object({ value: Weight, ...Unit }) } },
    ({ user, device, params, body }) => {
      setMax(user, params.exerciseId, { value: body.value, isMetric: isMetricFor(user, body), device });
    },
  );

  app.post(
    '/v5/userWorkingMaxes',
    {
      schema: {
        body: Type.Object({
          user_id: Id,
          working_maxes: Type.Array(Type.Object({ exercise_id: Id, value: Weight }), { maxItems: 500 }),
          ...Unit,
          enteredAt: Type.Optional(Moment),
        }),
      },
    },
    ({ user, device, body }): WorkingMaxesReply => {
      const athlete = personFor(db, user, body.user_id);
      const { enteredAt } = body;
      // The unit follows the sender, not the athlete: a coach with a metric account enters
      // kilograms even for an athlete who reads pounds.
      const isMetric = isMetricFor(user, body);
      // Collects just the exercises where another value stayed, since flatMap drops the empty
      // arrays. If three are sent and one is held back by a stored 220.46 lb, a metric sender gets
      // one entry of about 100 kg.
      const stands = body.working_maxes.flatMap(({ exercise_id, value }) => {
        const later = setMax(athlete, exercise_id, { value, isMetric, device, enteredAt });
        return later === undefined ? [] : { exercise_id, value: weightOut(later, isMetric) };
      });
      return stands.length > 0 ? { stands } : {};
    },
  );

  app.get(
    '/v5/users/:userId/workingMaxes/:exerciseId',
    { schema: { params: Type.Object({ userId: Id, exerciseId: Id }) } },
    ({ user, params }): WorkingMaxReply => {
      const athlete = personFor(db, user, params.userId);
      const exercise = exerciseOf(db, athlete, params.exerciseId);
      // Without a reference the id is null, and in SQL a comparison with null matches no row, so
      // reference is undefined.
      const reference = db.get<ExerciseRow>`
        SELECT * FROM exercise WHERE id = ${exercise.reference_max_exercise_id}`;
      // The reference replaces the exercise's own max and is no mere fallback: if the reference
      // exercise has no max, the value is null even where the exercise itself has one.
      const max = maxOf(athlete, reference?.id ?? exercise.id);
      return {
        value: max === undefined ? null : weightOut(max, Boolean(user.use_metric)),
        isMetric: Boolean(user.use_metric),
        hasReferenceMaxExercise: reference !== undefined,
        referenceMaxExercise: reference ? { id: reference.id, title: reference.title } : null,
      };
    },
  );

  app.get(
    '/v5/exercises/:exerciseId',
    { schema: { params: Exercise, querystring: Person } },
    ({ user, params, query }): ExerciseDetailRecord => {
      const exercise = exerciseOf(db, personFor(db, user, query.userId), params.exerciseId);
      return {
        id: exercise.id,
        title: exercise.title,
        isLift: isLift(exercise),
        units: readsKilograms(user, exercise) ? 'kg' : 'lb',
        videoUrl: exercise.videoUrl,
        pointsOfPerformance: exercise.instructions,
      };
    },
  );

  app.get(
    '/v5/exercises/:exerciseId/history',
    { schema: { params: Exercise, querystring: Person } },
    ({ user, params, query }): ExerciseHistoryRecord => {
      const athlete = personFor(db, user, query.userId);
      return exerciseHistory(db, user, athlete, exerciseOf(db, athlete, params.exerciseId));
    },
  );

  app.get(
    '/v5/exercises/:exerciseId/stats',
    { schema: { params: Exercise, querystring: PersonAndDay } },
    ({ user, params, query }): ExerciseStatsReply => {
      const athlete = personFor(db, user, query.userId);
      // The day is the caller's, which can differ from the athlete's and from that in UTC: at
      // 23:30 in New York, UTC already has the next date.
      const day = query.date ?? dayIn(user.time_zone);
      return exerciseStats(db, user, athlete, exerciseOf(db, athlete, params.exerciseId), day);
    },
  );

  app.get(
    '/v5/circuits/:circuitId',
    { schema: { params: Circuit, querystring: Person } },
    ({ user, params, query }): CircuitDetailRecord => {
      const circuit = circuitOf(db, personFor(db, user, query.userId), params.circuitId);
      // Selecting exercise.* keeps the columns of the joining table out, so id is that of the
      // exercise. The quotes are needed because ORDER is an SQL keyword.
      const exercises = db.all<ExerciseRow>`
        SELECT exercise.* FROM circuit_exercise JOIN exercise ON exercise.id = exercise_id
        WHERE circuit_id = ${circuit.id} ORDER BY "order"`;
      return {
        title: circuit.title,
        exercises: exercises.map(({ id, title, videoUrl, instructions }) => ({
          id,
          title,
          videoUrl,
          pointsOfPerformance: instructions,
        })),
      };
    },
  );

  app.get(
    '/v5/circuits/:circuitId/history',
    { schema: { params: Circuit, querystring: Person } },
    ({ user, params, query }): CircuitHistoryRecord => {
      const athlete = personFor(db, user, query.userId);
      return circuitHistory(db, user, athlete, circuitOf(db, athlete, params.circuitId).id);
    },
  );

  app.get(
    '/v5/circuits/:circuitId/stats',
    {
      schema: {
        params: Circuit,
        querystring: Type.Object({
          ...PersonAndDay.properties,
          type: Type.Optional(Type.Integer({ minimum: 0, maximum: 50 })),
        }),
      },
    },
    ({ user, params, query }): CircuitStatsReply => {
      const athlete = personFor(db, user, query.userId);
      const day = query.date ?? dayIn(user.time_zone);
      const { id } = circuitOf(db, athlete, params.circuitId);
      // Leaving out the type is the same as sending 0.
      return circuitStats(db, user, athlete, id, query.type ?? 0, day);
    },
  );
};
