import { isDeepEqual } from '@/common/equality';
import { blockLetter } from '@/common/text';
import { useAppSelector } from '@/core/hooks';
import type { TemplateState, WorkoutSetRecord } from '@/planning/template';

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

/** A block that is only described has nothing but its text, as a circuit. */
export const isCircuit = ({ isPlainText, workoutSetExercises }: WorkoutSetRecord) =>
  isPlainText || workoutSetExercises.length === 0;

function itemsOf({ workoutLookup, workoutSetLookup }: TemplateState, workoutId: number): EditSessionItem[] {
  const blockIds = workoutLookup[workoutId]?.workoutSets ?? [];
  return blockIds.flatMap((id, index) => {
    const block = workoutSetLookup[id];
    const letter = blockLetter(index);
    const isSuperset = !isCircuit(block) && block.workoutSetExercises.length > 1;
    const row = { id, isBlock: true, label: letter, isCircuit: isCircuit(block), isSuperset };
    if (row.isCircuit) return [row];
    return [
      row,
      ...block.workoutSetExercises.map((exerciseId, place) => ({
        id: exerciseId,
        isBlock: false,
        label: isSuperset ? `${letter}${place + 1}` : letter,
        isCircuit: false,
        isSuperset: false,
      })),
    ];
  });
}

/** By which the controls of a block say of which one they are. */
export const useBlockLetter = (workoutSetId: number) =>
  useAppSelector(({ template: { workoutLookup, workoutSetLookup } }) => {
    const workoutId = workoutSetLookup[workoutSetId]?.workoutId ?? 0;
    return blockLetter(workoutLookup[workoutId]?.workoutSets.indexOf(workoutSetId) ?? 0);
  });

export const useEditSessionFlattenWorkoutItems = (workoutId: number) =>
  useAppSelector(({ template }) => itemsOf(template, workoutId), isDeepEqual);
