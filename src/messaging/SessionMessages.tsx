import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function SessionMessages() {
  return <NotInThisVersion title="MESSAGES" />;
}
