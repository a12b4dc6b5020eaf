import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function AddPrescribedExerciseSelectionList() {
  return <NotInThisVersion title="EXERCISES" />;
}
