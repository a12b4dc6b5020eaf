/*
 * Shows a fixed notice titled EXERCISES instead of a list.
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function ExerciseSelectionSearchList() {
  return <NotInThisVersion title="EXERCISES" />;
}
