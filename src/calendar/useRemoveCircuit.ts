/*
 * Ties the general removal to one circuit; the request starts only when removeCircuit is called.
 */
import { removeCircuitFromPersonalCalendarWorkout } from './api';
import { useRemoval } from './useRemoval';

export function useRemoveCircuit(workoutSetId: number, sessionId: number) {
  const { isRemoving, remove } = useRemoval(sessionId);
  return {
    isRemoving,
    removeCircuit: () => remove(() => removeCircuitFromPersonalCalendarWorkout(workoutSetId)),
  };
}
