import type { WorkoutReply } from '@/programming/api';
import { ACTIONS } from '@/programming/template';
import { flattenWorkouts, TemplateTransform } from '@/programming/templateTransform';

/** Stores sessions where previews and the template editor find them. */
export const keepWorkouts = (workouts: WorkoutReply[]) => ({
  type: ACTIONS.ADD_WORKOUTS,
  ...flattenWorkouts(TemplateTransform.deserializeWorkouts(workouts)),
});
