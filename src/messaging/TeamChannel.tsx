import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function TeamChannel() {
  return <NotInThisVersion title="MESSAGES" />;
}
