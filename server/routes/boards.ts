/*
 * Serves the boards on which people compare lifts and circuits, their records and standings, and
 * the confirmation of a profile. Where a call can name another person, `personFor` runs before
 * anything of that person is read, and the exercise or circuit is then looked up as that athlete.
 * The two board calls take no person and are read as the caller. Lifts stay in pounds until the
 * reply, where the unit follows the reader and not the athlete. The ranking rules live in the
 * imported modules, and only the last call writes to the database.
 */
import { Type } from '@fastify/type-provider-typebox';
import type {
  BoardFiltersReply,
  BoardReply,
  BoardSelection,
  CircuitStandingReply,
  LiftBoardFiltersReply,
  LiftRecordReply,
  LiftStandingReply,
  LoggedLift,
} from '@/leaderboard/api';
import type { Routes } from '../frame.ts';
import { ownOnly, personFor } from '../rules/access.ts';
import { buildBoard } from '../rules/boards.ts';
import {
  CIRCUIT_FILTERS,
  circuitResults,
  circuitSelection,
  circuitStanding,
} from '../rules/circuitBoards.ts';
import { RefusedFields } from '../rules/errors.ts';
import { circuitOf, exerciseOf } from '../rules/histories.ts';
import { Id } from '../rules/inputs.ts';
import {
  isScaled,
  judgeLift,
  LIFT_FILTERS,
  liftResults,
  liftSelection,
  liftStanding,
  SORT,
} from '../rules/liftBoards.ts';
import { type Lift, liftsOf, MOST_REPS, readsKilograms, recordsAmong } from '../rules/liftRecords.ts';
import { scoreParts } from '../rules/scores.ts';
import { weightOut } from '../rules/weights.ts';

const Exercise = Type.Object({ exerciseId: Id });
const Circuit = Type.Object({ circuitId: Id });
const Person = Type.Object({ userId: Type.Optional(Id) });

/** A call names the chosen option of a filter by its key. */
const Option = Type.Optional(Type.String({ pattern: '^[a-zA-Z0-9]{1,20}$' }));
/**
 * These keys are also the list that `chosen` lets through. A filter that is added here reaches the
 * selection, while `userId` is left out of it.
 */
const Selection = Type.Object({ gender: Option, age: Option, reps: Option, rx: Option, sort: Option });
const PersonAndSelection = Type.Object({ ...Person.properties, ...Selection.properties });

/** The options that a query names, among other things. */
const chosen = (query: Type.Static<typeof Selection>): BoardSelection =>
  Object.fromEntries(
    Object.entries(query).flatMap(([key, option]) =>
      key in Selection.properties && option ? [[key, option]] : [],
    ),
  );

/** Where people stand with a lift or a circuit among all who are like them. */
export const boardRoutes: Routes = (app, { db }) => {
  app.get(
    '/v5/exercises/:exerciseId/revevOv/isSupportedExercise',
    { schema: { params: Exercise } },
    ({ user, params }) => ({
      isSupportedExercise: Boolean(exerciseOf(db, user, params.exerciseId).is_supported),
    }),
  );

  app.get(
    '/v5/exercises/:exerciseId/personalRecords',
    { schema: { params: Exercise, querystring: Person } },
    ({ user, params, query }): LiftRecordReply[] => {
      const athlete = personFor(db, user, query.userId);
      const exercise = exerciseOf(db, athlete, params.exerciseId);
      // The reader's unit counts, so a coach who reads kilograms sees an athlete's pounds
      // converted.
      const isMetric = readsKilograms(user, exercise);
      const lifts = liftsOf(db, athlete.id, exercise.id);
      const loggedLift = (lift: Lift): LoggedLift => ({
        reps: lift.reps,
        weight: weightOut(lift.pounds, isMetric),
        isMetric,
        savedWorkoutSetExerciseId: lift.saved_workout_set_exercise_id,
        setNumber: lift.set,
      });
      return recordsAmong(lifts).map((record) => {
        // The whole session of the record is left out, not just its set. With 5 x 200 on one day
        // and 5 x 210 and 5 x 220 on another, the record of 220 is compared with 200, not with
        // 210. Sessions after the record count as well.
        const elsewhere = lifts.filter(
          ({ saved_workout_id }) => saved_workout_id !== record.saved_workout_id,
        );
        // Without a set of as many reps in another session this is undefined, and the reply has no
        // earlier lift to show.
        const before = recordsAmong(elsewhere).find(({ reps }) => reps === record.reps);
        // The filters open the board that belongs to the record. Above `MOST_REPS` they fall back
        // to the board for one rep.
        return {
          ...loggedLift(record),
          before: before && loggedLift(before),
          filters: liftSelection(athlete, record.reps > MOST_REPS ? 1 : record.reps),
        };
      });
    },
  );

  app.get(
    '/v5/exercises/:exerciseId/relationalStats',
    { schema: { params: Exercise, querystring: PersonAndSelection } },
    ({ user, params, query }): LiftStandingReply => {
      const athlete = personFor(db, user, query.userId);
      const exercise = exerciseOf(db, athlete, params.exerciseId);
      return liftStanding(db, user, athlete, exercise.id, chosen(query), readsKilograms(user, exercise));
    },
  );

  // The reply does not depend on the exercise, whose id is only checked for its form. Here `reps`
  // is a number of at least 1, whereas the board itself takes it as the text key of an option.
  app.get(
    '/v5/exercises/:exerciseId/liftLeaderboard/filters',
    {
      schema: {
        params: Exercise,
        querystring: Type.Object({ ...Person.properties, reps: Type.Optional(Type.Integer({ minimum: 1 })) }),
      },
    },
    ({ user, query }): LiftBoardFiltersReply => ({
      filters: LIFT_FILTERS,
      defaultFilters: liftSelection(personFor(db, user, query.userId), query.reps),
      sort: SORT,
      defaultSort: { [SORT.key]: 'value' },
    }),
  );

  app.get(
    '/v5/exercises/:exerciseId/liftLeaderboard',
    { schema: { params: Exercise, querystring: Selection } },
    (request): BoardReply => {
      const { user, params, query } = request;
      const exercise = exerciseOf(db, user, params.exerciseId);
      const isMetric = readsKilograms(user, exercise);
      const selection = chosen(query);
      const results = liftResults(db, user, exercise.id, selection);
      // Each row carries both the plain and the scaled figure. The last argument names the one
      // that the board goes by, which depends on the chosen options.
      const board = buildBoard(
        request,
        exercise.title,
        results,
        (result) => ({
          value: weightOut(result.pounds, isMetric),
          units: isMetric ? 'kg' : 'lb',
          scaledValue: result.scaled,
          ...judgeLift(result),
        }),
        isScaled(selection) ? 'scaledValue' : 'value',
      );
      // Options arrive as text, so '5' becomes 5, and a query without reps means one rep.
      const reps = Number(selection.reps ?? 1);
      // A caller without a row of their own gets the board unchanged, because spreading undefined
      // adds nothing.
      return { ...board, ...(board.userRow && { userRow: { ...board.userRow, reps } }) };
    },
  );

  app.get(
    '/v5/circuits/:circuitId/revevOv/isSupportedCircuit',
    { schema: { params: Circuit } },
    ({ user, params }) => {
      const { is_supported, leaderboard } = circuitOf(db, user, params.circuitId);
      // Both conditions must hold: a circuit whose `leaderboard` is 0 has no kind of score to
      // compare, even if it is marked as supported.
      return { isSupportedCircuit: Boolean(is_supported) && leaderboard !== 0 };
    },
  );

  app.get(
    '/v5/circuits/:circuitId/revevOv/relationalStats',
    { schema: { params: Circuit, querystring: PersonAndSelection } },
    ({ user, params, query }): CircuitStandingReply => {
      const athlete = personFor(db, user, query.userId);
      const circuit = circuitOf(db, athlete, params.circuitId);
      // The athlete's defaults come first, so what the query names replaces them one by one. With
      // `rx=2&gender=0` the age stays that of the athlete. The '0' survives `chosen` because it is
      // a text that is not empty.
      const selection = { ...circuitSelection(db, athlete, circuit), ...chosen(query) };
      return circuitStanding(db, user, athlete, circuit, selection);
    },
  );

  app.get(
    '/v5/workoutCombos/:circuitId/circuitLeaderboard/filters',
    { schema: { params: Circuit, querystring: Person } },
    ({ user, params, query }): BoardFiltersReply => {
      const athlete = personFor(db, user, query.userId);
      return {
        filters: CIRCUIT_FILTERS,
        defaultFilters: circuitSelection(db, athlete, circuitOf(db, athlete, params.circuitId)),
      };
    },
  );

  app.get(
    '/v5/workoutCombos/:circuitId/circuitLeaderboard',
    { schema: { params: Circuit, querystring: Selection } },
    (request): BoardReply => {
      const { user, params, query } = request;
      const circuit = circuitOf(db, user, params.circuitId);
      const results = circuitResults(db, user, circuit, chosen(query));
      return buildBoard(request, circuit.title, results, ({ score }) => {
        const { value, units } = scoreParts(circuit.leaderboard, score, Boolean(user.use_metric));
        // Circuit results are not judged as lifts are by `judgeLift`, so each row gets the same
        // fixed flag and confidence. The units are trimmed because they are sent apart from the
        // value.
        return { value, units: units.trim(), isFlagged: false, confidenceScore: 99 };
      });
    },
  );

  app.post(
    '/v5/users/:userId/profile/validate',
    { schema: { params: Type.Object({ userId: Id }) } },
    ({ user, params }) => {
      ownOnly(user, params.userId);
      // Both checks come before the update, so a refused profile stays as it was. If both are
      // missing, only the date of birth is reported, and a weight of 0 counts as missing.
      if (!user.date_of_birth) throw new RefusedFields({ date_of_birth: 'Enter your date of birth' });
      if (!user.weight_lbs) throw new RefusedFields({ weight_lbs: 'Enter your weight' });
      db.update('user', user.id, { profile_validated: Date.now() });
    },
  );
};
