/*
 * Binds the shared remove button to one circuit: the hook supplies the action and its progress for
 * the set and session, and this adds the title and the warning about logged values.
 */
import { RemoveButton } from './RemoveButton';
import { useRemoveCircuit } from './useRemoveCircuit';

type RemoveCircuitButtonProps = { workoutSetId: number; circuitTitle: string; sessionId: number };

export function RemoveCircuitButton({ workoutSetId, circuitTitle, sessionId }: RemoveCircuitButtonProps) {
  const { isRemoving, removeCircuit } = useRemoveCircuit(workoutSetId, sessionId);
  return (
    <RemoveButton
      title={circuitTitle}
      warning="If you delete a circuit with values logged, you will lose your data for that circuit."
      isRemoving={isRemoving}
      onRemove={removeCircuit}
    />
  );
}
