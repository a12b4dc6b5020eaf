import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function DirectMessage() {
  return <NotInThisVersion title="MESSAGES" />;
}
