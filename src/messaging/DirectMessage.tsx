import { NotInThisVersion } from '@/common/NotInThisVersion';

export function DirectMessage() {
  return <NotInThisVersion title="MESSAGES" />;
}
