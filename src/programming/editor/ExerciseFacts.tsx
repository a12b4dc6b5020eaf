import type { WorkoutSetExerciseRecord, WorkoutSetRecord } from '@/programming/template';

export function ExerciseFacts({ exercise }: { exercise: WorkoutSetExerciseRecord }) {
  return exercise ? null : null;
}

export function CircuitFacts({ block }: { block: WorkoutSetRecord }) {
  return block ? null : null;
}
