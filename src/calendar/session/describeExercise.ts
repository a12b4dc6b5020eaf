/*
 * Derives from one exercise record the flags and texts that a session's rollup shows. Whether it
 * is started, completed and editable is settled first, since the flags for a modified prescription
 * build on that.
 */
import { calculateAbr, getPrescription } from '@/common/prescription';
import { isExerciseComplete, isExerciseStarted } from '@/training/completion';
import { SETS } from '@/training/sets';
import type { TrainingExercise } from '@/training/trainingTransform';

/** The exercise with its set values under the names of coach-side records. */
function translateParamKeys(exercise: TrainingExercise) {
  // Sets beyond `setCount` are left out, so they cannot get into the prescription text.
  const sets = SETS.slice(0, exercise.setCount);
  return {
    ...exercise,
    param1Type: exercise.param_1_type,
    param2Type: exercise.param_2_type,
    ...Object.fromEntries(sets.map((set) => [`param1Data${set}`, exercise[`param_1_data_${set}`]])),
    ...Object.fromEntries(sets.map((set) => [`param2Data${set}`, exercise[`param_2_data_${set}`]])),
  };
}

/** What the rollup says of an exercise. On a personal calendar the set values are the prescription. */
export function describeExercise(exercise: TrainingExercise, isAthleteCalendar: boolean) {
  const { setCount, instanceSetCount, prescribedExerciseId, prescribedTitle } = exercise;
  const isStarted = isExerciseStarted(exercise);
  const isCompleted = isExerciseComplete(exercise);
  const canEdit = isAthleteCalendar || exercise.isAdded === true;
  // With 3 sets prescribed and all made, an `instanceSetCount` of 4 still counts as modified.
  // Where the athlete can edit the exercise, there is no separate prescription to depart from, so
  // this stays false.
  const hasModifiedPrescription = !canEdit && isStarted && (setCount !== instanceSetCount || !isCompleted);
  const wasSwapped = Boolean(prescribedExerciseId) && prescribedExerciseId !== exercise.exerciseId;
  // A missing or blank title gives an empty string, and the swap then does not count towards
  // `isModified`.
  const swappedExerciseTitle = wasSwapped ? (prescribedTitle ?? '').trim() : '';
  return {
    isStarted,
    isCompleted,
    canEdit,
    hasModifiedPrescription,
    swappedExerciseTitle,
    isModified: hasModifiedPrescription || (isStarted && swappedExerciseTitle !== ''),
    isForCompletion: setCount === 0,
    prescription: isAthleteCalendar ? getPrescription(translateParamKeys(exercise)) : (exercise.abr ?? ''),
    completedPrescription: calculateAbr(exercise, isStarted),
  };
}
