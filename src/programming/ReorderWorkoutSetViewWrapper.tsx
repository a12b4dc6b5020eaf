import { NotInThisVersion } from '@/common/NotInThisVersion';

export function ReorderWorkoutSetViewWrapper() {
  return <NotInThisVersion title="REORDER BLOCKS" />;
}
