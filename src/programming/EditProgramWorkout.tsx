import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function EditProgramWorkout() {
  return <NotInThisVersion title="EDIT SESSION" />;
}
