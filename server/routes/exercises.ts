import { Type } from '@fastify/type-provider-typebox';
import type { CircuitItem, ExerciseItem } from '@/library/api';
import type { Routes } from '../frame.ts';
import { personFor } from '../rules/access.ts';
import { found, notFound, Refusal } from '../rules/errors.ts';
import { DistinctIds, Id, Text } from '../rules/inputs.ts';
import { circuitFor, exerciseFor, libraryOwners } from '../rules/library.ts';
import { describeCircuits, describeExercises, isKind, isScore } from '../rules/libraryItems.ts';
import { loggedCircuits, loggedExercises, recentCircuits, recentExercises } from '../rules/recentLibrary.ts';
import type { CircuitRow, ExerciseRow } from '../tables.ts';

const Item = Type.Object({ id: Id });
/** Whose library it is. The app also sends the calendar in view, which makes no difference: `userId` says it all. */
const Whose = Type.Object({ teamId: Type.Optional(Id), userId: Type.Optional(Id) });
const Title = Type.String({ maxLength: 100 });
const Nullable = <Schema extends Type.TSchema>(schema: Schema) =>
  Type.Optional(Type.Union([schema, Type.Null()]));

const Exercise = Type.Object({
  title: Title,
  param1Type: Type.Integer({ minimum: 1, maximum: 19 }),
  param2Type: Type.Integer({ minimum: 0, maximum: 19 }),
  videoUrl: Nullable(Type.String({ maxLength: 500 })),
  instructions: Nullable(Text),
});

const Circuit = Type.Object({
  title: Title,
  leaderboard: Type.Integer({ minimum: 0, maximum: 19 }),
  instructions: Nullable(Text),
  exerciseIds: DistinctIds(100),
});

/** The exercises and circuits that sessions are made of: a shared catalogue, and people's own. */
export const exerciseRoutes: Routes = (app, { db }) => {
  const idsOf = (rows: { id: number }[]) => rows.map(({ id }) => id);

  app.get('/v5/users/exercises', { schema: { querystring: Whose } }, (request): ExerciseItem[] => {
    const { id } = personFor(db, request.user, request.query.userId);
    const usable = db.all<ExerciseRow>`
      SELECT id FROM exercise
      WHERE NOT is_deleted AND userId IN (SELECT value FROM json_each(${libraryOwners(db, id)}))`;
    return describeExercises(db, request, idsOf(usable));
  });

  app.get('/v5/users/circuits', { schema: { querystring: Whose } }, (request): CircuitItem[] => {
    const { id } = personFor(db, request.user, request.query.userId);
    const usable = db.all<CircuitRow>`
      SELECT id FROM circuit
      WHERE NOT is_deleted AND userId IN (SELECT value FROM json_each(${libraryOwners(db, id)}))`;
    return describeCircuits(db, request, idsOf(usable));
  });

  app.get('/v5/users/exercises/history', (request) =>
    describeExercises(db, request, loggedExercises(db, request.user.id)),
  );
  app.get('/v5/users/circuits/history', (request) =>
    describeCircuits(db, request, loggedCircuits(db, request.user.id)),
  );
  app.get('/v5/users/exercises/recent', (request) =>
    describeExercises(db, request, recentExercises(db, request.user)),
  );
  app.get('/v5/users/circuits/recent', (request) =>
    describeCircuits(db, request, recentCircuits(db, request.user)),
  );

  /** An own exercise of that title, written in whatever case. */
  const exerciseTitled = (userId: number, title: string, exceptId = 0) =>
    db.get`
      SELECT 1 FROM exercise
      WHERE userId = ${userId} AND NOT is_deleted AND id <> ${exceptId}
        AND trim(title) = ${title.trim()} COLLATE NOCASE`;
  const circuitTitled = (userId: number, title: string, exceptId = 0) =>
    db.get`
      SELECT 1 FROM circuit
      WHERE userId = ${userId} AND NOT is_deleted AND id <> ${exceptId}
        AND trim(title) = ${title.trim()} COLLATE NOCASE`;

  const byTitle = { schema: { params: Type.Object({ title: Type.String() }) } };
  app.get('/v5/users/exercises/isAvailable/:title', byTitle, ({ user, params }) => ({
    isAvailable: !exerciseTitled(user.id, params.title),
  }));
  app.get('/v5/users/circuits/isAvailable/:title', byTitle, ({ user, params }) => ({
    isAvailable: !circuitTitled(user.id, params.title),
  }));

  function checkTitle(title: string, isTaken: unknown) {
    if (!title.trim()) throw new Refusal(400, 'It needs a title.');
    if (isTaken) throw new Refusal(409, 'Title already in use');
  }

  function checkedExercise(userId: number, exercise: Type.Static<typeof Exercise>, id?: number) {
    const { title, param1Type, param2Type, videoUrl, instructions = null } = exercise;
    checkTitle(title, exerciseTitled(userId, title, id));
    if (![param1Type, param2Type || 1].every(isKind)) throw new Refusal(400, 'No such kind of value.');
    return { title, param1Type, param2Type, videoUrl: videoUrl || null, instructions };
  }

  app.post('/v5/users/exercises', { schema: { body: Exercise } }, (request): ExerciseItem => {
    const { id: userId } = request.user;
    const id = db.insert('exercise', { userId, ...checkedExercise(userId, request.body) });
    return describeExercises(db, request, [id])[0];
  });

  // What a call leaves out stays as it is: the caller may know an older version.
  app.put(
    '/v5/users/exercises/:id',
    { schema: { params: Item, body: Type.Partial(Exercise) } },
    (request): ExerciseItem => {
      const { user, params, body } = request;
      const { id, ...exercise } = ownExercise(user.id, params.id);
      const changed = checkedExercise(user.id, { ...exercise, ...body }, id);
      db.update('exercise', id, changed);
      // Blocks have the name of their exercise, unless a coach has named them.
      db.run`
        UPDATE workout_set SET title = ${changed.title} WHERE title = ${exercise.title}
          AND id IN (SELECT workout_set_id FROM workout_set_exercise WHERE exercise_id = ${id})`;
      return describeExercises(db, request, [id])[0];
    },
  );

  const ownExercise = (userId: number, id: number) =>
    found(db.get<ExerciseRow>`
      SELECT * FROM exercise WHERE id = ${id} AND userId = ${userId} AND NOT is_deleted`);

  // It stays in the sessions that it was planned for or logged in.
  app.delete('/v5/exercises/:id', { schema: { params: Item } }, ({ user, params }) => {
    db.update('exercise', ownExercise(user.id, params.id).id, { is_deleted: true });
  });

  function writeCircuit(userId: number, circuit: Type.Static<typeof Circuit>, id?: number) {
    const { title, leaderboard, instructions = null, exerciseIds } = circuit;
    checkTitle(title, circuitTitled(userId, title, id));
    if (!isScore(leaderboard)) throw new Refusal(400, 'No such kind of score.');
    const row = { title, leaderboard, instructions };
    const circuitId = id ?? db.insert('circuit', { userId, ...row });
    db.update('circuit', circuitId, row);
    // Exercises of a former coach stay in the circuits that they are in, but can't be added to others.
    const present = db.all<{ id: number }>`
      SELECT exercise_id AS id FROM circuit_exercise WHERE circuit_id = ${circuitId}`;
    db.run`DELETE FROM circuit_exercise WHERE circuit_id = ${circuitId}`;
    for (const [index, exerciseId] of exerciseIds.entries()) {
      if (!idsOf(present).includes(exerciseId)) exerciseFor(db, userId, exerciseId);
      db.run`INSERT INTO circuit_exercise VALUES (${circuitId}, ${index + 1}, ${exerciseId})`;
    }
    return circuitId;
  }

  app.post('/v5/users/circuits', { schema: { body: Circuit } }, (request): CircuitItem => {
    const id = writeCircuit(request.user.id, request.body);
    return describeCircuits(db, request, [id])[0];
  });

  const ownCircuit = (userId: number, id: number) => {
    const circuit = circuitFor(db, userId, id);
    if (circuit.userId !== userId || circuit.is_deleted) throw notFound();
    return circuit;
  };

  app.put(
    '/v5/users/circuits/:id',
    { schema: { params: Item, body: Type.Partial(Circuit) } },
    (request): CircuitItem => {
      const { user, params, body } = request;
      const { id } = ownCircuit(user.id, params.id);
      const [circuit] = describeCircuits(db, request, [id]);
      const changed = { ...circuit, ...body };
      writeCircuit(user.id, changed, id);
      db.run`UPDATE workout_set SET title = ${changed.title} WHERE title = ${circuit.title} AND circuit_id = ${id}`;
      return describeCircuits(db, request, [id])[0];
    },
  );

  app.delete('/v5/users/circuits/:id', { schema: { params: Item } }, ({ user, params }) => {
    db.update('circuit', ownCircuit(user.id, params.id).id, { is_deleted: true });
  });
};
