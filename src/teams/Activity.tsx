import { NotInThisVersion } from '@/common/NotInThisVersion';

export function Activity() {
  return <NotInThisVersion title="ACTIVITY" />;
}
