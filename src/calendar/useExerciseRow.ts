import { use } from 'react';
import { AthleteCalendarContext } from './AthleteCalendarContext';
import { getExerciseRow } from './exerciseRow';
import { useExercise } from './useExercise';

/** An exercise with what its row in the rollup says; nothing when it is not stored. */
export function useExerciseRow(exerciseId: number) {
  const isAthleteCalendar = use(AthleteCalendarContext);
  const exercise = useExercise(exerciseId);
  return exercise && { exercise, ...getExerciseRow(exercise, isAthleteCalendar) };
}
