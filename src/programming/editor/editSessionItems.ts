import { isDeepEqual } from '@/common/equality';
import { useAppSelector } from '@/core/hooks';
import type { TemplateState } from '@/programming/template';

/** A row of the editor. */
export type EditSessionItem = {
  /** Of the block or, in the row of an exercise, of what is prescribed. */
  id: number;
  isBlock: boolean;
  /** "A" of a block; "A1" of an exercise in a superset. */
  label: string;
  isCircuit: boolean;
  isSuperset: boolean;
};

/** "A" for the first block. */
export const blockLetter = (index: number) => String.fromCharCode(65 + index);

function itemsOf({ workoutLookup, workoutSetLookup }: TemplateState, workoutId: number): EditSessionItem[] {
  const blockIds = workoutLookup[workoutId]?.workoutSets ?? [];
  return blockIds.flatMap((id, index) => {
    const { isPlainText = false, workoutSetExercises = [] } = workoutSetLookup[id] ?? {};
    const letter = blockLetter(index);
    // A warm-up that is only described has nothing but its text, as a circuit.
    const isCircuit = isPlainText || workoutSetExercises.length === 0;
    const isSuperset = !isCircuit && workoutSetExercises.length > 1;
    const block = { id, isBlock: true, label: letter, isCircuit, isSuperset };
    if (isCircuit) return [block];
    return [
      block,
      ...workoutSetExercises.map((exerciseId, place) => ({
        id: exerciseId,
        isBlock: false,
        label: isSuperset ? `${letter}${place + 1}` : letter,
        isCircuit: false,
        isSuperset: false,
      })),
    ];
  });
}

export const useEditSessionFlattenWorkoutItems = (workoutId: number) =>
  useAppSelector(({ template }) => itemsOf(template, workoutId), isDeepEqual);
