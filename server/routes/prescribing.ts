import { type Static, Type } from '@fastify/type-provider-typebox';
import type { FastifyRequest } from 'fastify';
import type { WorkoutReply } from '@/planning/api';
import type { ParamNumber, SetNumber, SetValue } from '@/training/sets';
import type { Routes } from '../frame.ts';
import { isCoach } from '../rules/access.ts';
import {
  addBlocks,
  addSuperset,
  MOST_BLOCKS,
  nextOrder,
  Selection,
  SupersetSelection,
} from '../rules/addBlocks.ts';
import { deleteBlock } from '../rules/deleting.ts';
import { enter, standingFor } from '../rules/entries.ts';
import { found, Refusal } from '../rules/errors.ts';
import { DistinctIds, Id, IdList, idsOf, isOn, Moment, Switch, Text } from '../rules/inputs.ts';
import { libraryOf } from '../rules/library.ts';
import { SETS } from '../rules/sessionExercises.ts';
import { joinBlocks, removeExercise, splitBlock } from '../rules/supersets.ts';
import {
  blockToChange,
  describeWorkout,
  isPublishedForOthers,
  prescriptionToChange,
  renumber,
  workoutToChange,
} from '../rules/workouts.ts';
import type { WorkoutSetRow } from '../tables.ts';

const Workout = Type.Object({ workoutId: Id });
const Block = Type.Object({ workoutSetId: Id });
const Prescription = Type.Object({ workoutSetExerciseId: Id });

const Title = Type.String({ maxLength: 120 });
const Kind = Type.Integer({ minimum: 0, maximum: 20 });
const Value = Type.Union([
  Type.Number({ minimum: 0, maximum: 10_000_000 }),
  Type.String({ maxLength: 20 }),
  Type.Null(),
]);

type ValueKey = `param${ParamNumber}Data${SetNumber}`;
const valueKeysOf = (param: ParamNumber) => SETS.map((set): ValueKey => `param${param}Data${set}`);
const Values = Object.fromEntries(
  [...valueKeysOf(1), ...valueKeysOf(2)].map((key) => [key, Type.Optional(Value)]),
) as Record<ValueKey, Type.TOptional<typeof Value>>;

const Prescribed = Type.Object({
  instruction: Type.Optional(Text),
  setCount: Type.Optional(Type.Integer({ minimum: 0, maximum: 10 })),
  param1Type: Type.Optional(Kind),
  param2Type: Type.Optional(Kind),
  /** When all of it was written, or each field. Older apps send no moments for numbers, which then count as written now. */
  enteredAt: Type.Optional(Type.Union([Moment, Type.Record(Type.String(), Moment)])),
  /** What the first and the second numbers measured for whoever wrote them, if that was known. */
  kinds: Type.Optional(Type.Array(Type.Union([Kind, Type.Null()]), { maxItems: 2 })),
  ...Values,
});
type Prescribed = Static<typeof Prescribed>;

const momentOf = (enteredAt: Prescribed['enteredAt'], field: string) =>
  typeof enteredAt === 'object' ? enteredAt[field] : enteredAt;

/** Keypads send numbers as they were typed: "12.", "012". */
const toValue = (value: SetValue) =>
  typeof value === 'string' && /^(\d+\.?\d*|\.\d+)$/.test(value) ? Number(value) : value || null;

/** Writing what a session consists of: an own template, or one on a calendar. */
export const prescribingRoutes: Routes = (app, { db }) => {
  /** A repeat is answered with the workout as it is now: whoever lost the first answer may have changed more since. */
  const config = {
    answerRepeat: ({ user, params }: FastifyRequest) =>
      describeWorkout(db, workoutToChange(db, user, (params as { workoutId: number }).workoutId).id),
  };

  /** What a workout asks for, apart from its words. A value that was emptied is none. */
  const askedBy = (workoutId: number) =>
    JSON.stringify(describeWorkout(db, workoutId).workoutSets, (key, value) =>
      ['title', 'instruction'].includes(key) ? undefined : (value ?? undefined),
    );

  /**
   * Makes a change, but refuses one of what a published session asks for: others train by it. A repeat after a lost answer
   * changes nothing any more, and is let through.
   */
  function change(workoutId: number, make: () => void) {
    const fixed = isPublishedForOthers(db, workoutId) && askedBy(workoutId);
    make();
    if (fixed && askedBy(workoutId) !== fixed) {
      throw new Refusal(409, 'This session is published. Unpublish it to change what it asks for.');
    }
  }

  function changeBlocks(workoutId: number, make: () => void): WorkoutReply {
    change(workoutId, () => {
      make();
      renumber(db, workoutId);
    });
    return describeWorkout(db, workoutId);
  }

  /** A call may arrive long after it was written. Returns the fields that hold: those in which nobody has written later. */
  function settle<Sent extends object>(
    { id }: { id: number },
    sent: Sent,
    device: string,
    enteredAt: Prescribed['enteredAt'],
  ) {
    const holding = Object.entries(sent).filter(
      ([field, value]) => value !== undefined && enter(db, id, field, device, momentOf(enteredAt, field)),
    );
    return Object.fromEntries(holding) as Partial<Sent>;
  }

  /** For the answer: the later values that stand in place of those that were sent and do not hold. */
  function standingIn(read: () => object, sent: object, holding: object) {
    const later = Object.entries(sent).filter(([field, value]) => value !== undefined && !(field in holding));
    if (later.length === 0) return undefined;
    return standingFor({ ...sent, unsavedFields: later.map(([field]) => field) }, read());
  }

  const blocksOf = (workoutId: number) =>
    db.all<WorkoutSetRow>`SELECT * FROM workout_set WHERE workout_id = ${workoutId} ORDER BY "order"`;

  /** Neither a circuit nor a block that is only described. */
  const hasExercises = ({ id, circuit_id }: WorkoutSetRow) =>
    circuit_id === null &&
    db.get`SELECT 1 FROM workout_set_exercise WHERE workout_set_id = ${id}` !== undefined;

  app.put(
    '/v5/workouts/:workoutId',
    {
      schema: {
        params: Workout,
        body: Type.Object({
          title: Type.Optional(Title),
          instruction: Type.Optional(Text),
          enteredAt: Type.Optional(Moment),
        }),
      },
    },
    ({ user, device, params, body }) => {
      const workout = workoutToChange(db, user, params.workoutId);
      const { title, instruction, enteredAt } = body;
      const words = { title, instruction };
      const holding = settle(workout, words, device, enteredAt);
      db.update('workout', workout.id, holding);
      return standingIn(() => workout, words, holding);
    },
  );

  app.put(
    '/v5/workouts/:workoutId/addExercises',
    { config, schema: { params: Workout, body: Selection } },
    ({ user, params, body }) => {
      const { id } = workoutToChange(db, user, params.workoutId);
      return changeBlocks(id, () => addBlocks(db, id, libraryOf(db, id, user.id), body));
    },
  );

  app.put(
    '/v5/workouts/:workoutId/addSuperset',
    { config, schema: { params: Workout, body: SupersetSelection } },
    ({ user, params, body }) => {
      const { id } = workoutToChange(db, user, params.workoutId);
      return changeBlocks(id, () => addSuperset(db, id, libraryOf(db, id, user.id), body));
    },
  );

  app.put(
    '/v5/workouts/:workoutId/mergeWorkoutSets',
    { config, schema: { params: Workout, querystring: Type.Object({ workoutSetIds: IdList }) } },
    ({ user, params, query }) => {
      const { id } = workoutToChange(db, user, params.workoutId);
      const [firstId, secondId] = idsOf(query.workoutSetIds);
      const blocks = blocksOf(id);
      const place = blocks.findIndex((block) => block.id === firstId);
      const [first, second] = [blocks[place], blocks[place + 1]];
      if (!first || second?.id !== secondId || !hasExercises(first) || !hasExercises(second)) {
        throw new Refusal(409, 'Only neighbouring blocks of exercises can become a superset.');
      }
      return changeBlocks(id, () => joinBlocks(db, first, second, isCoach(db, user)));
    },
  );

  app.put(
    '/v5/workouts/:workoutId/splitWorkoutSet',
    { schema: { params: Workout, querystring: Type.Object({ splitAt: Id }) } },
    ({ user, params, query }) => {
      const { id } = workoutToChange(db, user, params.workoutId);
      const { block, ...exercise } = prescriptionToChange(db, user, query.splitAt);
      if (block.workout_id !== id) throw new Refusal(409, 'This exercise has moved to another session.');
      return changeBlocks(id, () => {
        // In a repeat after a lost answer the exercise begins a block already.
        if (exercise.order === 1) return;
        nextOrder(db, id, 1);
        splitBlock(db, block, exercise);
      });
    },
  );

  app.put(
    '/v5/workouts/:workoutId/reorderWorkoutSets',
    { schema: { params: Workout, body: DistinctIds(MOST_BLOCKS) } },
    ({ user, params, body }) => {
      const { id } = workoutToChange(db, user, params.workoutId);
      const blocks = new Set(blocksOf(id).map((block) => block.id));
      if (blocks.size !== body.length || !body.every((blockId) => blocks.has(blockId))) {
        throw new Refusal(400, 'The session has other blocks by now.');
      }
      return changeBlocks(id, () => {
        for (const [index, blockId] of body.entries())
          db.update('workout_set', blockId, { order: index + 1 });
      });
    },
  );

  app.put(
    '/v5/workoutSets/:workoutSetId',
    {
      schema: {
        params: Block,
        body: Type.Object({
          title: Type.Optional(Title),
          instruction: Type.Optional(Text),
          isLeaderboard: Type.Optional(Switch),
          leaderboardType: Type.Optional(Kind),
          enteredAt: Type.Optional(Moment),
        }),
      },
    },
    ({ user, device, params, body }) => {
      const block = blockToChange(db, user, params.workoutSetId);
      const { title, instruction, isLeaderboard, leaderboardType, enteredAt } = body;
      const scoredBy = isOn(isLeaderboard) === false ? 0 : leaderboardType;
      const values = { title, instruction, leaderboardType: scoredBy };
      const holding = settle(block, values, device, enteredAt);
      change(block.workout_id, () => db.update('workout_set', block.id, holding));
      return standingIn(() => block, values, holding);
    },
  );

  app.delete('/v5/workoutSets/:workoutSetId', { schema: { params: Block } }, ({ user, device, params }) => {
    const { id, workout_id } = blockToChange(db, user, params.workoutSetId);
    return changeBlocks(workout_id, () => deleteBlock(db, id, device));
  });

  function prescribe(id: number, values: Partial<Prescribed>) {
    const { instruction, setCount, param1Type, param2Type } = values;
    db.update('workout_set_exercise', id, { instruction, setCount, param1Type, param2Type });
    for (const set of SETS) {
      const { [`param1Data${set}` as const]: first, [`param2Data${set}` as const]: second } = values;
      if (first === undefined && second === undefined) continue;
      db.run`INSERT INTO prescribed_value (workout_set_exercise_id, "set") VALUES (${id}, ${set})
             ON CONFLICT DO NOTHING`;
      if (first !== undefined) {
        db.run`UPDATE prescribed_value SET param1Data = ${toValue(first)}
               WHERE workout_set_exercise_id = ${id} AND "set" = ${set}`;
      }
      if (second !== undefined) {
        db.run`UPDATE prescribed_value SET param2Data = ${toValue(second)}
               WHERE workout_set_exercise_id = ${id} AND "set" = ${set}`;
      }
    }
  }

  app.put(
    '/v5/workoutSetExercises/:workoutSetExerciseId',
    { schema: { params: Prescription, body: Prescribed } },
    ({ user, device, params, body }) => {
      const { block, ...exercise } = prescriptionToChange(db, user, params.workoutSetExerciseId);
      const { enteredAt, kinds, instruction, setCount, param1Type, param2Type } = body;
      const sent: Partial<Prescribed> = { instruction, setCount, param1Type, param2Type };
      const holding = settle(exercise, sent, device, enteredAt);
      for (const param of [1, 2] as const) {
        const typeKey = `param${param}Type` as const;
        const values = Object.fromEntries(valueKeysOf(param).map((key) => [key, body[key]]));
        Object.assign(sent, values);
        const kind = holding[typeKey] ?? exercise[typeKey];
        const writtenFor = kinds?.[param - 1] ?? kind;
        if (writtenFor !== kind) {
          // Under another kind a number would be a wrong one: 100 lb are not 100 %.
          sent[typeKey] = writtenFor;
          continue;
        }
        const written = settle(exercise, values, device, enteredAt);
        Object.assign(holding, written);
        // A kind that was chosen before these numbers were written, but arrives later, would make them wrong, too. So the
        // kind counts as entered with them.
        for (const key of Object.keys(written)) {
          enter(db, exercise.id, typeKey, device, momentOf(enteredAt, key));
        }
      }
      change(block.workout_id, () => prescribe(exercise.id, holding));
      const readStanding = () =>
        found(
          describeWorkout(db, block.workout_id)
            .workoutSets.flatMap(({ workoutSetExercises = [] }) => workoutSetExercises)
            .find(({ id }) => id === exercise.id),
        );
      return standingIn(readStanding, sent, holding);
    },
  );

  app.delete(
    '/v5/workoutSetExercises/:workoutSetExerciseId',
    { schema: { params: Prescription } },
    ({ user, device, params }) => {
      const { id, block } = prescriptionToChange(db, user, params.workoutSetExerciseId);
      return changeBlocks(block.workout_id, () => {
        // With its last exercise the whole block goes: the editor has no button that deletes an empty one.
        if (!removeExercise(db, block, id)) deleteBlock(db, block.id, device);
      });
    },
  );
};
