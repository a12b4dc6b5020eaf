import type { Cell } from '@/logging/cell';
import { unitText } from '@/logging/sets/describeCell';
import { find } from '@/training/lookup';
import type { TrainingState } from '@/training/training';

/** What is typed, for those who don't see which cell the keypad is open on. */
export function cellName({ exerciseLookup }: TrainingState, cell: Cell) {
  if ('blockId' in cell) return 'Score';
  const exercise = find(exerciseLookup, cell.exerciseId);
  return exercise ? `Set ${cell.set}, ${unitText(exercise, cell.param)}` : '';
}
