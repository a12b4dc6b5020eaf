import { NotInThisVersion } from '@/common/NotInThisVersion';

export function SessionMessages() {
  return <NotInThisVersion title="MESSAGES" />;
}
