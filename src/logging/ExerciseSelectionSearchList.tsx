import { NotInThisVersion } from '@/common/NotInThisVersion';

export function ExerciseSelectionSearchList() {
  return <NotInThisVersion title="EXERCISES" />;
}
