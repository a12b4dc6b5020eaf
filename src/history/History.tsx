import { NotInThisVersion } from '@/common/NotInThisVersion';

export function History() {
  return <NotInThisVersion title="HISTORY" />;
}
