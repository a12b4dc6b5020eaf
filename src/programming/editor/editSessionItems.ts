import { isDeepEqual } from '@/common/equality';
import { blockLetter } from '@/common/text';
import { useAppSelector } from '@/core/hooks';
import type { TemplateState, WorkoutSetRecord } from '@/planning/template';

/** A row of the editor. */
export type EditSessionItem = {
  /** The id of the block or, in the row of an exercise, of the prescribed exercise. */
  id: number;
  isBlock: boolean;
  /** "A" of a block; "A1" of an exercise in a superset. */
  label: string;
  isCircuit: boolean;
  isSuperset: boolean;
};

/** Whether a block is shown as a circuit. One without exercises is, too: it has nothing but its text. */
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

/** The letter of a block. The names of its controls have it, so that screen readers tell them apart. */
export const useBlockLetter = (workoutSetId: number) =>
  useAppSelector(({ template: { workoutLookup, workoutSetLookup } }) => {
    const workoutId = workoutSetLookup[workoutSetId]?.workoutId ?? 0;
    return blockLetter(workoutLookup[workoutId]?.workoutSets.indexOf(workoutSetId) ?? 0);
  });

export const useEditSessionFlattenWorkoutItems = (workoutId: number) =>
  useAppSelector(({ template }) => itemsOf(template, workoutId), isDeepEqual);
