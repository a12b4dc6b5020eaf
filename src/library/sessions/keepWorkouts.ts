import type { AppDispatch, RootState } from '@/app/store';
import type { WorkoutReply } from '@/planning/api';
import { ACTIONS } from '@/planning/template';
import { flattenWorkouts, TemplateTransform } from '@/planning/templateTransform';
import { withOwnWords } from '@/planning/writing/ownWords';
import { nextMoment } from '@/training/moments';

/**
 * Stores sessions where previews and the template editor find them. What was written in the editor after `askedAt`,
 * when they were asked for, stays.
 */
export const keepWorkouts =
  (workouts: WorkoutReply[], askedAt = nextMoment()) =>
  (dispatch: AppDispatch, getState: () => RootState) => {
    const records = flattenWorkouts(TemplateTransform.deserializeWorkouts(workouts));
    dispatch({ type: ACTIONS.ADD_WORKOUTS, ...withOwnWords(getState(), records, askedAt) });
  };
