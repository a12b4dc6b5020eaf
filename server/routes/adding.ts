import { Type } from '@fastify/type-provider-typebox';
import type { Routes } from '../frame.ts';
import { addBlocks, addSuperset, chosen, order, Selection, SupersetSelection } from '../rules/addBlocks.ts';
import { addOwnBlock, sessionFor } from '../rules/athleteSessions.ts';
import { bringBack } from '../rules/deleting.ts';
import { found } from '../rules/errors.ts';
import { Id } from '../rules/inputs.ts';
import { exerciseFor } from '../rules/library.ts';
import type { UserRow } from '../tables.ts';

/** More exercises in a session that is on the calendar already. */
export const addingRoutes: Routes = (app, { db }) => {
  function addExercises(sessionId: number, athleteId: number, exerciseIds: number[]) {
    const saved_workout_set_id = addOwnBlock(db, sessionId);
    for (const [index, id] of exerciseIds.entries()) {
      const { id: exercise_id, param1Type, param2Type } = exerciseFor(db, athleteId, id);
      db.insert('saved_workout_set_exercise', {
        saved_workout_set_id,
        order: index + 1,
        exercise_id,
        param_1_type: param1Type,
        param_2_type: param2Type,
      });
    }
  }

  for (const [path, isSuperset] of [
    ['/v5/savedWorkouts/:sessionId/addExercises', false],
    ['/v5/savedWorkouts/:sessionId/addSuperset', true],
  ] as const) {
    const params = Type.Object({ sessionId: Id });
    const body = Type.Object({ exercises: chosen(Type.Object({ id: Id, order }), isSuperset ? 2 : 1) });
    app.put(path, { schema: { params, body } }, (request) => {
      bringBack(db, request.params.sessionId, request.device);
      const { id, athlete } = sessionFor(db, request.user, request.params.sessionId);
      const ids = request.body.exercises.toSorted((a, b) => a.order - b.order).map((exercise) => exercise.id);
      for (const block of isSuperset ? [ids] : ids.map((exerciseId) => [exerciseId])) {
        addExercises(id, athlete.id, block);
      }
      db.update('saved_workout', id, { completed: false });
    });
  }

  /** On the own calendar the athlete is the one who plans. */
  function ownWorkout({ id: userId }: UserRow, workoutId: number) {
    const { program_workout_id } = found(
      db.get<{ program_workout_id: number }>`
        SELECT program_workout.id AS program_workout_id
        FROM program_workout JOIN team ON team.id = team_id
        WHERE workout_id = ${workoutId} AND team.type = 4 AND team.owner_id = ${userId}`,
    );
    db.run`UPDATE saved_workout SET completed = 0 WHERE program_workout_id = ${program_workout_id}`;
    return workoutId;
  }
  const params = Type.Object({ workoutId: Id });

  app.put(
    '/v5/personalCalendar/workouts/:workoutId/addExercises',
    { schema: { params, body: Selection } },
    ({ user, params: { workoutId }, body }) => addBlocks(db, ownWorkout(user, workoutId), user.id, body),
  );

  app.put(
    '/v5/personalCalendar/workouts/:workoutId/addSuperset',
    { schema: { params, body: SupersetSelection } },
    ({ user, params: { workoutId }, body }) => addSuperset(db, ownWorkout(user, workoutId), user.id, body),
  );
};
