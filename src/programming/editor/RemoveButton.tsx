/*
 * Asks for confirmation and then deletes an exercise or a whole circuit from a session. One
 * private button handles the question and the busy state, and the two exported ones look up the
 * title and supply the deletion to run. Both render nothing once their record has left the store.
 */
import { use } from 'react';
import { StyleSheet } from 'react-native';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { useBusy } from '@/common/useBusy';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { removeBlock, removeExercise } from '@/planning/writing/changeBlocks';
import { showAlert } from '@/platform/windows/dialog';
import { KeyboardContext } from '@/programming/keypad/KeyboardProvider';

/**
 * The promise returned by remove is what the busy state follows.
 */
type RemoveButtonProps = { title: string; remove: () => Promise<unknown> };

function RemoveButton({ title, remove }: RemoveButtonProps) {
  const { isBusy, run } = useBusy();
  const { openCell } = use(KeyboardContext);
  function ask() {
    // Clears the open cell before the question appears, so the keypad is not left tied to a value
    // that may be about to go.
    openCell(null);
    // Only the second answer runs the deletion; cancelling leaves everything but the cleared cell
    // as it was.
    showAlert('Delete Exercise?', '', [
      { text: 'No thanks', style: 'cancel' },
      { text: 'Yes!', style: 'destructive', onPress: () => run(remove) },
    ]);
  }
  return (
    <IconButton
      iconKey="trash-can-outline"
      aria-label={`Delete ${title}`}
      isBusy={isBusy}
      onPress={ask}
      overrideButtonStyle={styles.button}
      overrideIconStyle={styles.icon}
    />
  );
}

export function RemovePrescribedExerciseButton({ workoutSetExerciseId }: { workoutSetExerciseId: number }) {
  const dispatch = useAppDispatch();
  const exercise = useAppSelector(({ template }) => template.workoutSetExerciseLookup[workoutSetExerciseId]);
  // An exercise knows only its block, so the workout is found through that block. The 0 merely
  // keeps the lookup valid when the exercise is missing, a case that the check below turns into
  // null.
  const workoutId = useAppSelector(
    ({ template }) => template.workoutSetLookup[exercise?.workoutSetId ?? 0]?.workoutId,
  );
  if (!exercise || workoutId === undefined) return null;
  return (
    <RemoveButton
      title={exercise.title}
      remove={() => dispatch(removeExercise(workoutId, workoutSetExerciseId))}
    />
  );
}

export function RemovePrescribedCircuitButton({ workoutSetId }: { workoutSetId: number }) {
  const dispatch = useAppDispatch();
  const block = useAppSelector(({ template }) => template.workoutSetLookup[workoutSetId]);
  if (!block) return null;
  // An empty circuit title falls through to the block title as well, since || is used and not ??.
  return (
    <RemoveButton
      title={block.circuitTitle || block.title}
      remove={() => dispatch(removeBlock(block.workoutId, workoutSetId))}
    />
  );
}

const styles = StyleSheet.create({
  button: { width: 32, height: 32, margin: 0, borderWidth: 0 },
  icon: { fontSize: 24 },
});
