import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function Chat() {
  return <NotInThisVersion title="CHAT" />;
}
