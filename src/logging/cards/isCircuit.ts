import type { TrainingBlock } from '@/training/trainingTransform';

/** Logged as a whole, not exercise by exercise. */
export const isCircuit = ({ isPlainText, exercises }: TrainingBlock) =>
  isPlainText === true || exercises.length === 0;
