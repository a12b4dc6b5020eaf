import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function History() {
  return <NotInThisVersion title="HISTORY" />;
}
