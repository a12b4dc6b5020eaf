/**
 * Keeps earlier results in four separate maps, two for exercises and two for blocks. Each load
 * action belongs to one map and carries what was loaded for it; the reducer merges that into its
 * map and leaves the other three as they were. Nothing here takes an id out again, so the results
 * gather for as long as the state lives.
 */
export const ACTIONS = {
  LOAD_WORKOUT_SET_EXERCISE_PAST_PERFORMANCES: 'load-workout-set-exercise-past-performances',
  LOAD_SAVED_WORKOUT_SET_EXERCISE_PAST_PERFORMANCES: 'load-saved-workout-set-exercise-past-performances',
  LOAD_WORKOUT_SET_PAST_PERFORMANCES: 'load-workout-set-past-performances',
  LOAD_SAVED_WORKOUT_SET_PAST_PERFORMANCES: 'load-saved-workout-set-past-performances',
} as const;

type PastPerformance = { text: string; dateCompleted: string };

/** Earlier results of blocks or exercises, by their ids. */
export type PastPerformances = Record<number, PastPerformance[]>;

type Action =
  | {
      type: typeof ACTIONS.LOAD_WORKOUT_SET_EXERCISE_PAST_PERFORMANCES;
      workoutSetExercisePastPerformances: PastPerformances;
    }
  | {
      type: typeof ACTIONS.LOAD_SAVED_WORKOUT_SET_EXERCISE_PAST_PERFORMANCES;
      savedWorkoutSetExercisePastPerformances: PastPerformances;
    }
  | { type: typeof ACTIONS.LOAD_WORKOUT_SET_PAST_PERFORMANCES; workoutSetPastPerformances: PastPerformances }
  | {
      type: typeof ACTIONS.LOAD_SAVED_WORKOUT_SET_PAST_PERFORMANCES;
      savedWorkoutSetPastPerformances: PastPerformances;
    };

/**
 * The same id can stand in several of these maps without one entry replacing the other.
 */
const initial = {
  workoutSetExercises: {} as PastPerformances,
  savedWorkoutSetExercises: {} as PastPerformances,
  workoutSets: {} as PastPerformances,
  savedWorkoutSets: {} as PastPerformances,
};

export function performances(state = initial, action: Action): typeof initial {
  // Merges by id, not by result: with `{ 5: [a], 6: [b] }` in the map, loading `{ 5: [c] }` leaves
  // `{ 5: [c], 6: [b] }`. So a load has to bring the full list for each id that it names.
  const add = (member: keyof typeof initial, loaded: PastPerformances) => ({
    ...state,
    [member]: { ...state[member], ...loaded },
  });
  switch (action.type) {
    case ACTIONS.LOAD_WORKOUT_SET_EXERCISE_PAST_PERFORMANCES:
      return add('workoutSetExercises', action.workoutSetExercisePastPerformances);
    case ACTIONS.LOAD_SAVED_WORKOUT_SET_EXERCISE_PAST_PERFORMANCES:
      return add('savedWorkoutSetExercises', action.savedWorkoutSetExercisePastPerformances);
    case ACTIONS.LOAD_WORKOUT_SET_PAST_PERFORMANCES:
      return add('workoutSets', action.workoutSetPastPerformances);
    case ACTIONS.LOAD_SAVED_WORKOUT_SET_PAST_PERFORMANCES:
      return add('savedWorkoutSets', action.savedWorkoutSetPastPerformances);
    default:
      return state;
  }
}
