/*
 * Draws one exercise of a session from its id, and leaves the layout to ExerciseView.
 */
import { use } from 'react';
import { AthleteCalendarContext } from './AthleteCalendarContext';
import { ExerciseView } from './ExerciseView';
import { getExerciseRow } from './exerciseRow';
import { RemoveExerciseButton } from './RemoveExerciseButton';
import { useExercise } from './useExercise';

type ExerciseProps = { exerciseId: number; exerciseLabel: string; isReadOnly?: boolean };

export function Exercise({ exerciseId, exerciseLabel, isReadOnly = false }: ExerciseProps) {
  const isAthleteCalendar = use(AthleteCalendarContext);
  const exercise = useExercise(exerciseId);
  // Nothing is drawn while the id finds no exercise.
  if (!exercise) return null;
  // Splits off canEdit, which decides on the remove button here, and hands the remaining fields to
  // the view as props.
  const { canEdit, ...look } = getExerciseRow(exercise, isAthleteCalendar);
  return (
    <ExerciseView exerciseLabel={exerciseLabel} title={exercise.title} notes={exercise.notes} {...look}>
      {canEdit && !isReadOnly && <RemoveExerciseButton exercise={exercise} />}
    </ExerciseView>
  );
}
