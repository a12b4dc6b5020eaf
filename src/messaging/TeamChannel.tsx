import { NotInThisVersion } from '@/common/NotInThisVersion';

export function TeamChannel() {
  return <NotInThisVersion title="MESSAGES" />;
}
