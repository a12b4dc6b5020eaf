/*
 * Ties the delete request for a circuit to a button and to the removal state of its session.
 */
import { removeCircuitFromPersonalCalendarWorkout } from '@/calendar/api';
import { RemoveButton } from './RemoveButton';
import { useRemoval } from './useRemoval';

type RemoveCircuitButtonProps = { workoutSetId: number; circuitTitle: string; sessionId: number };

export function RemoveCircuitButton({ workoutSetId, circuitTitle, sessionId }: RemoveCircuitButtonProps) {
  const { isRemoving, remove } = useRemoval(sessionId);
  // The request is wrapped in a function, so nothing is sent while rendering; remove decides when
  // to call it. The circuit is identified by workoutSetId, not by its title.
  const removeCircuit = () => remove(() => removeCircuitFromPersonalCalendarWorkout(workoutSetId));
  return (
    <RemoveButton
      title={circuitTitle}
      warning="If you delete a circuit with values logged, you will lose your data for that circuit."
      isRemoving={isRemoving}
      onRemove={removeCircuit}
    />
  );
}
