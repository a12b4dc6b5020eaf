import { NotInThisVersion } from '@/common/NotInThisVersion';

export function EditProgramWorkout() {
  return <NotInThisVersion title="EDIT SESSION" />;
}
