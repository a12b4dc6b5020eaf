import type { WorkingMaxRecord } from '@/history/api';
import type { Routes } from '../frame.ts';
import { weightOut } from '../rules/weights.ts';

export const historyRoutes: Routes = (app, { db }) => {
  app.get('/2.0/athlete/workingMax', ({ user }): WorkingMaxRecord[] =>
    db.all<{ exercise_id: number; value: number }>`
      SELECT exercise_id, value FROM working_max WHERE user_id = ${user.id}`.map(
      ({ exercise_id, value }) => ({
        exercise_id,
        value: weightOut(value, Boolean(user.use_metric)),
      }),
    ),
  );
};
