/*
 * Turns a short description of a session into the nested payload that the server would send, for
 * use in tests. The same list of blocks is walked twice: once for the log under `saved_workout`,
 * once for the plan under `workout`, so that both sides match. Defaults come first and what a case
 * gives is spread over them, at each level.
 */
import { PARAM_TYPE_REPS, PARAM_TYPE_WEIGHT } from '@/common/parameterTypes';
import type {
  AddedBlockPayload,
  PrescribedExercisePayload,
  ProgramWorkoutPayload,
  SavedBlockPayload,
  SavedExercisePayload,
} from './api';
import { SETS } from './sets';

type Exercise = Partial<SavedExercisePayload> & {
  id: number;
  /**
   * Goes into the plan only. `exercisePayload` takes it out of the logged copy, so a case can let
   * plan and log differ.
   */
  prescribed?: Partial<PrescribedExercisePayload>;
};
type Block = Partial<Omit<SavedBlockPayload, 'workoutSetExercises'>> & { id: number; exercises: Exercise[] };
type Session = Partial<ProgramWorkoutPayload> & {
  id: number;
  saved?: Partial<ProgramWorkoutPayload['summarizedSavedWorkout']['saved_workout']>;
  blocks: Block[];
  /**
   * These stand in the log alone and get no counterpart in the plan.
   */
  addedBlocks?: Block[];
};

/**
 * Fills as many sets as `param_count` says, or three without it: with 2, only the first two of
 * `SETS` get values and an empty mark.
 */
const exercisePayload = ({ prescribed, ...exercise }: Exercise): SavedExercisePayload => ({
  exercise_id: 31,
  exercise_title: 'Back Squat',
  instruction: '',
  notes: null,
  completed: false,
  has_history: true,
  abr: '3 x 5 @ 135 lb',
  abr_kg: '3 x 5 @ 61.2 kg',
  abr_results: '',
  no_sets: 0,
  param_count: 3,
  param_1_type: PARAM_TYPE_REPS,
  param_2_type: PARAM_TYPE_WEIGHT,
  tips: null,
  video_url: null,
  version: 1,
  ...Object.fromEntries(
    SETS.slice(0, exercise.param_count ?? 3).flatMap((set) => [
      [`param_1_data_${set}`, 5],
      [`param_2_data_${set}`, 135],
      [`param_${set}_made`, 0],
    ]),
  ),
  ...exercise,
});

/**
 * More than one exercise makes a superset, unless the case sets `is_super_set` itself.
 */
const blockPayload = ({ exercises, ...block }: Block): SavedBlockPayload => ({
  completed: false,
  is_test: false,
  plain_text: false,
  instruction: '',
  is_super_set: exercises.length > 1,
  notes: null,
  title: 'Strength',
  workout_combo_title: '',
  has_history: true,
  version: 1,
  workoutSetExercises: exercises.map(exercisePayload),
  ...block,
});

/** A session as the server sends it; what a case is about is given, the rest is a plain lifting session. */
export function sessionPayload({
  id,
  saved,
  blocks,
  addedBlocks,
  ...payload
}: Session): ProgramWorkoutPayload {
  // Ids are derived: 1000 stays the id of the saved workout, while the payload gets 1001 and the
  // plan 1002. Block 1010 becomes 1011 in the plan. Leave gaps between the ids of a case, or a
  // derived one may meet a given one.
  return {
    id: id + 1,
    date: '2024-03-11',
    team_id: 12,
    team_org_id: 3,
    group_team_subscription_id: null,
    personal_cal: false,
    team_title: 'Varsity',
    team_logo: 'https://host/team.png',
    coach_logo: 'https://host/coach.png',
    program_title: '',
    workout_title: 'Lower A',
    feed_item_id: null,
    athleteFullName: 'Ana Diaz',
    athleteIsNew: false,
    comments: null,
    ...payload,
    summarizedSavedWorkout: {
      saved_workout: {
        id,
        completed: false,
        is_in_compliance_mode: false,
        rpe: null,
        completion_duration: null,
        date_rescheduled: '',
        notes: '',
        notes_on_feed: false,
        instruction: 'Warm up first',
        use_metric: false,
        version: 1,
        timestamp_started: null,
        timestamp_completed: null,
        workoutSets: blocks.map(blockPayload),
        addedWorkoutSets: addedBlocks?.map((block): AddedBlockPayload => blockPayload(block)),
        ...saved,
      },
      workout: {
        id: id + 2,
        workoutSets: blocks.map((block) => ({
          id: block.id + 1,
          workout_combo_id: null,
          type: 4,
          exercises: block.exercises.map(({ id, prescribed }) => ({
            id: id + 1,
            title: 'Back Squat',
            exercise_id: 31,
            reference_max_exercise_id: null,
            ...Object.fromEntries(
              SETS.slice(0, 3).flatMap((set) => [
                [`param_1_data_${set}`, 5],
                [`param_2_data_${set}`, 135],
              ]),
            ),
            ...prescribed,
          })),
        })),
      },
    },
  };
}
