import { NotInThisVersion } from '@/common/NotInThisVersion';

export function AddPrescribedExerciseSelectionList() {
  return <NotInThisVersion title="EXERCISES" />;
}
