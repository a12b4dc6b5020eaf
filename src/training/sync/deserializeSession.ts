/*
 * Turns the server's payload for one session into the nested tree of session, blocks and
 * exercises. Control runs from the outside in: the session builds an owner with its id, unit and
 * athlete, each block adds its own id, and the exercises read both from there. Planned blocks and
 * exercises are paired with their prescriptions by position in the lists, while added ones have
 * none and get fixed values in those fields. Apart from log messages, the result is the returned
 * tree alone.
 */
import { console } from '@/core/logger';
import type {
  AddedBlockPayload,
  PrescribedBlockPayload,
  PrescribedExercisePayload,
  ProgramWorkoutPayload,
  SavedBlockPayload,
  SavedExercisePayload,
  TimeParts,
} from '../api';
import { PARAMS, type ParamNumber, SETS, type SetFields, type SetNumber } from '../sets';
import type { TrainingBlockTree, TrainingExercise, TrainingSessionTree } from '../trainingTransform';

/** `setCount` prescribed sets and, beside them, those that were logged or hold a value. */
function deserializeSets(
  saved: SavedExercisePayload,
  setCount: number,
  atLeast: number,
): SetFields & { instanceSetCount: number } {
  // Starts at 0 for a planned exercise and at 1 for an added one, and stays there only if the loop
  // keeps no set.
  const sets: SetFields & { instanceSetCount: number } = { instanceSetCount: atLeast };
  for (const set of SETS) {
    const isFilled =
      saved[`param_1_data_${set}`] || saved[`param_2_data_${set}`] || Number(saved[`param_${set}_made`]) > 0;
    // With `setCount` 1 and a value in set 3 alone, set 2 is skipped and gets no fields, while set
    // 3 is kept and `instanceSetCount` ends at 3. It is the number of the last set kept, not how
    // many were kept.
    if (set > setCount && !isFilled) continue;
    sets.instanceSetCount = set;
    sets[`param_${set}_made`] = saved[`param_${set}_made`];
    sets[`param_1_data_${set}`] = deserializeValue(saved, 1, set);
    // Without a second kind of parameter or time parts, the field is left out altogether.
    if (saved.param_2_type > 0 || saved[`param_2_data_${set}_time`]) {
      sets[`param_2_data_${set}`] = deserializeValue(saved, 2, set);
    }
  }
  return sets;
}

/**
 * Time parts win over the plain value where both are there, so a duration comes out as one number
 * of seconds.
 */
function deserializeValue(saved: SavedExercisePayload, param: ParamNumber, set: SetNumber) {
  const time = saved[`param_${param}_data_${set}_time`];
  return time ? convertTimeObjectToRawSeconds(time) : saved[`param_${param}_data_${set}`];
}

/**
 * A part that can't be parsed counts as 0, so an empty one doesn't turn the sum into NaN. Hours 1,
 * minutes '2' and seconds '5.5' give 5.5 + 120 + 3600 = 3725.5.
 */
function convertTimeObjectToRawSeconds({ hours, minutes, seconds }: TimeParts) {
  const read = (part: number | string) => Number.parseFloat(String(part)) || 0;
  return read(seconds) + 60 * read(minutes) + 3600 * read(hours);
}

type Owner = {
  blockId: number;
  sessionId: number;
  useMetric: boolean;
  athleteId?: number;
  /** Its block is logged as a whole. */
  isPlainText?: boolean;
};

/** What a planned exercise and an added one have in common. */
function deserializeSavedExercise(saved: SavedExercisePayload, owner: Owner) {
  const { blockId, sessionId, useMetric, athleteId, isPlainText } = owner;
  // An explicit false on the exercise wins over a metric session: only null or undefined falls
  // back to `useMetric`.
  const isMetric = Boolean(saved.isMetric ?? useMetric);
  // With `no_sets` at 1 no set counts as prescribed, whatever `param_count` says, so
  // `deserializeSets` keeps just the filled ones.
  const setCount = saved.no_sets === 1 ? 0 : saved.param_count;
  // Asks only whether the last prescribed set has its field, so a null in it passes. The exercise
  // is read either way.
  if (setCount > 0 && !(`param_1_data_${setCount}` in saved) && !isPlainText) {
    console.warn('Possible integrity issue with SWSE:', saved.id, 'title ', saved.exercise_title);
  }
  // `startedMetric` keeps the unit that the load came in. `inChosenUnit` compares it with
  // `isMetric` to see whether the person has switched units here, so the two must start out equal.
  return {
    isExercise: true as const,
    saved: true,
    id: saved.id,
    blockId,
    sessionId,
    completed: Boolean(saved.completed),
    abrResults: saved.abr_results,
    title: saved.exercise_title || '',
    setCount,
    tips: saved.tips || null,
    videoURL: saved.video_url || null,
    hasTips: Boolean(saved.tips || saved.video_url),
    isMetric,
    startedMetric: isMetric,
    ...(saved.inOtherUnit && { inOtherUnit: saved.inOtherUnit }),
    ...(saved.followsMax && { followsMax: saved.followsMax }),
    notes: saved.notes || null,
    exerciseId: saved.exercise_id,
    param_1_type: saved.param_1_type || 0,
    param_2_type: saved.param_2_type || 0,
    ...(athleteId && { athleteId }),
  };
}

function deserializeExercise(
  saved: SavedExercisePayload,
  prescribed: PrescribedExercisePayload | undefined,
  owner: Owner,
): TrainingExercise {
  // The exercise is still built: its prescribed fields become undefined, and it gets no `rx`
  // values.
  if (!prescribed) {
    console.trace('No reference provided for exercise ', saved.id, ', titled ', saved.exercise_title);
  }
  const common = deserializeSavedExercise(saved, owner);
  const exercise: TrainingExercise = {
    ...common,
    ...deserializeSets(saved, common.setCount, 0),
    instruction: saved.instruction?.trim(),
    hasHistory: Boolean(saved.has_history),
    abr: (common.isMetric && saved.abr_kg) || saved.abr,
    referenceMaxExerciseId: prescribed?.reference_max_exercise_id,
    prescribedTitle: prescribed?.title,
    prescribedExerciseId: prescribed?.exercise_id,
    workoutSetExerciseId: prescribed?.id,
    version: saved.version,
  };
  // Changes only a made count of exactly 0. A set that `deserializeSets` skipped has no count, and
  // none is created for it.
  for (const set of SETS) {
    // An exercise ticked off as a whole has all its sets made.
    if (exercise.completed && exercise[`param_${set}_made`] === 0) exercise[`param_${set}_made`] = 1;
    for (const param of PARAMS) {
      // Only undefined is left out, so a null in the prescription is copied, also for sets past
      // `setCount`.
      const value = prescribed?.[`param_${param}_data_${set}`];
      if (value !== undefined) exercise[`param_${param}_rx_${set}`] = value;
    }
  }
  return exercise;
}

/**
 * The least set count of 1 leaves an added exercise with one set even if none is prescribed or
 * filled.
 */
function deserializeAddedExercise(saved: SavedExercisePayload, owner: Owner): TrainingExercise {
  const common = deserializeSavedExercise(saved, owner);
  const exercise: TrainingExercise = {
    ...common,
    ...deserializeSets(saved, common.setCount, 1),
    isAdded: true,
    instruction: '',
    hasHistory: true,
    abr: saved.abr,
    referenceMaxExerciseId: saved.reference_max_exercise_id,
    prescribedTitle: '',
    prescribedExerciseId: null,
    workoutSetExerciseId: null,
  };
  // An added exercise has no plan, also where its kind asks for a percentage or a step: what is logged there is a load.
  for (const set of SETS) exercise[`param_2_rx_${set}`] = '-';
  return exercise;
}

/** A gap in the server's list is left out: the exercises around it are read all the same. */
const deserializeExercises = (
  list: (SavedExercisePayload | null)[],
  deserialize: (saved: SavedExercisePayload, index: number) => TrainingExercise,
) =>
  list.flatMap((saved, index) => {
    // The index counts the gaps too, which keeps the pairing right: in a list of A, null and C, C
    // still gets the prescription at index 2. Filtering the list beforehand would shift it to
    // index 1.
    if (saved) return deserialize(saved, index);
    console.trace('Raw exercise is unexpectedly null.');
    return [];
  });

type BlockOwner = Omit<Owner, 'blockId'>;

function deserializeBlock(
  saved: SavedBlockPayload,
  prescribed: PrescribedBlockPayload | undefined,
  owner: BlockOwner,
): TrainingBlockTree {
  const { sessionId, useMetric, athleteId } = owner;
  // This unit goes with the leaderboard result alone. The exercises get the session's `useMetric`
  // through `owner`, not the block's own unit.
  const isMetric = Boolean(saved.isMetric ?? useMetric);
  const isPlainText = Boolean(saved.plain_text);
  return {
    saved: true,
    id: saved.id,
    sessionId,
    completed: Boolean(saved.completed),
    hasLeaderboard: Boolean(saved.is_test),
    workoutSetId: prescribed?.id,
    comboId: prescribed?.workout_combo_id,
    blockType: prescribed?.type,
    ...(saved.is_test && {
      leaderboardInstruction: saved.test_instruction?.trim(),
      leaderboardValue: saved.test_data_1,
      leaderboardType: saved.test_type,
      rx: saved.rx,
      startedMetric: isMetric,
      isMetric,
    }),
    isPlainText,
    instruction: saved.instruction?.trim(),
    isSuperSet: Boolean(saved.is_super_set),
    notes: saved.notes || null,
    title: saved.title || '',
    comboTitle: saved.workout_combo_title || '',
    hasHistory: Boolean(saved.has_history),
    exercises: deserializeExercises(saved.workoutSetExercises, (exercise, index) =>
      deserializeExercise(exercise, prescribed?.exercises?.[index], {
        ...owner,
        blockId: saved.id,
        isPlainText,
      }),
    ),
    version: saved.version,
    ...(athleteId && { athleteId }),
  };
}

function deserializeAddedBlock(saved: AddedBlockPayload, owner: BlockOwner): TrainingBlockTree {
  const { sessionId, athleteId } = owner;
  // Derived from the length of the list, where a planned block has a flag for it. The title
  // follows from it.
  const isSuperSet = saved.workoutSetExercises.length > 1;
  return {
    saved: true,
    id: saved.id,
    sessionId,
    completed: Boolean(saved.completed),
    isSuperSet,
    notes: saved.notes || null,
    title: isSuperSet ? 'Added Superset' : 'Added Exercise',
    comboTitle: saved.workout_combo_title || '',
    exercises: deserializeExercises(saved.workoutSetExercises, (exercise) =>
      deserializeAddedExercise(exercise, { ...owner, blockId: saved.id }),
    ),
    version: saved.version,
    isAdded: true,
    ...(athleteId && { athleteId }),
  };
}

/** `athleteId` for a session that a coach loads. */
export function deserializeSession(
  payload: ProgramWorkoutPayload,
  athleteId?: number | null,
): TrainingSessionTree {
  const { saved_workout: saved, workout } = payload.summarizedSavedWorkout;
  const owner = {
    sessionId: saved.id,
    useMetric: Boolean(saved.use_metric),
    ...(athleteId && { athleteId }),
  };
  // Planned blocks come first, added ones after them. The index ties a saved block to the
  // prescribed one in the same place, so neither list may be sorted or filtered before this.
  const blocks = [
    ...saved.workoutSets.map((block, index) => deserializeBlock(block, workout.workoutSets[index], owner)),
    ...(saved.addedWorkoutSets ?? []).map((block) => deserializeAddedBlock(block, owner)),
  ];
  // `dateString` is the rescheduled day if there is one, while `prescribedDateString` keeps the
  // planned one. A missing `mayComment` leaves comments open, as only false closes them.
  // `isUnpublished` needs `published` to be sent and falsy, and is left out for a coach's load.
  // `preWorkoutSurvey` is the session's own id, since surveys are stored under it.
  return {
    athleteFullName: payload.athleteFullName,
    athleteIsNew: payload.athleteIsNew,
    saved: true,
    isPersonalCalendar:
      Boolean(payload.personal_cal) &&
      payload.team_org_id === null &&
      payload.group_team_subscription_id === null,
    workoutId: workout.id,
    id: saved.id,
    completed: Boolean(saved.completed),
    teamLogo: payload.team_logo || '',
    coachLogo: payload.coach_logo || '',
    teamName: payload.team_title || '',
    programTitle: payload.program_title || '',
    teamOrgId: payload.team_org_id,
    teamId: payload.team_id,
    isComplianceMode: Boolean(saved.is_in_compliance_mode),
    rpe: saved.rpe,
    completionDuration: saved.completion_duration,
    dateString: saved.date_rescheduled || payload.date,
    prescribedDateString: payload.date,
    blocks,
    feedItem: payload.feed_item_id,
    publicNotes: Boolean(saved.notes_on_feed),
    notes: saved.notes,
    instruction: saved.instruction?.trim(),
    useMetric: Boolean(saved.use_metric),
    version: saved.version,
    programWorkoutId: payload.id,
    title: payload.workout_title || '',
    preWorkoutSurvey: saved.id,
    comments: payload.comments?.lastActivityPreview ?? null,
    lastUserComments: payload.comments?.lastActivityUserPreview ?? null,
    streamId: payload.comments?.streamId,
    ...(payload.mayComment === false && { isClosedToComments: true }),
    ...(!athleteId && payload.published !== undefined && !payload.published && { isUnpublished: true }),
    ...(athleteId && { athleteId }),
    ...(saved.timestamp_completed && { endedAt: saved.timestamp_completed }),
    ...(saved.timestamp_started && { startedAt: saved.timestamp_started }),
  };
}
