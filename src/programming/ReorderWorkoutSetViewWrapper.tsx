import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function ReorderWorkoutSetViewWrapper() {
  return <NotInThisVersion title="REORDER BLOCKS" />;
}
