import type { AppDispatch, RootState } from '@/app/store';
import {
  ACTIONS,
  type WorkoutRecord,
  type WorkoutSetExerciseRecord,
  type WorkoutSetRecord,
} from '@/planning/template';
import { sendPlan } from './sendPlans';

// What somebody writes in the editor shows at once, and is sent by itself: nobody has to save it.

type GetState = () => RootState;

/** The values that differ from the stored ones; undefined if none does, as when somebody leaves a field without typing. */
function changesOf<Stored extends object>(stored: Stored | undefined, values: Partial<Stored>) {
  const changes = Object.entries(values).filter(([name, value]) => stored?.[name as keyof Stored] !== value);
  return changes.length > 0 ? (Object.fromEntries(changes) as Partial<Stored>) : undefined;
}

export const setWorkoutProperties =
  (workoutId: number, values: Partial<Pick<WorkoutRecord, 'title' | 'instruction'>>) =>
  (dispatch: AppDispatch, getState: GetState) => {
    const updatedValues = changesOf(getState().template.workoutLookup[workoutId], values);
    if (!updatedValues) return;
    dispatch({ type: ACTIONS.UPDATE_WORKOUT, workoutId, updatedValues });
    dispatch(sendPlan(`workouts/${workoutId}`));
  };

type BlockValues = Pick<WorkoutSetRecord, 'title' | 'instruction' | 'isLeaderboard' | 'leaderboardType'>;

export const setWorkoutSetProperties =
  (workoutSetId: number, values: Partial<BlockValues>) => (dispatch: AppDispatch, getState: GetState) => {
    const updatedValues = changesOf(getState().template.workoutSetLookup[workoutSetId], values);
    if (!updatedValues) return;
    dispatch({ type: ACTIONS.UPDATE_WORKOUT_SET, workoutSetId, updatedValues });
    dispatch(sendPlan(`workoutSets/${workoutSetId}`));
  };

export type PrescriptionValues = Omit<
  WorkoutSetExerciseRecord,
  'id' | 'workoutSetId' | 'exerciseId' | 'title' | 'videoUrl' | 'order'
>;

export const setWorkoutSetExerciseProperties =
  (workoutSetExerciseId: number, values: Partial<PrescriptionValues>) =>
  (dispatch: AppDispatch, getState: GetState) => {
    const stored = getState().template.workoutSetExerciseLookup[workoutSetExerciseId];
    if (!changesOf(stored, values)) return;
    const { param1Type, param2Type } = { ...stored, ...values };
    dispatch({
      type: ACTIONS.UPDATE_WORKOUT_SET_EXERCISE,
      workoutSetExerciseId,
      // Also the values that look the same here: somebody else may have changed them on the server.
      updatedValues: values,
      kinds: [param1Type, param2Type],
    });
    dispatch(sendPlan(`workoutSetExercises/${workoutSetExerciseId}`));
  };
